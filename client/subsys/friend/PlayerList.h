#pragma once

#include "client/components/ServerList.h"
#include "client/components/TabPage.h"
#include "client/configs/datas/VipConfigInfo.h"
#include "client/subsys/friend/BaseListItem.h"

namespace client::friend_ {

// A page of the friends screen: players in rows, under a strip with a count and a button for the whole page.
class PlayerList : public ServerList, public TabPage {
public:
    void updateData() override { reload(); }
    void askAnew() override { reload(Page::Same); }

    std::function<void(const PlayerData& player)> onItemTouch;

protected:
    struct Look {
        std::string_view countCaption; // All but the last two are language keys.
        std::string_view rowButton;
        std::string_view pageButton;
        std::string_view whenEmpty;
        int VipConfigInfo::*cap;
        int pageSize = 20;
    };
    explicit PlayerList(const Look& look);

    virtual void onRowButton(const PlayerData& player) = 0;
    virtual void onPageButton() = 0;

    int cap() const;
    void showCount(int count);
    Ref<engine::DisplayObject> createItem(int index) override;

    Ref<GameButton> p_pageButton;
    Ref<engine::TextField> p_note; // Between the count and the button.

private:
    Look m_look;
    Ref<engine::TextField> m_count;
};

} // namespace client::friend_
