#pragma once

#include <functional>

#include "client/subsys/trade/controls/KeyedClock.h"
#include "engine/display/Container.h"

namespace client::trade {

// Hours, minutes and seconds that run down, shown or not.
class ClockDigits final : public engine::Container {
public:
    ClockDigits(std::string_view key, double size);

    void updateData(double seconds) { m_clock->start(seconds); }
    double left() const { return m_clock->left(); }

    std::function<void()> onTimeOver; // Called once for each `updateData`.

private:
    Ref<KeyedClock> m_clock;
};

using ApplyCountDown = ClockDigits;
using EnterBattleCountDown = ClockDigits;
using WaitingCountDown = ClockDigits;

} // namespace client::trade
