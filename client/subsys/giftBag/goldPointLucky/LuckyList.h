#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/base/Timer.h"
#include "engine/display/Container.h"

namespace client::giftBag {

// One reel of the slot machine: an endless band of digits behind a window of one. Its place is the window's.
class LuckyList final : public engine::Container {
public:
    static constexpr engine::Size kWindow{60, 150};

    LuckyList();

    void startRun();
    void startSlow(int digit, std::function<void()> onStopped);
    int digit() const; // The one at the window's top.

private:
    void tick();
    void moveDown(int by);
    void onDispose() override;

    Ref<engine::Container> m_band;
    Ref<engine::Timer> m_timer;
    std::function<void()> m_onStopped; // Set while it slows down.
    int m_above;                       // How much of the band lies above the window.
    int m_speed = 0;
    int m_goal = 0;
};

} // namespace client::giftBag
