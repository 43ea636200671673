/*
 * Shows one offer with its portrait, name and description, and buttons to buy or to close. Both
 * buttons leave the outcome to the owner, through onBuy and askToClose. A touch on the portrait
 * opens the card's pop-up if the id is of a kind that has one; the panel keeps hold of that
 * pop-up, to take it away when it is itself disposed of.
 */
#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/card/Cards.h"
#include "client/utils/Hooks.h"
#include "engine/display/Touch.h"

namespace client::goodsPanels::infoType {

namespace {

constexpr engine::Size kSize{511, 340};
constexpr engine::Point kHeadPos{100, 152};
constexpr engine::Rectangle kName{180, 82, 296, 42};
constexpr engine::Rectangle kDescGround{176, 126, 300, 108};
constexpr engine::Rectangle kDesc{188, 130, 276, 100};
constexpr engine::Point kBuyPos{150, 280};
constexpr engine::Point kClosePos{361, 280};
constexpr std::string_view kLeadToCards = "129"; // First digits of cards, souls and fragments.

} // namespace

GoodsInfoPanel::GoodsInfoPanel(std::string_view buyCaption) : GoodsDialog(kSize, "GOODS_INFO") {
    m_head = addHead(kHeadPos);
    m_head->on(engine::event::kTouch, [this](engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        // A cancelled touch can reach the phase Ended as well, so the phase alone doesn't make a
        // tap.
        if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled)
            showCard();
    });
    m_name = addLabel(*this, kName, "", outlined(26, ink::kName));
    addGround(*this, kDescGround, Ground::Hollow);
    m_desc = addLabel(*this, kDesc, "", outlined(20));
    m_buy = addButton(kBuyPos, Purpose::Accept, buyCaption);
    m_buy->on(engine::event::kTriggered, whileAlive([this] { tell(onBuy); }));
    addButton(kClosePos, Purpose::Quiet, "LABEL_CLOSE")->onClick(whileAlive([this] { askToClose(); }));
}

void GoodsInfoPanel::updateData(const GoodsData& goods) {
    m_head->setHead(goods.imageId);
    m_name->setText(goods.name);
    m_desc->setText(goods.desc);
}

void GoodsInfoPanel::showCard() {
    const std::string& id = m_head->cardID;
    // The test for an empty id comes first, because `front` needs at least one character.
    if (id.empty() || kLeadToCards.find(id.front()) == kLeadToCards.npos)
        return;
    // Experience cards have ids like souls, but rows of their own in the table.
    const Ref<CardInfo> fresh = card::freshCard("1" + id.substr(1));
    // For the id "2045", card "1045" is tried first; "2045" itself is shown only if that one has
    // no name.
    card::showCard(fresh->name().empty() ? card::freshCard(id) : fresh);
    m_cardPanel = Game::instance().findMenu(MenuBtnEnum::CARD);
}

void GoodsInfoPanel::onDispose() {
    // The player may have closed the card already, and then it is no longer on the stage and needs
    // no removal.
    if (m_cardPanel && m_cardPanel->stage())
        MessageBoxManager::instance().RemoveObject(*m_cardPanel, {.hasEffect = false});
}

} // namespace client::goodsPanels::infoType
