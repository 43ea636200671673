#pragma once

#include "client/subsys/mysteryShop/CountTimeClock.h"

namespace client::mysteryShop {

// The board with the merchant's clock, and the button "force" for those who don't want to wait.
class CountTimeTitle final : public engine::Container {
public:
    static constexpr engine::Point kButtonMiddle{150, 100};

    CountTimeTitle();

    void start(std::function<void()> onComplete, double seconds);

    std::function<void()> onForce;

private:
    Ref<CountTimeClock> m_clock;
};

} // namespace client::mysteryShop
