/*
 * Shows a small batch of suggested players and lets the user follow them or ask for another batch.
 * getPageData fetches a batch, readPage takes the follow count and the entries from the reply, and
 * fillRow puts one entry into one row. The methods share m_following: readPage sets it,
 * updateItemBtn moves it, and onRowButton compares it with cap() before it sends a follow request.
 */
#include "client/subsys/friend/RecommendPanel.h"

#include "client/components/Say.h"
#include "client/module/FriendModule.h"
#include "client/net/Codes.h"
#include "client/subsys/playerPanel/Players.h"
#include "client/utils/Hooks.h"

namespace client::friend_ {

RecommendPanel::RecommendPanel()
    : PlayerList({.countCaption = "FRIEND_TAB_FOLLOWS",
                  .rowButton = "PLAYER_FOLLOW",
                  .pageButton = "FRIEND_MORE",
                  .whenEmpty = "LIST_EMPTY",
                  .cap = &VipConfigInfo::following,
                  .pageSize = 4}) {
    p_scrollContainer->setScrolls(engine::Direction::Vertical, false);
}

void RecommendPanel::updateItemBtn(const std::string& id, Change change) {
    setBtnVisible(id, change == Change::Unfollowed);
    // The count moves even if no row has this id, so call this once for each real change.
    m_following += change == Change::Followed ? 1 : -1;
    showCount(m_following);
}

void RecommendPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    // Pages count from 0 here but from 1 in the request: page 0 asks for page 1.
    FriendModule::instance().GetRecommend(page + 1, pageSize, whileAlive([this, onReply](const Value& reply) {
                                              onReply(reply);
                                              if (isDone(reply))
                                                  showFlipPage();
                                          }));
}

ServerList::Entries RecommendPanel::readPage(const Value& reply, int) {
    m_following = reply["following"].toInt();
    showCount(m_following);
    // A longer list is cut: of 6 entries with p_pageItemCount at 4, 4 are used.
    return {reply["list"], std::min(static_cast<int>(reply["list"].size()), p_pageItemCount)};
}

void RecommendPanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    const PlayerData player(entry);
    auto& row = static_cast<BaseListItem&>(item);
    row.updateData(player);
    row.setBtnVisible(!player.isFollow());
}

void RecommendPanel::onRowButton(const PlayerData& player) {
    if (m_following >= cap())
        return say::tip("FRIEND_NUM_FULL");
    auto onReply = [this, id = player.id()](const Value& reply) {
        const bool isNew = playerPanel::tellFollowing(reply);
        // A player who was followed already loses the button too, but onAttention hears only of a
        // new follow.
        if (isNew || reply["r"] == Codes::ERR_ALREADY_FOLLOW)
            setBtnVisible(id, false);
        if (isNew)
            tell(onAttention, id);
    };
    FriendModule::instance().Attention(player.id(), whileAlive(onReply));
}

void RecommendPanel::onPageButton() {
    if (!p_isTweening)
        reload();
}

void RecommendPanel::setBtnVisible(const std::string& id, bool isVisible) {
    for (const Ref<engine::DisplayObject>& item : p_items) {
        if (auto& row = static_cast<BaseListItem&>(*item); row.getData().id() == id)
            row.setBtnVisible(isVisible);
    }
}

} // namespace client::friend_
