/*
 * Sells the fund and lists its rewards through PanelType0. readHead takes the terms from a page
 * and shows either those terms or the note that the fund is owned. askToBuy checks the terms
 * against the user's diamonds and VIP level, asks for consent and sends the purchase, and onBought
 * switches to the owned state and reloads the list.
 */
#include "client/subsys/giftBag/FundPanel.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/shop/RoadToRecharge.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kNote{28, 106, 380, 32};
constexpr engine::Point kBuyPos{103, 169};
constexpr engine::Point kRechargePos{268, 169};

} // namespace

FundPanel::FundPanel() : PanelType0(kKey) {
    addPoster(*this, "bg2");
    m_note = addLabel(*this, kNote, "", outlined(21, ink::kGood));
    // Holds both buttons, so that showAsBought can hide them together.
    m_buttons = add<engine::Container>({});
    addTextButton(*m_buttons, kBuyPos, Dialog::Purpose::Accept, "LABEL_BUY")->onClick(whileAlive([this] {
        askToBuy();
    }));
    addTextButton(*m_buttons, kRechargePos, Dialog::Purpose::Plain, "LABEL_RECHARGE")
        ->onClick(shop::goToRecharge);
}

// Says nothing of the first page either.
bool FundPanel::hasPage(const Value& reply, int) {
    return isDone(reply);
}

void FundPanel::readHead(const Value& page) {
    m_terms = page["conf"];
    if (page["cityerFund"].isTrue())
        showAsBought();
    else
        m_note->setText(
            LanguageHelper::T2("GIFT_FUND_TERMS", m_terms["price"]["user"]["goldpoint"], m_terms["vip"]));
}

void FundPanel::askToBuy() {
    // Without terms there is no price to check or to agree to.
    if (m_terms.isNull())
        return;
    const UserInfo& user = *UserInfoManager::s_user();
    // Having exactly the price is enough: 500 diamonds pay for a price of 500. Diamonds are
    // checked before the VIP level, so a user who lacks both hears of the diamonds.
    if (user.goldPoint < m_terms["price"]["user"]["goldpoint"].toInt())
        return say::tip("ERROR_CODE_NOT_GOLDPOINT");
    if (user.vipLevel() < m_terms["vip"].toInt())
        return say::tip(LanguageHelper::T2("GIFT_BUY_NEED_VIP", m_terms["vip"]));
    say::ask(
        "GIFT_BUY_TIPS", whileAlive([this] {
            GiftBagModule::instance().BuyFund(whileAlive([this](const Value& reply) { onBought(reply); }));
        }));
}

void FundPanel::onBought(const Value& reply) {
    // The server decides anew, whatever the checks in askToBuy found, so its refusals need words
    // too.
    if (!succeeded(reply, {{Codes::ERR_YOU_HAVE_BOUGHT_ONCE, Tell::Tip},
                           {Codes::ERR_NOT_ENOUGH_VIP_LV, Tell::Tip, "GIFT_NOT_ENOUGH_VIP_LV"}}))
        return;
    showAsBought();
    reload(); // The levels that are reached already pay at once.
}

void FundPanel::showAsBought() {
    m_buttons->setVisible(false);
    m_note->setText(LanguageHelper::T("GIFT_FUND_OWNED"));
}

} // namespace client::giftBag
