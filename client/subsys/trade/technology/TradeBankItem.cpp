/*
 * Reads one offer of the guild bank and draws it as a list row. updateData() stores and shows the
 * offer, and showMeans() then colours it by the gold it is given, so it must come second. A tap on
 * the button hands the stored offer to onBuy, and the owner decides whether it can be bought.
 */
#include "client/subsys/trade/technology/TradeBankItem.h"

#include <algorithm>

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Rectangle kWhole{0, 0, PagedList::kRowWidth, 128};
constexpr engine::Point kIconMiddle{68, 64};
constexpr engine::Rectangle kName{136, 12, 290, 38};
constexpr engine::Rectangle kPrice{136, 52, 290, 30};
constexpr engine::Rectangle kLeft{136, 84, 290, 30};
constexpr engine::Point kBuyMiddle{506, 64};
constexpr double kBuyWidth = 130;

} // namespace

TradeBankItemData::TradeBankItemData(const Value& entry)
    : itemID(entry["itemID"].toText()),
      itemName(entry["itemName"].toText()),
      itemIcon(entry["itemIcon"].toText()),
      itemNum(entry["itemNum"].toInt()),
      itemConsume(entry["itemConsume"].toInt()),
      exchangeNum(entry["exchangeNum"].toInt()),
      buyNum(entry["buyNum"].toInt()) {}

TradeBankItem::TradeBankItem() {
    setReportedSize(kWhole.width, kWhole.height);
    addGround(*this, kWhole, Ground::Row);
    m_icon = addHead(*this, kIconMiddle);
    m_icon->setBgVisible(true);
    m_name = addLabel(*this, kName, "", outlined(27, ink::kName));
    m_price = addLabel(*this, kPrice, "", outlined(22));
    m_left = addLabel(*this, kLeft, "", outlined(21));
    // The text set in updateData() holds a font tag, which needs this format.
    m_left->setFormat(engine::TextField::Format::Markup);
    m_buy = addTextButton(*this, kBuyMiddle, Dialog::Purpose::Accept, "TRADE_BANK_BUY", kBuyWidth);
    // The offer is read at the tap, so a reused row sends the one it shows now.
    m_buy->onClick(whileAlive([this] { tell(onBuy, m_data); }));
}

void TradeBankItem::updateData(const Value& entry) {
    m_data = TradeBankItemData(entry);
    m_icon->setHead(m_data.itemIcon);
    m_icon->setCount(m_data.itemNum);
    m_name->setText(m_data.itemName);
    m_price->setText(LanguageHelper::T("TRADE_TGOLD") + std::to_string(m_data.itemConsume));
    // left() can fall below 0, as with 3 exchanges allowed and 5 bought; the row then shows 0.
    m_left->setText(
        LanguageHelper::T2("个人<font color='#fffd39'>今日</font>可兑换{0}次", std::max(m_data.left(), 0)));
    m_buy->setName("buy:" + m_data.itemID);
}

void TradeBankItem::showMeans(int gold) {
    // Gold equal to the price is enough: 50 for a price of 50 stays plain, 49 turns bad.
    m_price->setColor(gold < m_data.itemConsume ? ink::kBad : ink::kPlain);
    m_left->setColor(m_data.left() <= 0 ? ink::kBad : ink::kPlain);
}

} // namespace client::trade
