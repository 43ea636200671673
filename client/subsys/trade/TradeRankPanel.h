/*
 * Builds plain guild rows with a member count caption, without the means to apply that the rows of
 * `JoinTradePanel` have.
 */
#pragma once

#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/panels/GuildList.h"
#include "client/subsys/trade/panels/GuildRow.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

using TradeRankData = GuildData;
using TradeRankItem = GuildRow;

// All guilds, the best first.
class TradeRankPanel final : public GuildList {
public:
    // A change of the player's office is the one event named here.
    TradeRankPanel() : GuildList("TRADE_RANKING") { p_updateDataEventHash = {TradeEvent::CHANGE_JOB}; }

private:
    Ref<engine::DisplayObject> createItem(int) override {
        return make<TradeRankItem>(LanguageHelper::T("TRADE_MEMBER_NUM"));
    }
};

} // namespace client::trade
