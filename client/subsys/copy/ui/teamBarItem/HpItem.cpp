/*
 * Keeps a member's health within 0 and its maximum and shows it as a bar.
 */
#include "client/subsys/copy/ui/teamBarItem/HpItem.h"

#include <algorithm>
#include <cmath>

namespace client::copy::teamBarItem {

namespace {

constexpr double kTravel = 55;
constexpr double kLowRatio = 0.25;

double atLeastZero(double figure) {
    return figure > 0 ? figure : 0; // Also turns NaN into 0.
}

} // namespace

HpItem::HpItem() : QelProgress(kTravel) {}

void HpItem::setHp(double current, double maximum) {
    m_maxHp = atLeastZero(maximum);
    m_currentHp = std::min(atLeastZero(current), m_maxHp);
    setValue(ratio());
}

void HpItem::setPer(double per) {
    // The share is taken of the current health: at 400 of 1000, 0.25 gives 500, not 650. At 0,
    // only 1 heals.
    setHp(per == 1 ? m_maxHp : m_currentHp * (1 + per), m_maxHp);
}

bool HpItem::isLow() const {
    return ratio() <= kLowRatio;
}

double HpItem::ratio() const {
    // Rounded to three decimals, so 0.2504 still counts as low.
    return m_maxHp > 0 ? std::round(m_currentHp / m_maxHp * 1000) / 1000 : 0;
}

} // namespace client::copy::teamBarItem
