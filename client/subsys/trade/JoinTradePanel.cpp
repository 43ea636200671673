/*
 * Lists guilds that take applications and offers to found a new one. Each row calls back into
 * `apply`, which sends the request and, once it succeeds, marks the guild as applied for. Founding
 * goes through a control made on first use. A finished founding and the news that the player has a
 * `tradeId` both end in `enterHall`.
 */
#include "client/subsys/trade/JoinTradePanel.h"

#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/JoinTradeItem.h"
#include "client/subsys/trade/controls/CreateTradeControl.h"
#include "client/subsys/trade/events/TradeEvent.h"

namespace client::trade {

namespace {

constexpr engine::Point kCreateMiddle{116, 214};
constexpr double kCreateWidth = 184;

} // namespace

JoinTradePanel::JoinTradePanel() : GuildList("TRADE_RANKING") {
    addTextButton(*this, kCreateMiddle, Dialog::Purpose::Main, "TRADE_CREATE", kCreateWidth)
        ->onClick(whileAlive([this] { offerFounding(); }));
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] {
                                       if (!UserInfoManager::s_user()->tradeId.empty())
                                           enterHall();
                                   }));
}

JoinTradePanel::~JoinTradePanel() = default;

Ref<engine::DisplayObject> JoinTradePanel::createItem(int) {
    auto item = make<JoinTradeItem>();
    item->onApply = whileAlive([this](const Value& entry) { apply(entry); });
    return item;
}

void JoinTradePanel::onDispose() {
    // The control is made on demand and not added as a child here, so it has to be disposed of by
    // hand.
    if (m_founding)
        m_founding->dispose();
    GuildList::onDispose();
}

void JoinTradePanel::apply(const Value& entry) {
    const JoinTradeData guild(entry);
    // A full guild, say 30 of 30, is refused without sending a request.
    if (guild.tradeMemberNum == guild.tradeMemberMaxNum)
        return say::tip("TRADE_MEMBER_MAX");
    TradeModule::instance().ApplyTrade(guild.tradeId, whileAlive([this, entry](const Value& reply) {
                                           if (!succeeded(reply))
                                               return;
                                           say::tip("TRADE_APPLY_SUCESS");
                                           // The guild can be in the list and in a search result
                                           // at once, so both records are marked before the rows
                                           // are updated.
                                           std::vector<Value> rows =
                                               entriesWith("unionsId", entry["unionsId"]);
                                           rows.push_back(entry); // What a search has found is a copy.
                                           for (Value& row : rows)
                                               row.set("isApplyed", 1);
                                           updateItems();
                                       }));
}

void JoinTradePanel::offerFounding() {
    if (!m_founding) {
        m_founding = make<CreateTradeControl>();
        m_founding->onCreate = whileAlive([this] { enterHall(); });
    }
    m_founding->show();
}

void JoinTradePanel::enterHall() {
    // `clear` makes the screen dispose of this panel and drop it from the way back, so the hall's
    // back button does not return here.
    changePanel(*this, {.type = View::Hall, .clear = true});
}

} // namespace client::trade
