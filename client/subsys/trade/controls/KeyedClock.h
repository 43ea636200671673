#pragma once

#include <functional>
#include <string>

#include "client/managers/CountDownBase.h"
#include "engine/base/Living.h"

namespace client::trade {

// Seconds that run down under a key of the timer service. Whoever starts a key last has it; an end that
// somebody else has put there, as the notice centre does, stays and takes the place of `onTimeOver`.
class KeyedClock final : public engine::Living {
public:
    explicit KeyedClock(std::string key) : m_key(std::move(key)) {}

    void start(double seconds);            // A time that is over already ends with the next tick.
    void stop();                           // Leaves the key alone when another clock has it by now.
    void cancel();                         // Whoever has it.
    double left() const { return m_left; } // Never below 0.

    std::function<void(double left)> onTick; // Also at `start` and `cancel`.
    std::function<void()> onTimeOver;

private:
    void show(double left);

    std::string m_key;
    Ref<CountDownBase> m_countDown;
    double m_left = 0;
};

} // namespace client::trade
