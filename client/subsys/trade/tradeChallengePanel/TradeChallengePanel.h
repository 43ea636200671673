/*
 * Adapts GuildList by overriding how a page is requested, how a name is searched for and how a row
 * is built; both requests take the callback for their reply.
 */
#pragma once

#include <string>

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/panels/GuildList.h"

namespace client::trade {

// Where a member picks the guild to challenge.
class TradeChallengePanel final : public GuildList {
public:
    TradeChallengePanel() : GuildList("TRADE_FIGHT_TARGETS") {}

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    void sendSearch(const std::string& name, RequestInfo::Callback onReply) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void challenge(const std::string& guildId);
};

} // namespace client::trade
