#pragma once

#include "client/components/ImageButton.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/subsys/title/LoopingLight.h"

namespace client::title {

// The button, around its own place, by which the player looks at his title's gift of the day and claims it.
class DailyReward final : public engine::Container {
public:
    DailyReward();

    void checkReward(); // Asks the server whether one is waiting.

protected:
    void onDispose() override;

private:
    void setWaiting(bool isWaiting);
    void preview();
    void show(const Value& reward);
    void claim();

    Ref<ImageButton> m_button;
    Ref<LoopingLight> m_light;
    Ref<goodsPanels::type::GoodsInfoPanel> m_popUp;
    Value m_reward;
};

} // namespace client::title
