/*
 * Shows one guild that the player may apply to, with a button that reports the row's entry through
 * onApply.
 */
#include "client/subsys/trade/JoinTradeItem.h"

#include "client/components/Dialog.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

JoinTradeItem::JoinTradeItem()
    : m_apply(addTextButton(*this, kButtonMiddle, Dialog::Purpose::Accept, "TRADE_APPLY", 124)) {
    // The entry is read at the click, so a refilled row reports its latest one.
    m_apply->onClick(whileAlive([this] { tell(onApply, m_entry); }));
}

void JoinTradeItem::updateData(const Value& entry) {
    // Comes first because the name and the button's state are read from getData().
    GuildRow::updateData(entry);
    m_entry = entry;
    m_apply->setName("apply:" + getData().tradeId);
    setBtnState(getData().applyBtnState == 0);
}

void JoinTradeItem::setBtnState(bool isActive) {
    m_apply->setTouchable(isActive);
    m_apply->setLabel(LanguageHelper::T(isActive ? "TRADE_APPLY" : "TRADE_APPLIED"));
}

} // namespace client::trade
