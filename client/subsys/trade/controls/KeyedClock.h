#pragma once

#include <functional>
#include <string>

#include "client/managers/CountDownBase.h"
#include "engine/base/Living.h"

namespace client::trade {

// A count-down under a key of the timer service; the clock that started a key last owns it. If the former
// count-down has an `onComplete`, as the notice centre's has, that is kept and replaces `onTimeOver`.
class KeyedClock final : public engine::Living {
public:
    explicit KeyedClock(std::string key) : m_key(std::move(key)) {}

    void start(double seconds);            // A time that is over already ends with the next tick.
    void stop();                           // Does nothing if another clock has the key by now.
    void cancel();                         // Ends the key's count-down, whoever owns it.
    double left() const { return m_left; } // Never below 0.

    std::function<void(double left)> onTick; // Also called by `start` and `cancel`.
    std::function<void()> onTimeOver;

private:
    void show(double left);

    std::string m_key;
    Ref<CountDownBase> m_countDown;
    double m_left = 0;
};

} // namespace client::trade
