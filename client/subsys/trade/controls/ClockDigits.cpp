/*
 * Joins a KeyedClock to the digits that display it. updateData starts the clock, each tick redraws
 * the digits, and the clock's end is passed on through onTimeOver.
 */
#include "client/subsys/trade/controls/ClockDigits.h"

#include <string>

#include "client/components/Labels.h"
#include "client/components/TimeDigits.h"
#include "client/utils/Hooks.h"

namespace client::trade {

namespace {

// In multiples of the font size.
constexpr double kFieldWidth = 2.4;
constexpr double kFieldHeight = 1.6;
constexpr double kStep = 1.55;

} // namespace

ClockDigits::ClockDigits(std::string_view key, double size) : m_clock(make<KeyedClock>(std::string(key))) {
    auto digits = add<TimeDigits>({}, engine::Size{size * kFieldWidth, size * kFieldHeight}, size * kStep,
                                  outlined(size, ink::kGood));
    // The guard is that of the digits themselves, so the bare pointer is used just while they
    // live.
    m_clock->onTick = digits->whileAlive([digits = digits.get()](double left) { digits->show(left); });
    m_clock->onTimeOver = whileAlive([this] { tell(onTimeOver); });
}

} // namespace client::trade
