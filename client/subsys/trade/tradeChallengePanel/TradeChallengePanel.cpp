/*
 * Lists guilds to challenge, by page or by name, and sends the challenge for a tapped row. A good
 * reply is passed on as an event, and an alert then leads to the fight view.
 */
#include "client/subsys/trade/tradeChallengePanel/TradeChallengePanel.h"

#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/tradeChallengePanel/ChallengeItem.h"
#include "engine/base/Text.h"

namespace client::trade {

void TradeChallengePanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().GetTradeChallengeData(page, pageSize, std::move(onReply));
}

void TradeChallengePanel::sendSearch(const std::string& name, RequestInfo::Callback onReply) {
    // Both names are trimmed before they are compared. On a match nothing is sent and onReply is
    // not called.
    if (engine::trimName(name) == engine::trimName(UserInfoManager::s_user()->tradeName))
        return say::tip("TRADE_NOT_SEARCH_SELF_TRADE");
    TradeModule::instance().SearchChallengeTrade(name, std::move(onReply));
}

Ref<engine::DisplayObject> TradeChallengePanel::createItem(int) {
    auto item = make<ChallengeItem>();
    // The id is read at the tap, so a reused row challenges the guild it shows now.
    item->onChallenge = whileAlive([this](const ChallengeItem& row) { challenge(row.getData().tradeId); });
    return item;
}

void TradeChallengePanel::challenge(const std::string& guildId) {
    TradeModule::instance().TradeChallegeChallege(
        guildId, whileAlive([this](const Value& reply) {
            if (!succeeded(reply))
                return;
            // The event goes out with the reply before the alert opens, and so before the change
            // to the fight view, which waits for the alert's callback.
            raiseBubbling(TradeEvent::TRADE_ATTACK, Value::object({{"data", reply}}));
            say::alert("TRADE_WAIT_FIGHT", whileAlive([this] { changePanel(*this, {View::Fight}); }));
        }));
}

} // namespace client::trade
