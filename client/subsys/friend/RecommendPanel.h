#pragma once

#include "client/subsys/friend/PlayerList.h"

namespace client::friend_ {

// A few players whom the server suggests to follow.
class RecommendPanel final : public PlayerList {
public:
    RecommendPanel();

    enum class Change { Followed, Unfollowed };
    void updateItemBtn(const std::string& id, Change change); // The player need not be among those shown.

    std::function<void(const std::string& id)> onAttention;

protected:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void onRowButton(const PlayerData& player) override;
    void onPageButton() override;

private:
    void setBtnVisible(const std::string& id, bool isVisible);

    int m_following = 0;
};

} // namespace client::friend_
