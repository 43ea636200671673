/*
 * Lists the bank's offers by page and carries out a purchase. Each row's onBuy leads to
 * askToBuy(), which checks gold and remaining exchanges and asks, and then to buy(), which sends
 * the order. After a good reply the gold and the offer's entry are changed locally and the rows
 * refreshed, without fetching the page again.
 */
#include "client/subsys/trade/technology/TradeBankPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::trade {

namespace {

constexpr engine::Rectangle kArea{24, 238, PagedList::kRowWidth, 612};
constexpr engine::Rectangle kPurse{170, 182, 300, 46};
constexpr engine::Point kGoldIconMiddle{200, 205};
constexpr engine::Rectangle kPurseCaption{224, 186, 130, 38};
constexpr engine::Point kGoldPos{354, 192};

// A store that holds less than the price is out of date. It is left alone: the next login corrects it.
void payFromStore(int price) {
    TradeInfoManager& store = TradeInfoManager::instance();
    // A store of 30 stays at 30 for a price of 50; one of 50 goes to 0.
    if (price > 0 && store.getItem(GoodsTypeEnum::UNIONS_GOLD) >= price)
        store.removeItem(GoodsTypeEnum::UNIONS_GOLD, price);
}

} // namespace

TradeBankPanel::TradeBankPanel() : PanelType(Shape{.area = kArea}) {
    addBanner(*this, "TRADE_BANK");
    addGround(*this, kPurse, Ground::Hollow);
    addCentred(*this, kGoldIconMiddle, kTrade["tradegold"]);
    addLabel(*this, kPurseCaption, LanguageHelper::T("TRADE_TGOLD_NUM"), outlined(22, ink::kName));
    m_goldLabel = addDigits(*this, kGoldPos);
    m_goldLabel->setName("guildGold");
}

void TradeBankPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().getTradeBankInfo(page, pageSize, std::move(onReply));
}

Ref<engine::DisplayObject> TradeBankPanel::createItem(int) {
    auto item = make<TradeBankItem>();
    item->onBuy = whileAlive([this](const TradeBankItemData& offer) { askToBuy(offer); });
    return item;
}

void TradeBankPanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    // The base fills the row first, as showMeans() compares the gold with the offer the row then
    // holds.
    PanelType::fillRow(item, entry);
    dynamic_cast<TradeBankItem&>(item).showMeans(m_tradeGold);
}

void TradeBankPanel::setTradeGold(int gold) {
    // Rows already drawn are not recoloured here; buy() calls updateItems() for that.
    m_tradeGold = gold;
    m_goldLabel->setText(std::to_string(gold));
}

void TradeBankPanel::askToBuy(const TradeBankItemData& offer) {
    // The limits that showMeans() marks by colour are tested here, since the row doesn't disable
    // its button.
    if (m_tradeGold < offer.itemConsume)
        return say::tip("TRADE_TGOLD_NOT_NUM");
    if (offer.left() <= 0)
        return say::tip("TRADE_BANK_EXANGE_LIMIT");
    // The offer is copied into the callback, as the row may hold another one by the time of the
    // answer.
    say::ask(LanguageHelper::T2("TRADE_BANK_CONFIRM_BUY", offer.itemConsume, offer.itemName),
             whileAlive([this, offer] { buy(offer); }));
}

void TradeBankPanel::buy(const TradeBankItemData& offer) {
    const auto show = whileAlive([this, offer](const Value& reward) {
        rewards::celebrate(reward);
        // One exchange fewer is allowed, so left() falls by one: 3 - 1 = 2 becomes 2 - 1 = 1.
        for (Value& entry : entriesWith("itemID", offer.itemID))
            entry.set("exchangeNum", entry["exchangeNum"].toInt() - 1);
        // The gold is lowered before updateItems(), so that the rows are coloured by what remains.
        setTradeGold(m_tradeGold - offer.itemConsume);
        updateItems();
    });
    // This callback is not bound to the panel, so the tip and the payment from the store don't
    // depend on its being open; show is bound, as it touches the rows.
    TradeModule::instance().tradeBackBuyItem(
        offer.itemID, crediting("reward", [show, price = offer.itemConsume](const Value& reply) {
            if (!succeeded(reply))
                return;
            say::tip("TRADE_BANK_BUY_SUCESS");
            payFromStore(price);
            show(reply["reward"]);
        }));
}

} // namespace client::trade
