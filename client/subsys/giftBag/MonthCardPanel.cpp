/*
 * Shows two offers on one poster, each with a buy and a claim button in the same place, of which
 * showState() lets one be seen. The states come from the server through initData(), while the days
 * left come from the user's info through updateDay(). A purchase ends in onPaid(), which reads the
 * page anew; a claim marks its card at once and passes the reward to the screen.
 */
#include "client/subsys/giftBag/MonthCardPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/module/ShopModule.h"
#include "client/net/Codes.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

// What sets one card apart from the other: where its days are kept, how it is bought, and where it
// stands.
struct Offer {
    int UserInfo::*days;
    void (ShopModule::*buy)(OnReply);
    std::string_view terms; // A language key.
    double top;             // Of its plate on the poster.
};
// The order matters: the same index picks the offer, its entry in m_cards and its entry in the
// server's "ret" list.
constexpr Offer kOffers[] = {
    {&UserInfo::remainDay, &ShopModule::BuyMonthCard, "MONTH_CARD_PEARLS", 200},
    {&UserInfo::goldPointRemainDay, &ShopModule::BuyGoldPointMonthCard, "MONTH_CARD_DIAMONDS", 450},
};

constexpr engine::Rectangle kDescription{40, 120, 534, 64};
// From a plate's top.
constexpr engine::Rectangle kTerms{240, 72, 330, 70};
constexpr engine::Rectangle kDays{240, 160, 170, 44};
constexpr engine::Point kButtonPos{495, 182};

// Works on a copy, so the shared rectangle stays relative: kDays at y 160 lands at 360 on the
// plate at 200, and at 610 on the one at 450.
engine::Rectangle onPlate(engine::Rectangle place, const Offer& offer) {
    place.y += offer.top;
    return place;
}

} // namespace

MonthCardPanel::MonthCardPanel() {
    addPoster(*this, "bg4");
    addLabel(*this, kDescription, LanguageHelper::T("MONTH_CARD_DESC"), centred(20));
    for (int index = 0; index < std::ssize(m_cards); ++index) {
        const Offer& offer = kOffers[index];
        const engine::Point buttonPos = kButtonPos + engine::Point{0, offer.top};
        Card& card = m_cards[index];
        addLabel(*this, onPlate(kTerms, offer), LanguageHelper::T(offer.terms), outlined(21));
        card.daysLabel = addLabel(*this, onPlate(kDays, offer), "", outlined(22, ink::kGood));
        card.buy = addTextButton(*this, buttonPos, Dialog::Purpose::Accept, "LABEL_BUY");
        card.buy->setName("buy" + std::to_string(index));
        // Both buttons stay hidden until a state is known, so nothing can be bought or claimed
        // before the server has answered.
        card.buy->setVisible(false);
        // The offer may be held by reference because kOffers lasts as long as the program.
        card.buy->onClick(whileAlive([this, &offer] {
            (ShopModule::instance().*offer.buy)(whileAlive([this](const Value& reply) { onPaid(reply); }));
        }));
        card.claim = addTextButton(*this, buttonPos, Dialog::Purpose::Accept, "GIFT_CLAIM");
        card.claim->setName("claim" + std::to_string(index));
        card.claim->setVisible(false);
        card.claim->onClick(whileAlive([this, index] { claim(index); }));
    }
    // Fills the labels at once from what is known of the user; later changes come through the
    // event.
    updateDay();
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] { updateDay(); }));
}

void MonthCardPanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (!succeeded(reply))
                                                return;
                                            // Goes by the cards and not by the length of the
                                            // reply, so the server must list the cards in the
                                            // order of kOffers.
                                            for (int index = 0; index < std::ssize(m_cards); ++index) {
                                                m_cards[index].id = reply["ret"][index]["id"].toText();
                                                showState(index,
                                                          ClaimRow::stateOf(reply["ret"][index]["status"]));
                                            }
                                            tellBadges(reply["new"]);
                                        }));
}

void MonthCardPanel::updateDay() {
    const UserInfo* user = UserInfoManager::s_user().get();
    // Without a user the loop does not run, and the labels keep their text.
    for (std::size_t index = 0; user && index < m_cards.size(); ++index) {
        // Stores the new count and compares it with the old in one step. From 0 to 30 with the buy
        // button in view, the card turns to claiming; from 30 to 29 nothing changes but the label.
        // On the first call, from the constructor, the buy button is still hidden, so days that
        // were there before do not count as a payment.
        const int days = user->*kOffers[index].days;
        // Some channels never call back: new days are then the only sign of a payment.
        if (std::exchange(m_cards[index].days, days) < days && m_cards[index].buy->isVisible())
            showState(static_cast<int>(index), ClaimRow::State::Ready);
        m_cards[index].daysLabel->setText(LanguageHelper::T2("MONTH_CARD_TO_NEXT_BUY", days));
    }
}

// Waiting means not bought yet. In the other states the claim button takes the place of the buy
// button, but it can be pressed only while a reward is ready.
void MonthCardPanel::showState(int index, ClaimRow::State state) {
    const Card& card = m_cards[index];
    card.buy->setVisible(state == ClaimRow::State::Waiting);
    card.claim->setVisible(state != ClaimRow::State::Waiting);
    card.claim->setTouchable(state == ClaimRow::State::Ready);
}

void MonthCardPanel::onPaid(const Value& reply) {
    if (succeeded(reply,
                  {{Codes::ERR_ITEM_CAN_NOT_BUY, Tell::Alert, "STROE_HAD_MONTH"},
                   {Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Recharge, "GIFT_NOT_ENOUGH_MONEY", "LABEL_YES"}}))
        say::tip("SHOP_BUY_SUCESS");
    initData(); // After any answer: a card that was bought must not be offered again.
}

void MonthCardPanel::claim(int index) {
    const auto show = whileAlive([this, index](const Value& reply) {
        if (!succeeded(reply))
            return;
        // Set here without asking the server again, so that the button goes dead before the reward
        // is shown.
        showState(index, ClaimRow::State::Claimed);
        tellClaimed(reply);
    });
    GiftBagModule::instance().GetAward(kGiftClaim, m_cards[index].id, crediting("getobj", show));
}

} // namespace client::giftBag
