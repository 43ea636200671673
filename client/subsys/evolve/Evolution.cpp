/*
 * Checks whether a card may evolve and, once the server agrees, books the exchange in the local
 * stores. `checkReady` goes through its conditions in order and stops at the first that fails, so
 * the player hears of one obstacle at a time. `evolveCard` updates the stores before it passes on
 * the reply, so that the view can read the new counts.
 */
#include "client/subsys/evolve/Evolution.h"

#include "client/components/Say.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/EvolveModule.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/subsys/upgrade/Spending.h"

namespace client::evolve {

namespace {

void takeEvolution(const CardInfo& card, const Value& cost) {
    // Without a known cost there is nothing to deduct, so the suit store is loaded anew instead.
    if (cost.isNull())
        SuitInfoManager::instance().FreshLocalData();
    else
        upgrade::spend(SuitInfoManager::instance(), cost["suit"]);
    BagModule::instance().AddProps(std::to_string(card.statusConfig->evolveID));
    upgrade::spend(BagModule::instance(), Value::object({{card.sourceID, 1}}));
}

} // namespace

bool checkReady(const CardInfo& card, const Value& cost) {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    if (card.statusConfig->evolveID == 0) // It has no further form, as it has just evolved.
        say::alert("EVO_NOT_EVOLVE");
    else if (card.starLv < kLeastStars || upgrade::levelOf(card) < kLeastLevel)
        say::alert("EVO_CONDITION");
    else if (!upgrade::affordsCoins(cost["user"]["gamepoint"].toInt()))
        return false;
    else if (!upgrade::holds(SuitInfoManager::instance(), cost["suit"]))
        say::tip("EVO_NOT_MATERIAL");
    else if (team && team->checkInTeam(card))
        say::tip("EVO_NOT_FORMATION");
    else
        return true;
    return false;
}

void evolveCard(const Ref<CardInfo>& card, const Value& cost, OnReply toView) {
    EvolveModule::instance().Evolve(card->id, [card, cost, toView](const Value& reply) {
        if (isDone(reply))
            takeEvolution(*card, cost);
        toView(reply);
    });
}

} // namespace client::evolve
