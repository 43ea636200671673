/*
 * Plays a game in rounds whose prices the server sends. initData() reads the rounds and the
 * current one, and a pull of the lever goes through onClickHandler(), which checks the price and
 * asks the server for a result. startReels() spreads that amount over the reels, and the last reel
 * to stop moves the page on to the next round. The suspense begun before the request must end on
 * both paths: at once if it fails, or else in onReelStopped().
 */
#include "client/subsys/giftBag/goldPointLucky/GoldPointLuckyPanel.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::giftBag {

namespace {

constexpr std::string_view kCountDown = "com.subsys.giftBag.goldPointLucky";
constexpr int LIST_LEN = 6;
constexpr engine::Point kFirstReelPos{107, 300};
constexpr double kReelStep = 64;
constexpr double kSecondsBetweenReels = 0.2;
constexpr double kRunSeconds = 3;

constexpr engine::Point kClockPos{154, 124};
constexpr engine::Point kWinnersPos{27, 170};
constexpr engine::Point kLeverFoot{562, 410};
constexpr double kPointerTop = 240;
constexpr double kPointerBottom = 260;
constexpr double kPointerSeconds = 0.3;

constexpr double kPriceY = 484;
constexpr double kBalanceY = 540;
constexpr double kLineHeight = 44;
constexpr double kCaptionX = 116;
constexpr double kIconX = 284;
constexpr double kGroundX = 258;
constexpr double kNumberX = 310;
constexpr double kLineEnd = 478;

} // namespace

GoldPointLuckyPanel::GoldPointLuckyPanel() {
    addPoster(*this, "bg12");
    for (int reel = 0; reel < LIST_LEN; ++reel) {
        // The reels stand 64 apart, from x 107 for the first to 427 for the sixth.
        const engine::Point place = kFirstReelPos + engine::Point{reel * kReelStep, 0};
        add<engine::Image>(place, kGifts["laba/shape"]);
        m_reels.push_back(add<LuckyList>(place));
    }
    addLever();
    m_price = addDiamonds(kPriceY, "LABA_PRICE");
    m_balance = addDiamonds(kBalanceY, "LABA_BALANCE");
    m_clock = add<ActiveCountDown>(kClockPos, kCountDown, ActiveCountDown::Down::ToMinutes);
    m_winners = add<RankScroll>(kWinnersPos);
    // Comes last, as it writes to the labels, the pointer and the lever made above.
    showStanding();
}

void GoldPointLuckyPanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (!succeeded(reply))
                                                return;
                                            m_rounds = reply["info"];
                                            m_round = reply["round"].toInt();
                                            m_clock->updateData(reply["laveTime"].toReal());
                                            m_winners->updateData(reply["range"]);
                                            showStanding();
                                        }));
}

// Reads the digits from left to right and keeps leading zeros: a win of 880 gives "000880". Before
// the first run it gives "888888", as a reel starts out at 8.
std::string GoldPointLuckyPanel::shownAmount() const {
    std::string digits;
    for (const Ref<LuckyList>& reel : m_reels)
        digits += std::to_string(reel->digit());
    return digits;
}

void GoldPointLuckyPanel::addLever() {
    m_lever = add<GameButton>(kLeverFoot, kGifts["laba/btn2"]);
    m_lever->setName("lever");
    // With the pivot at the middle of its foot, a vertical scale of -1 flips the lever downwards
    // about that point instead of moving it away.
    m_lever->setPivot({m_lever->width() / 2, m_lever->height()});
    m_lever->on(engine::event::kTriggered, whileAlive([this] { onClickHandler(); }));
    m_pointer = addCentred(*this, {kLeverFoot.x, kPointerTop}, kGifts["pointer"]);
    m_pointer->setTouchable(false);
    engine::App::instance().gameClock().tween(
        *m_pointer,
        {.seconds = kPointerSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
        {{engine::Property::Y, kPointerBottom}});
}

// Builds one line of caption, ground, icon and number, and returns only the number, which
// showStanding() fills. The caption takes x 116 to 258 and the ground 258 to 478, with the icon
// and the number on top of it.
Ref<engine::TextField> GoldPointLuckyPanel::addDiamonds(double y, std::string_view caption) {
    addLabel(*this, {kCaptionX, y, kGroundX - kCaptionX, kLineHeight}, LanguageHelper::T(caption),
             centred(24, ink::kName));
    addGround(*this, {kGroundX, y, kLineEnd - kGroundX, kLineHeight}, Ground::Hollow);
    addCentred(*this, {kIconX, y + kLineHeight / 2}, kCommon["diamond_icon"]);
    return addLabel(*this, {kNumberX, y, kLineEnd - kNumberX, kLineHeight}, "", outlined(25));
}

// After the last round, the price of that round is still shown.
void GoldPointLuckyPanel::showStanding() {
    // A round without a price means that the rounds are used up. If the last one is 5 and m_round
    // is 6, the price of round 5 is shown and the pointer is hidden.
    const bool isOpen = !priceOf(m_round).isNull();
    m_price->setText(priceOf(isOpen ? m_round : m_round - 1).toText());
    m_balance->setText(Value(UserInfoManager::s_user()->goldPoint).toText());
    m_pointer->setVisible(isOpen);
    m_lever->setScaleY(1);
}

void GoldPointLuckyPanel::onClickHandler() {
    // Nothing happens before the page's data has come or while reels still turn.
    if (m_rounds.isNull() || m_turning > 0)
        return;
    // Checked before the balance, since a round that does not exist has no price to compare with.
    if (priceOf(m_round).isNull())
        return say::tip("LABA_OVER");
    if (UserInfoManager::s_user()->goldPoint < priceOf(m_round).toInt())
        return say::offerRecharge("LABA_TIP");
    // Begun before the request, because the prize may be credited as soon as the answer is there,
    // long before the reels show it.
    beginSuspense();
    GiftBagModule::instance().StartLaba(whileAlive([this](const Value& reply) {
        if (succeeded(reply, {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Recharge, "LABA_TIP"}}))
            startReels(reply["reward"]["user"]["goldpoint"].toInt64());
        else
            endSuspense();
    }));
}

void GoldPointLuckyPanel::startReels(std::int64_t amount) {
    // Set to the full count before anything is scheduled: it blocks the lever from here on, and
    // onReelStopped() counts it down to 0.
    m_turning = LIST_LEN;
    m_lever->setScaleY(-1);
    m_pointer->setVisible(false);
    // A negative amount would give negative digits, which no reel can show.
    amount = std::max<std::int64_t>(0, amount);
    // Runs from the last reel to the first, as the lowest digit comes off first. For 880 the reels
    // at index 5, 4 and 3 get 0, 8 and 8, and the others 0.
    for (int index = LIST_LEN - 1; index >= 0; --index, amount /= 10) {
        LuckyList& reel = *m_reels[index];
        // The reels start from left to right, 0.2 seconds apart. The last one starts after 1
        // second and begins to slow down after 4.
        const double start = index * kSecondsBetweenReels;
        later(*this, start, [&reel] { reel.startRun(); });
        // The digit is worked out now and kept by value, as the amount has been divided further by
        // the time this runs.
        later(*this, start + kRunSeconds, [this, &reel, digit = static_cast<int>(amount % 10)] {
            reel.startSlow(digit, [this] { onReelStopped(); });
        });
    }
}

void GoldPointLuckyPanel::onReelStopped() {
    if (--m_turning > 0)
        return;
    // Counted on here without reading the page again, so showStanding() below already shows the
    // next round's price, and the balance as it is now.
    ++m_round;
    endSuspense();
    showStanding();
}

} // namespace client::giftBag
