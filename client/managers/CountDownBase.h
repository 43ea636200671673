#pragma once

#include <functional>

#include "client/Basics.h"

namespace client {

// Seconds that run down while `TimerManager` knows them, whatever screen is open. A screen hangs its label on
// the hooks when it is shown, and calls `clear` when it is hidden.
class CountDownBase final : public engine::RefCounted {
public:
    explicit CountDownBase(double seconds) : p_total(seconds), p_timeCounter(seconds) {}

    double timeCounter() const { return p_timeCounter; } // Seconds left; a little below 0 at the end.
    double total() const { return p_total; }
    void reset(double seconds = 0) { p_timeCounter = seconds > 0 ? seconds : p_total; }
    void clear() { onAdvaneTime = nullptr, onComplete = nullptr; }

    std::function<void(double seconds)> onAdvaneTime;
    std::function<void()> onComplete;

    // Only for `TimerManager`.
    void advaneTime(double seconds);
    std::function<void()> onManagerComplete;

private:
    double p_total;
    double p_timeCounter;
};

} // namespace client
