/*
 * Runs a page with a prize wheel whose spins add to a balance of points. initData fetches the
 * page's reply, which brings the prizes, the clock, the balance and the free spins; until it has
 * arrived, the start and shop buttons only ask for it again. A start leads through the choice of
 * one or ten spins to the request in `spin`, and from there to onSpun, which brings the counters
 * up to date and has the prizes shown one after another. The pop-ups are made on first use and
 * kept for the life of the page.
 */
#include "client/subsys/giftBag/integralLucky/IntegralLuckyPanel.h"

#include <algorithm>

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/giftBag/integralLucky/ConfirmPanel.h"
#include "client/subsys/giftBag/integralLucky/ShopPanel.h"

namespace client::giftBag::integralLucky {

namespace {

constexpr std::string_view INTEGRAL_LUCKLY_TIME = "integral_lucky_time";
constexpr engine::Point kClockPos{118, 130};
constexpr engine::Rectangle kIntegralGround{200, 636, 190, 44};
constexpr engine::Point kIntegralIconPos{226, 658};
constexpr engine::Rectangle kIntegral{252, 636, 130, 44};
constexpr engine::Point kShopPos{490, 658};

} // namespace

IntegralLuckyPanel::IntegralLuckyPanel() {
    addPoster(*this, "bg11");
    m_wheel = add<Wheel>({});
    m_wheel->onStart = whileAlive([this] { onStartHandler(); });
    m_clock = add<ActiveCountDown>(kClockPos, INTEGRAL_LUCKLY_TIME, ActiveCountDown::Down::ToSeconds);
    addGround(*this, kIntegralGround, Ground::Hollow);
    addCentred(*this, kIntegralIconPos, kGifts["goldpoint_lucky/icon"]);
    m_integralLabel = addLabel(*this, kIntegral, "", outlined(24));
    m_integralLabel->setName("integral");
    addTextButton(*this, kShopPos, Dialog::Purpose::Plain, "INTEGRAL_SHOP")->onClick(whileAlive([this] {
        onShowShopHandler();
    }));
}

// Defined here because the header only declares ConfirmPanel and ShopPanel, and the Ref members
// need the complete types to release them.
IntegralLuckyPanel::~IntegralLuckyPanel() = default;

void IntegralLuckyPanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (!succeeded(reply))
                                                return;
                                            // Set only on success, so a value in m_terms also
                                            // means that the page has loaded. A failed refresh
                                            // keeps the former terms.
                                            m_terms = reply;
                                            m_freeSpins = reply["frees"].toInt();
                                            m_integral = reply["point"].toInt();
                                            updateIntegral();
                                            m_clock->updateData(reply["laveTime"].toReal());
                                            m_wheel->showPrizes(reply["reward"]);
                                            // The shop has a balance label and a list of its own,
                                            // which would otherwise go stale.
                                            if (m_shop)
                                                m_shop->updateData(m_integral);
                                        }));
}

void IntegralLuckyPanel::onStartHandler() {
    if (m_terms.isNull())
        return initData(); // No spin is offered before its price is known.
    if (!m_choice) {
        m_choice = make<ConfirmPanel>();
        m_choice->onStart = whileAlive([this](int times) { spin(times); });
    }
    // Set at each opening, because the number of free spins changes between spins.
    m_choice->setPrice(m_terms["price"]["user"]["goldpoint"].toInt(), m_freeSpins);
    m_choice->open();
}

void IntegralLuckyPanel::spin(int times) {
    m_choice->close();
    // Each way through onSpun has to end the suspense: a failure and ten spins do so at once, a
    // single spin when the wheel stops.
    beginSuspense();
    GiftBagModule::instance().StartShiftWheel(
        times, crediting("reward", whileAlive([this, times](const Value& reply) { onSpun(reply, times); })));
}

void IntegralLuckyPanel::onSpun(const Value& reply, int times) {
    if (!succeeded(reply,
                   {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Recharge, "GIFT_NOT_ENOUGH_MONEY", "LABEL_YES"}}))
        return endSuspense();
    // The new balance is worked out here: if addPoint is 10, ten spins add 100. The label follows
    // only in showRewards, so a single spin doesn't change it until the light has stopped.
    m_integral += times * m_terms["addPoint"].toInt();
    if (times == 1) {
        // A paid spin has no free one to use up, so 0 stays 0. After ten spins the reply gives the
        // number instead.
        m_freeSpins = std::max(0, m_freeSpins - 1);
        m_wheel->spinTo(reply["sort"][0].toInt(), [this, prizes = reply["reward"]] {
            endSuspense();
            showRewards(prizes, 0);
        });
    } else {
        m_freeSpins = reply["frees"].toInt();
        endSuspense();
        showRewards(reply["reward"], 0);
    }
}

// Calls itself once for each prize, each time the celebration before is over. Three prizes give
// calls with 0, 1, 2 and 3, the last of which only refreshes the label, as does an empty list.
void IntegralLuckyPanel::showRewards(const Value& prizes, int first) {
    updateIntegral();
    if (first < std::ssize(prizes.items()))
        rewards::celebrate(prizes[first],
                           whileAlive([this, prizes, first] { showRewards(prizes, first + 1); }));
}

void IntegralLuckyPanel::onShowShopHandler() {
    if (m_terms.isNull())
        return initData();
    if (!m_shop) {
        m_shop = make<ShopPanel>();
        m_shop->onBuy = whileAlive([this](int integral) {
            m_integral = integral;
            updateIntegral();
        });
    }
    m_shop->updateData(m_integral);
    m_shop->open();
}

void IntegralLuckyPanel::updateIntegral() {
    m_integralLabel->setText(std::to_string(m_integral));
}

void IntegralLuckyPanel::onDispose() {
    // Neither pop-up is added to the page as a child, so it disposes of them itself. Either is
    // null if it was never asked for.
    if (m_choice)
        m_choice->dispose();
    if (m_shop)
        m_shop->dispose();
}

} // namespace client::giftBag::integralLucky
