/*
 * Works out the costs of feeding, stars and training, and wraps the view's callback so that a
 * reply also updates the stores and the card. Costs are fixed when the wrapper is made, before the
 * request's reply can change what they were read from.
 */
#include "client/subsys/upgrade/Growth.h"

#include "client/components/Crediting.h"
#include "client/configs/StarConfigManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/module/BagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/upgrade/Spending.h"

namespace client::upgrade {

namespace {

constexpr int kCoinsPerExp = 2;

} // namespace

int coinsFor(const Feed& feed) {
    return expOf(feed) * kCoinsPerExp;
}

OnReply feeding(Ref<CardInfo> card, const Feed& feed, OnReply toView) {
    // The counts and coins are taken now, as the feed may change before the reply. The experience
    // in the reply is the new total, not a gain.
    auto settle = [card, counts = countsOf(feed), coins = coinsFor(feed)](const Value& reply) {
        spend(BagModule::instance(), counts);
        spendCoins(coins);
        card->exp = reply["cardexp"].toInt();
    };
    return settling(settle, std::move(toView));
}

Stake::Stake(const CardInfo& card) {
    const StarConfigManager& table = StarConfigManager::instance();
    const auto step = table.GetStarConfig(card.statusConfig->color, card.starLv);
    coins = step->gamePoint;
    // Read from the row of the card's present star, so a Stake must be made before starLv rises.
    souls.set(idAs(Form::Soul, card.sourceID), step->cardCount);
    if (step->suit <= 0)
        return;
    const auto items = table.GetSuitConfig(std::to_string(step->suit));
    for (const std::string& id :
         {items->item0Id, items->item1Id, items->item2Id, items->item3Id, items->item4Id}) {
        if (!id.empty())
            suit.set(id, suit[id].toInt() + step->suitCount); // A set may name an item twice.
    }
}

bool Stake::hasMaterials() const {
    return holds(BagModule::instance(), souls) && holds(SuitInfoManager::instance(), suit);
}

OnReply starring(Ref<CardInfo> card, OnReply toView) {
    return [card, stake = Stake(*card), toView](const Value& reply) {
        // A failed attempt costs as much as a successful one, but any other error takes nothing.
        if (isDone(reply) || reply["r"] == Codes::ERR_PLAYER_STAR_FAIL) {
            spend(BagModule::instance(), stake.souls);
            spend(SuitInfoManager::instance(), stake.suit);
            spendCoins(stake.coins);
        }
        if (isDone(reply))
            card->starLv = reply["s"].toInt();
        // Called for every reply, and last, so that the view finds the stores and the star up to
        // date.
        toView(reply);
    };
}

OnReply training(Ref<CardInfo> card, int items, OnReply toView) {
    auto settle = [card, items](const Value& reply) {
        bool hasTrained = false;
        for (const TrainedStat& stat : kTrainedStats) {
            // A figure at its limit gains nothing. If all three are at theirs, no items are spent;
            // a single one below is enough to spend them all.
            if (reply["p"][stat.atLimit].isTrue())
                continue;
            (*card).*stat.trained += reply["p"][stat.key].toInt();
            hasTrained = true;
        }
        if (hasTrained)
            spend(GoodsExpandInfoManager::instance(), Value::object({{kTrainingItem, items}}));
    };
    return settling(settle, std::move(toView));
}

} // namespace client::upgrade
