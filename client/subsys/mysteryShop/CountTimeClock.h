#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::mysteryShop {

// The time until the merchant has new offers. Once started, it ticks as long as it lives.
class CountTimeClock final : public engine::Container {
public:
    CountTimeClock();

    void start(double seconds);

    std::function<void()> onComplete;

private:
    void onTick(double seconds);
    void onDispose() override;

    Ref<engine::TextField> m_text;
    double m_left = 0;
};

} // namespace client::mysteryShop
