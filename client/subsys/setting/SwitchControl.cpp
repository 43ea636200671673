/*
 * Shows a switch as two pictures in one place, of which one is visible at a time. That visibility
 * is the state itself: `getState` reads it back.
 */
#include "client/subsys/setting/SwitchControl.h"

#include "client/subsys/setting/SettingPictures.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"
#include "engine/display/Touch.h"

namespace client::setting {

SwitchControl::SwitchControl() {
    m_open = add<engine::Image>({}, kSetting["open"]);
    m_close = add<engine::Image>({}, kSetting["close"]);
    setState(1);
    on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
           if (event.data<engine::Touch>()->phase != engine::TouchPhase::Began)
               return;
           // The state turns before the hook runs, so the listener reads the new value. `setState`
           // alone does not call the hook.
           setState(1 - getState());
           tell(onStateChange);
       }));
}

void SwitchControl::setState(int state) {
    m_open->setVisible(state != 0);
    m_close->setVisible(state == 0);
}

} // namespace client::setting
