#include "client/subsys/giftBag/goldPointLucky/LuckyList.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/subsys/giftBag/Pages.h"

namespace client::giftBag {

namespace {

constexpr int kDigits = 10;
constexpr int kCell = static_cast<int>(LuckyList::kWindow.height);
constexpr int kBand = kDigits * kCell;
constexpr int kFirstDigit = 8;
constexpr double kTickMilliseconds = 50;
// In units of the design surface for each tick.
constexpr int kSpeedUp = 2;
constexpr int kFullSpeed = 50;
constexpr int kSlowDown = 5;
constexpr int kLeastSpeed = 20; // Also the reach within which a digit is stopped, so none slips by.

int wrapped(int place) {
    return (place % kBand + kBand) % kBand;
}

} // namespace

LuckyList::LuckyList()
    : m_band(add<engine::Container>({})),
      m_timer(make<engine::Timer>(kTickMilliseconds)),
      m_above(kFirstDigit * kCell) {
    setClip(engine::Rectangle{0, 0, kWindow.width, kWindow.height});
    setTouchable(false);
    // The first digit follows the last once more, so that the band can turn without a gap.
    for (int cell = 0; cell <= kDigits; ++cell)
        addCentred(*m_band, {kWindow.width / 2, (cell + 0.5) * kCell},
                   kGifts["laba/font/" + std::to_string(cell % kDigits)]);
    moveDown(0);
    m_timer->on(engine::event::kTimer, whileAlive([this] { tick(); }));
}

void LuckyList::startRun() {
    m_onStopped = nullptr;
    m_timer->start();
}

void LuckyList::startSlow(int digit, std::function<void()> onStopped) {
    m_goal = digit;
    m_onStopped = std::move(onStopped);
    m_timer->start();
}

int LuckyList::digit() const {
    return m_above / kCell;
}

void LuckyList::tick() {
    m_speed =
        m_onStopped ? std::max(kLeastSpeed, m_speed - kSlowDown) : std::min(kFullSpeed, m_speed + kSpeedUp);
    const int beyond = wrapped(m_goal * kCell - m_above);
    if (!m_onStopped || beyond >= kLeastSpeed)
        return moveDown(m_speed);
    moveDown(-beyond);
    m_speed = 0;
    m_timer->stop();
    std::exchange(m_onStopped, nullptr)();
}

void LuckyList::moveDown(int by) {
    m_above = wrapped(m_above - by);
    m_band->setY(-m_above);
}

void LuckyList::onDispose() {
    m_timer->dispose();
}

} // namespace client::giftBag
