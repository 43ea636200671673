/*
 * Declares the screen that joins the three lists of players with a search by name. Its pages and
 * its search field are made on the first onShow, and the other private methods rely on that having
 * happened.
 */
#pragma once

#include "client/components/InputField.h"
#include "client/components/PanelBase_SL.h"
#include "client/components/TabPages.h"
#include "client/subsys/friend/RecommendPanel.h"
#include "client/subsys/playerPanel/Players.h"

namespace client::friend_ {

// Follows, fans and recommended players, and the search for one by name.
class FriendPanel final : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void buildPages(engine::Container& content);
    void buildSearch(engine::Container& content);
    Ref<engine::Container> connect(Ref<PlayerList> page);
    void showGifts(const Value& notice);
    void search();
    void onItemTouch(const PlayerData& player);
    // Gives a new set of callbacks on each call, so a caller can add its own, as search does with
    // onFound, without affecting the others.
    playerPanel::Opener opener();
    void onFollowingChanged(const std::string& id, RecommendPanel::Change change);

    Ref<TabPages> m_pages;
    Ref<InputField> m_search;
    // The number from the latest notice, at least 0.
    int m_waitingGifts = 0;
};

} // namespace client::friend_
