/*
 * Shows the time left until a gift and a turning glow once it is due. The count-down itself is
 * kept by TimerManager under a key and outlives this item; the item hooks its own callback into it
 * and keeps a copy of the remaining time, which onTime lowers. update must come before resetTime,
 * as it stores the key that resetTime and onTime use. Reaching zero removes the count-down, and
 * update takes a key without one for a gift that is ready.
 */
#include "client/subsys/main/TimeGiftItem.h"

#include <cmath>
#include <limits>
#include <numbers>

#include "client/managers/TimerManager.h"
#include "client/subsys/main/ComeIn.h"
#include "client/subsys/main/HomePictures.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"

namespace client::main {

namespace {

constexpr double kIconX = -3;
constexpr std::string_view kCalendar = "login30";
constexpr engine::Point kCalendarPos{-15, -14};
constexpr engine::Point kDigitsPos{-5, 55};
constexpr double kDigitsStep = 25;
constexpr engine::Size kDigits{30, 25};
constexpr engine::Point kGlowPos{30, 30};
constexpr double kTurnSeconds = 1.2;
constexpr Arrival kArrival{.from = {0, -30}, .ease = engine::ease::easeOutBounce};

const engine::TextStyle kDigitsStyle{.size = 14,
                                     .color = engine::kWhite,
                                     .bold = true,
                                     .vertical = engine::VAlign::Middle,
                                     .outline = {.color = 0x17324A, .width = 2}};

} // namespace

TimeGiftItem::TimeGiftItem() : m_digits(add<TimeDigits>(kDigitsPos, kDigits, kDigitsStep, kDigitsStyle)) {}

TimeGiftItem::~TimeGiftItem() = default;

void TimeGiftItem::SetIcon(std::string_view name) {
    if (!m_icon) {
        m_icon = make<GameButton>(kHome[name]);
        m_icon->setName(std::string(name));
        m_icon->setPosition(name == kCalendar ? kCalendarPos : engine::Point{kIconX, 0});
    }
    // At the bottom, so the digits stay in front of the picture.
    addChild(m_icon, 0);
}

void TimeGiftItem::update(std::string_view key) {
    m_key = key;
    TimerManager& timers = TimerManager::instance();
    Ref<CountDownBase> countDown = timers.getCountDown(key);
    if (!countDown) {
        // A count-down without an end: it only calls back in the next frame, when the gift is found ready.
        countDown = make<CountDownBase>(std::numeric_limits<double>::quiet_NaN());
        timers.addCountDown(key, countDown);
    }
    // NaN fails every ordered comparison, also leaveTime() <= 0, by which the pop-up enables its
    // button; 0 passes it.
    m_leaveTime = std::isnan(countDown->timeCounter()) ? 0 : countDown->timeCounter();
    follow(std::move(countDown));
}

void TimeGiftItem::resetTime(double seconds) {
    TimerManager& timers = TimerManager::instance();
    Ref<CountDownBase> countDown = timers.getCountDown(m_key);
    // Missing when the last one ran out, since onTime removes it then.
    if (countDown) {
        countDown->reset(seconds);
    } else {
        countDown = make<CountDownBase>(seconds);
        timers.addCountDown(m_key, countDown);
    }
    m_leaveTime = seconds;
    follow(std::move(countDown));
    // With 0 the glow is left as it is, and the next onTime finds the gift ready.
    if (seconds > 0)
        SetStatus(Status::Waiting);
}

void TimeGiftItem::follow(Ref<CountDownBase> countDown) {
    m_countDown = std::move(countDown);
    m_countDown->onAdvaneTime = whileAlive([this](double seconds) { onTime(seconds); });
}

void TimeGiftItem::onTime(double seconds) {
    // With 0.5 left and a call for 1 second the rest is -0.5, so the gift is ready and the digits
    // get a plain 0.
    m_leaveTime -= seconds;
    if (m_leaveTime > 0) {
        m_digits->show(m_leaveTime);
        return;
    }
    SetStatus(Status::Ready);
    m_digits->show(0);
    TimerManager::instance().removeCountDown(m_key);
}

void TimeGiftItem::SetStatus(Status status) {
    if (status == Status::Ready)
        ShowAnimation();
    else
        removeAnimation();
}

void TimeGiftItem::ShowAnimation() {
    if (!m_glow) {
        m_glow = make<engine::Image>(kHome["onlineAni"]);
        m_glow->setPivotToCenter();
        m_glow->setPosition(kGlowPos);
        // It lies over the icon and would take its taps.
        m_glow->setTouchable(false);
        m_turning = engine::App::instance().gameClock().tween(
            *m_glow, {.seconds = kTurnSeconds, .runs = 0, .ease = engine::ease::linear},
            {{.property = engine::Property::Rotation, .to = 2 * std::numbers::pi}});
    }
    m_turning->resume();
    addChild(m_glow);
}

void TimeGiftItem::removeAnimation() {
    if (!m_glow)
        return;
    m_glow->removeFromParent();
    m_turning->pause();
}

void TimeGiftItem::onDispose() {
    if (m_countDown) // The count-down itself goes on for the next home screen.
        m_countDown->onAdvaneTime = nullptr;
    // While the gift is waiting, the glow is no child of this item and has to be disposed of
    // separately.
    if (m_glow)
        m_glow->dispose();
}

Tweens TimeGiftItem::InComeEffect(std::function<void()> onComplete) {
    return comeIn(*this, kArrival, std::move(onComplete));
}

} // namespace client::main
