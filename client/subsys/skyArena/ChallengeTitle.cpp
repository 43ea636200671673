/*
 * Switches the strip above the challenge list between two groups that the constructor builds once:
 * the cool-down clock, and the count of challenges with its button. Both start hidden, and show()
 * makes exactly one of them visible. The running countdown is registered in TimerManager under one
 * fixed key, so show() and onDispose() can end it by that key alone.
 */
#include "client/subsys/skyArena/ChallengeTitle.h"

#include <algorithm>
#include <string_view>

#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/managers/CountDownBase.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::skyArena {

namespace {

constexpr std::string_view kClock = "com.subsys.skyArena.CountDownClock";
constexpr engine::Rectangle kGround{0, 0, 600, 42};
constexpr engine::Point kLabelPos{130, 3};
constexpr engine::Rectangle kTime{290, 3, 160, 36};
constexpr engine::Rectangle kLeft{292, 3, 50, 36};
constexpr engine::Point kBuyPos{474, 0};

} // namespace

ChallengeTitle::ChallengeTitle() {
    addGround(*this, kGround, Ground::Hollow);
    m_countDown = add<engine::Container>({});
    m_countDown->add<engine::Image>(kLabelPos, kPictures["count_down_label"]);
    m_clock = addGlyphs(*m_countDown, kTime, kPictures, "font/");
    m_count = add<engine::Container>({});
    m_count->add<engine::Image>(kLabelPos, kPictures["challenge_count_label"]);
    m_count->add<engine::Image>({kLeft.right(), kLeft.y}, kPictures["challenge_count_label1"]);
    m_left = addGlyphs(*m_count, kLeft, kPictures, "font/");
    m_buy = m_count->add<StateButton>(kBuyPos, kPictures["buy_btn"], "", nullptr, kPictures["buy_btn2"]);
    m_buy->setName("buy");
    m_buy->onClick(whileAlive([this] { tell(onBuy); }));
    m_countDown->setVisible(false);
    m_count->setVisible(false);
}

void ChallengeTitle::show(const SkyArenaPanelBaseData& data) {
    m_left->setText(std::to_string(data.leftchallege));
    // The button stays touchable after curMaxBuy is used up as long as nextMaxBuy is not negative:
    // with 5 of 5 bought, a nextMaxBuy of 10 keeps it on and -1 turns it off.
    m_buy->setTouchable(data.challengeTimeBought < data.curMaxBuy || data.nextMaxBuy >= 0);
    m_countDown->setVisible(data.cd > 0);
    m_count->setVisible(data.cd <= 0);
    // Must come before the early return, or the clock of an earlier show() would run on and still
    // report its completion.
    TimerManager::instance().removeCountDown(kClock);
    if (data.cd <= 0)
        return;
    m_seconds = data.cd;
    // A step of zero takes nothing off and paints the full time at once, before the first tick.
    advanceTime(0);
    auto clock = make<CountDownBase>(m_seconds);
    clock->onAdvaneTime = whileAlive([this](double seconds) { advanceTime(seconds); });
    clock->onComplete = whileAlive([this] { tell(onClockComplete); });
    TimerManager::instance().addCountDown(kClock, clock);
}

void ChallengeTitle::advanceTime(double seconds) {
    m_seconds = std::max(m_seconds - seconds, 0.0);
    m_clock->setText("00l" + FormatHelper::formatTimeBySecondToMinute(m_seconds, "l"));
}

void ChallengeTitle::onDispose() {
    TimerManager::instance().removeCountDown(kClock);
}

} // namespace client::skyArena
