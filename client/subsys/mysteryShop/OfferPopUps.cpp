/*
 * Lets the player look at an offer and decide, in a card panel or a goods panel. show() picks the
 * panel by the ids under "item"; buying or closing there ends in close(), and buying then hands
 * the offer to onBuy. m_canLook is the gate: show() takes it, and the timer in close() gives it
 * back after half a second.
 */
#include "client/subsys/mysteryShop/OfferPopUps.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Timer.h"

namespace client::mysteryShop {

namespace {

constexpr double kLookPauseMilliseconds = 500;

bool isSoul(std::string_view sourceId) {
    return sourceId.starts_with('2');
}

} // namespace

void OfferPopUps::show(const ItemData& offer) {
    if (!std::exchange(m_canLook, false))
        return;
    // Copied, because buy() needs it when the caller's reference may be gone.
    m_offer = offer;
    const Value cards = offer.type["item"];
    if (cards.entries().empty())
        showGoods();
    for (const Value::Entry& card : cards.entries()) {
        if (isSoul(card.key))
            showGoods();
        else
            showCard(card.key);
    }
}

void OfferPopUps::showGoods() {
    if (!m_goods) {
        m_goods = make<goodsPanels::infoType::GoodsInfoPanel>();
        m_goods->onBuy = whileAlive([this] { buy(); });
        m_goods->onClose = whileAlive([this] { close(); });
    }
    m_goods->updateData({m_offer.imageId, m_offer.name, m_offer.dec});
    m_goods->show();
}

void OfferPopUps::showCard(std::string_view sourceId) {
    const std::string buyLabel = LanguageHelper::T("LABEL_BUY");
    m_card = Game::instance().getMenuAs<card::CardPanel>(MenuBtnEnum::CARD);
    m_card->updateData(card::freshCard(sourceId), {buyLabel, "", LanguageHelper::T("LABEL_CLOSE")});
    m_card->onBtnClick = whileAlive([this, buyLabel](const std::string& label) {
        // The panel reports the tapped button by its label, so only the text tells buying from
        // closing.
        if (label == buyLabel)
            buy();
    });
    m_card->onClose = whileAlive([this] { close(); });
    m_card->Alert();
}

void OfferPopUps::buy() {
    close();
    onBuy(m_offer);
}

void OfferPopUps::close() {
    if (m_goods)
        m_goods->hide();
    // m_card stays set after the first card, so it must also be showing before it is removed.
    if (MessageBoxManager& messages = MessageBoxManager::instance(); m_card && messages.isShowing(*m_card))
        messages.RemoveObject(*m_card);
    engine::Timers::instance().after(kLookPauseMilliseconds, whileAlive([this] { m_canLook = true; }));
}

} // namespace client::mysteryShop
