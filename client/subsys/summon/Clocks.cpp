/*
 * Shows the time left until a free draw, or words saying that the draw is free, driven by a
 * count-down registered with the timer service. updateData replaces the running count-down and its
 * key, each tick redraws through show, and remove ends it, also on disposal.
 */
#include "client/subsys/summon/Clocks.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/managers/TimerManager.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::summon {

namespace {

constexpr engine::Size kDigitField{64, 32};
constexpr double kDigitStep = 31;
constexpr double kSize = 20;
constexpr engine::Rectangle kWords{0, 0, 128, 32};
constexpr double kBesideDigitsX = 112;
constexpr double kAloneX = 60;

} // namespace

TimeCountDown::TimeCountDown()
    : m_digits(add<TimeDigits>({}, kDigitField, kDigitStep, centred(kSize))),
      m_words(addLabel(*this, kWords, "", outlined(kSize))) {
    setTouchable(false);
}

void TimeCountDown::updateData(double seconds, std::string_view type) {
    // The old count-down must go before m_key changes, as it is registered under the old key.
    remove();
    m_key = std::string(TIME_TYPE) + std::string(type);
    m_countDown = make<CountDownBase>(seconds);
    // The hook runs before the counter is lowered.
    m_countDown->onAdvaneTime =
        whileAlive([this](double passed) { show(std::max(0.0, leaveTime() - passed)); });
    m_countDown->onComplete = whileAlive([this] { tell(onTimeOver); });
    TimerManager::instance().addCountDown(m_key, m_countDown);
    show(leaveTime());
}

double TimeCountDown::leaveTime() const {
    return m_countDown ? std::max(0.0, m_countDown->timeCounter()) : 0;
}

void TimeCountDown::remove() {
    // Emptying the member first makes a second call do nothing, so the clock may be removed by its
    // owner and again on disposal.
    if (const Ref<CountDownBase> running = std::exchange(m_countDown, nullptr)) {
        running->clear();
        TimerManager::instance().removeCountDown(m_key);
    }
}

void TimeCountDown::show(double seconds) {
    // At 0 the digits vanish and the words move from x 112 to 60, into the room that this leaves.
    const bool isFree = seconds <= 0;
    m_digits->setVisible(!isFree);
    m_digits->show(seconds);
    m_words->setX(isFree ? kAloneX : kBesideDigitsX);
    m_words->setColor(isFree ? ink::kGood : ink::kName);
    m_words->setText(LanguageHelper::T(isFree ? "SUMMON_DESC1" : "SUMMON_DESC2"));
}

} // namespace client::summon
