/*
 * Fetches pages of players through the request named in Kind, and keeps the number of sends or
 * takings left today. readPage takes the list out of a reply and refreshes the strip, and fillRow
 * then sets up each row. Between reloads countOne keeps the number and the rows up to date without
 * a request.
 */
#include "client/subsys/friend/EnergyList.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/utils/LanguageHelper.h"

namespace client::friend_ {

EnergyList::EnergyList(const Look& look, const Kind& kind) : PlayerList(look), m_kind(kind) {}

void EnergyList::countOne() {
    showRemaining(std::max(0, m_remaining - 1));
    updateItems();
}

void EnergyList::offerShop(std::string_view question) {
    say::ask(question, [] { Game::instance().ChangeMenu(MenuBtnEnum::SHOP); });
}

// The list counts pages from 0 and the request from 1, so page 0 is asked for as 1.
void EnergyList::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    (FriendModule::instance().*m_kind.request)(page + 1, pageSize, std::move(onReply));
}

ServerList::Entries EnergyList::readPage(const Value& reply, int page) {
    const int players = reply["pages"].toInt(); // The number of players, despite the name.
    // Only the first page refreshes the strip. An empty first page also disables the button for
    // the whole page.
    if (page == 0) {
        showCount(players);
        showRemaining(reply["laveNums"].toInt());
        p_pageButton->setTouchable(!reply["list"].isEmpty());
    }
    return {reply["list"], players};
}

void EnergyList::fillRow(engine::DisplayObject& item, const Value& entry) {
    const PlayerData player(entry);
    auto& row = static_cast<BaseListItem&>(item);
    row.updateData(player);
    row.setBtnVisible(m_kind.isDue(player));
    row.setEachOtherAttention(player.isFollow());
}

void EnergyList::showRemaining(int count) {
    m_remaining = count;
    p_note->setText(LanguageHelper::T2(m_kind.remainingText, count));
}

} // namespace client::friend_
