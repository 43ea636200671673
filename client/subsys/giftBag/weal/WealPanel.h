#pragma once

#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/IPanel.h"
#include "client/subsys/giftBag/weal/Wheel.h"

namespace client::giftBag {

// The welfare wheel: a few free spins a day, from level 20 on.
class WealPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "100003";

    WealPanel();

    void initData() override;

private:
    void lock();
    void setSpinsLeft(int spins);
    void onStartHandler();

    Ref<Wheel> m_wheel;
    Ref<ActiveCountDown> m_clock;
    Ref<engine::TextField> m_spinsLabel;
    int m_spinsLeft = 0;
};

} // namespace client::giftBag
