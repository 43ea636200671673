#include "client/subsys/setting/SwitchControl.h"

#include "client/managers/TextureManager.h"
#include "engine/display/Touch.h"

namespace client::setting {

SwitchControl::SwitchControl() {
    const Ref<engine::Atlas> atlas = TextureManager::GetLocalTextureAtlas("setting");
    m_open = add<engine::Image>({}, atlas->texture("open"));
    m_close = add<engine::Image>({}, atlas->texture("close"));
    setState(1);
    on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
           if (event.data<engine::Touch>()->phase != engine::TouchPhase::Began)
               return;
           setState(1 - getState());
           if (auto changed = onStateChange)
               changed();
       }));
}

SwitchControl::~SwitchControl() = default;

void SwitchControl::setState(int state) {
    m_open->setVisible(state != 0);
    m_close->setVisible(state == 0);
}

} // namespace client::setting
