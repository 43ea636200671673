/*
 * Shows the training modes as a column of buttons and keeps one of them marked. A press goes from
 * a button's touch handler to `select`, which moves the mark, stores the index and then calls
 * `onSelect`; a listener reads the choice from `selectIndex`.
 */
#include "client/subsys/upgrade/TrainTypeBtnsGroup.h"

#include "client/managers/sound/SoundManager.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/utils/Hooks.h"
#include "engine/display/Touch.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kNamePos{40, 0};
constexpr engine::Point kPlaces[] = {{0, 0}, {22, 96}, {0, 192}};

} // namespace

TrainTypeBtn::TrainTypeBtn(int type) {
    add<engine::Image>(kNamePos, kUpgrade["train_types/" + std::to_string(type)]);
    m_toggle = add<ImageLabel>({}, kUpgrade["toggle_btn_bg"], kUpgrade["toggle_btn"]);
}

TrainTypeBtnsGroup::TrainTypeBtnsGroup() {
    for (int i = 0; i < std::ssize(m_buttons); ++i) {
        m_buttons[i] = add<TrainTypeBtn>(kPlaces[i], i);
        m_buttons[i]->setName("mode" + std::to_string(i));
        m_buttons[i]->setSelected(i == m_selected);
        m_buttons[i]->on(engine::event::kTouch, whileAlive([this, i](const engine::Event& event) {
                             if (event.data<engine::Touch>()->phase == engine::TouchPhase::Began)
                                 select(i);
                         }));
    }
}

void TrainTypeBtnsGroup::select(int index) {
    SoundManager::instance().stream(SoundManager::kClickSound);
    // The old mark goes off before the new one comes on, so pressing the chosen button again, say
    // 1 while 1 is chosen, still leaves it marked.
    m_buttons[std::exchange(m_selected, index)]->setSelected(false);
    m_buttons[index]->setSelected(true);
    tell(onSelect);
}

} // namespace client::upgrade
