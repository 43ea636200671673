/*
 * Spends coins, souls and spare cards on the team in a fixed order of importance. An evolution
 * comes first, and while only its coins are missing, the other improvements wait. Otherwise stars,
 * equipment and training are dealt with in turn, and experience is fed last to whoever is farthest
 * behind. The heir, the card meant to evolve next, shapes many choices: who may use the furnace,
 * who eats first and whose poor breaks are undone. Coins are spent only through canSpare, which
 * holds back a reserve.
 */
#include "tests/support/sensible/Growing.h"

#include <algorithm>

#include "client/components/Say.h"
#include "client/configs/BreakConfigManager.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/CardExpConfig.h"
#include "client/configs/CardTrainConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/CardModule.h"
#include "client/module/EvolveModule.h"
#include "client/module/SmeltingModule.h"
#include "client/subsys/bag/Capacity.h"
#include "client/subsys/bag/Sale.h"
#include "client/subsys/evolve/Evolution.h"
#include "client/subsys/smelting/Melt.h"
#include "client/subsys/upgrade/Growth.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/subsys/upgrade/Spending.h"
#include "tests/support/sensible/Dressing.h"
#include "tests/support/sensible/Shopping.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

constexpr int kCoinsForMedicine = 3000;
// The highest colour whose souls may be eaten; plain souls above it are kept.
constexpr int kBestColourToFeed = 2;
// Serves twice: only cards of exactly this colour are smelted for, and fragments up to this colour
// may be melted.
constexpr int kSmeltedColour = 4;
constexpr int kMostHelpers = 3;
constexpr int kPlacesKeptFree = 40; // For what a visit brings.
constexpr int kFirstLevelLimit = 30;
constexpr int kMostBreaks = 10;
constexpr int kBestBreak = 5;
constexpr int kStarsToHope = 3;     // With so many stars, he counts on a card's evolution…
constexpr double kHeirsShare = 3.5; // …and gives it so many times as much experience.
constexpr int kTrainingsAtOnce = 4;

Ref<CardConfigInfo> rowOf(std::string_view id) {
    return CardConfigManager::instance().getCardConfigBySourceID(id);
}

// The card that he wants to evolve next: of those that can, the one with the most stars.
Ref<CardInfo> findHeir() {
    Ref<CardInfo> heir;
    for (const Ref<CardInfo>& card : members()) {
        // Only more stars replace the choice, so among equals the first member stays the heir.
        if (canEvolve(*card) && (!heir || card->starLv > heir->starLv))
            heir = card;
    }
    return heir;
}

bool lacksSouls(const CardInfo& card) {
    // A card at the star limit lacks nothing, which also ends the loops that ask this.
    return card.starLv < CardInfo::starLimit &&
           !upgrade::holds(BagModule::instance(), upgrade::Stake(card).souls);
}

// Souls and fragments of cards that are not in the team, as far as the furnace takes them.
smelting::Melt leftOvers(const CardInfo& target) {
    smelting::Melt melt;
    const auto lockedHelpers = smelting::Melt::lockedHelpers(target.sourceID);
    const Value bag = BagModule::instance().GetItems();
    for (const auto& [id, count] : bag.entries()) {
        // Each soul becomes an entry of its own, because the furnace takes single helpers. Counts
        // of 2 and 4 make 6 entries, of which the cut below keeps both of the first kind and one
        // of the second.
        if (id.starts_with('2') && !CardConfigManager::isExpCard(id) && !isMember(id) &&
            std::ranges::count(lockedHelpers, id) == 0)
            melt.helpers.insert(melt.helpers.end(), count.toInt(), {id, nullptr});
    }
    melt.helpers.resize(std::min<std::size_t>(melt.helpers.size(), kMostHelpers));
    const auto lockedFragments = smelting::Melt::lockedFragments(target.sourceID);
    const Value fragments = FragInfoManager::instance().GetInfo();
    for (const std::string& id : fragments.entries().keys()) {
        // Each match replaces the one before, so the last fitting fragment is used.
        if (std::ranges::count(lockedFragments, id) == 0 && !isMember(id) &&
            rowOf(id)->color <= kSmeltedColour)
            melt.fragment = id;
    }
    return melt;
}

void smeltFor(Session& session, const CardInfo& card) {
    // Left-overs are gathered afresh on each lap. The loop ends when the souls suffice, when the
    // melt would yield no fragments or when its price is too high.
    while (card.statusConfig->color == kSmeltedColour && lacksSouls(card)) {
        const smelting::Melt melt = leftOvers(card);
        if (melt.yield().fragments == 0 || !upgrade::affordsPaygold(melt.yield().price, {}))
            return;
        const auto ids = upgrade::idsOf(melt.helpers);
        const Value reply =
            session.ask(&SmeltingModule::Smelting, card.sourceID,
                        Value::list(std::vector<Value>(ids.begin(), ids.end())), melt.fragment);
        // What was melted has to be gone before the next lap counts the bag, or it would be
        // offered again.
        melt.leaveStores();
        GoodsHelper::getGoods(reply["reward"]);
    }
}

void addStars(Session& session, const Ref<CardInfo>& card) {
    while (session.habits.addsStars && card->starLv < CardInfo::starLimit) {
        // Left-overs are kept for the heir. Another card may use them only when there is no heir
        // or the heir has all its stars.
        if (const Ref<CardInfo> heir = findHeir();
            !heir || heir == card || heir->starLv == CardInfo::starLimit)
            smeltFor(session, *card);
        const upgrade::Stake stake(*card);
        const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
        // Checked before the purchase, so no materials are bought for a star that souls, coins or
        // the leader would prevent. Buying may still fall short, hence the test after it.
        if (lacksSouls(*card) || !canSpare(stake.coins) || team->checkIsLeaderOverByStarup(*card))
            return;
        buyMaterials(session, stake.suit);
        if (!stake.hasMaterials())
            return;
        session.await(
            [&](OnReply done) { CardModule::instance().Star(card->id, 0, upgrade::starring(card, done)); });
    }
}

// The card, if he can feed it to others: it is not in use, and passes most of its experience on.
Ref<CardInfo> findRetired(const std::string& id) {
    const Ref<CardInfo> card = CardInfoManager::IsRavikById(id) ? CardInfoManager::GetCardInfo(id) : nullptr;
    const bool isIdle = card && std::ranges::count(upgrade::busyCards(), id) == 0;
    return isIdle && card->exp > 0 && !canEvolve(*card) ? card : nullptr;
}

// What he feeds to a card: experience cards, retired cards and the souls of plain ones, those with most
// experience first, as far as his coins and the card's limit allow.
upgrade::Feed mealFor(const CardInfo& card) {
    const Value bag = BagModule::instance().GetItems();
    upgrade::Feed larder;
    for (const auto& [id, count] : bag.entries()) {
        // A retired card is one bite, with its experience inside. Experience cards and plain souls
        // are one bite a piece, and more than kMostFeed of a kind could not fit in a meal anyway.
        if (const Ref<CardInfo> retired = findRetired(id))
            larder.push_back({id, retired});
        else if (CardConfigManager::isExpCard(id) ||
                 (id.starts_with('2') && rowOf(id)->color <= kBestColourToFeed && !isMember(id)))
            larder.insert(larder.end(), std::min(count.toInt(), upgrade::kMostFeed), {id, nullptr});
    }
    std::ranges::stable_sort(larder, std::greater(), [](const auto& bite) { return upgrade::expOf({bite}); });
    const int room =
        CardExpConfig::instance().GetCardMaxExp(card.statusConfig->color, card.lvLimit) - card.exp;
    upgrade::Feed meal;
    // The meal is measured before each bite, so the last one may overshoot: with room for 1000 and
    // bites of 600, 600 and 100, he serves the first two. A bite that costs too much is taken
    // back, and the next, poorer one is tried.
    for (const auto& bite : larder) {
        if (meal.size() == upgrade::kMostFeed || upgrade::expOf(meal) >= room)
            break;
        meal.push_back(bite);
        if (!canSpare(upgrade::coinsFor(meal)))
            meal.pop_back();
    }
    return meal;
}

// Ten average breaks do not reach the level of an evolution, so he undoes poor ones and tries again.
bool isBrokenTooLittle(const Ref<CardInfo>& card) {
    // Compares the average gain per break with the gain needed over ten breaks, multiplied out to
    // avoid integer division. A limit of 38 after 2 breaks gives 80 on the left, which is too
    // little if kLeastLevel is above 70. A last break of kBestBreak is kept in any case.
    const int made = static_cast<int>(card->breaks.size());
    return card == findHeir() && made > 0 && card->breaks.back() < kBestBreak &&
           (card->lvLimit - kFirstLevelLimit) * kMostBreaks < (evolve::kLeastLevel - kFirstLevelLimit) * made;
}

// Returns whether the card can take more experience.
bool makeRoomToGrow(Session& session, const Ref<CardInfo>& card) {
    const auto row = [&](int breaks) {
        return BreakConfigManager::instance().GetConfig(card->statusConfig->color, breaks);
    };
    // Each lap undoes a break, makes one or returns, and the state is worked out anew because the
    // reply changes breaks and limit.
    while (true) {
        const int made = static_cast<int>(card->breaks.size());
        const bool isAtLimit = upgrade::levelOf(*card) >= card->lvLimit;
        // The last break is unused while the level would fit under the limit without it. With
        // limit 34 and a last break of 4, that holds at level 30 but not at 31.
        const bool isUnused = made > 0 && upgrade::levelOf(*card) <= card->lvLimit - card->breaks.back();
        if (isUnused && isBrokenTooLittle(card)) {
            // Rows count from 0: made - 1 is the row of the last break, and made that of the next.
            if (!upgrade::affordsPaygold(row(made - 1)->cancelGoldPoint, {}))
                return false;
            card->FormatBreakValue(session.ask(&CardModule::UnBreak, card->id, "point")["b"].toInt());
        } else if (isAtLimit && made < kMostBreaks && canSpare(row(made)->gamepoint)) {
            card->FormatBreakValue(session.ask(&CardModule::Break, card->id)["b"].toInt());
        } else {
            return !isAtLimit;
        }
    }
}

// Feeds the member who is farthest behind, again and again.
void feedTeam(Session& session) {
    std::vector<Ref<CardInfo>> hungry = members();
    const Ref<CardInfo> heir = findHeir();
    const auto fill = [&](const Ref<CardInfo>& card) {
        // The heir's experience is divided, so he looks hungrier than he is: 7000 counts as 2000,
        // and he eats before a member with 2500. This ends at the level needed to evolve.
        return card->exp /
               (card == heir && card->starLv >= kStarsToHope && upgrade::levelOf(*card) < evolve::kLeastLevel
                    ? kHeirsShare
                    : 1);
    };
    while (session.habits.feeds && !hungry.empty()) {
        const Ref<CardInfo> card = std::ranges::min(hungry, {}, fill);
        if (!makeRoomToGrow(session, card)) {
            // A break he can't pay for yet stops all feeding, so that the coins add up. A card
            // with no breaks left, or one whose poor break is too dear to undo, merely drops out,
            // and the others go on eating.
            if (card->breaks.size() < kMostBreaks && upgrade::levelOf(*card) >= card->lvLimit &&
                !isBrokenTooLittle(card))
                return; // He saves up for the break.
            std::erase(hungry, card);
            continue;
        }
        const upgrade::Feed meal = mealFor(*card);
        // Larder and coins are shared by the team, so an empty meal ends the feeding for all.
        if (meal.empty())
            return;
        session.await([&](OnReply done) {
            CardModule::instance().Level(card->id, upgrade::countsOf(meal),
                                         upgrade::feeding(card, meal, done));
        });
    }
}

void train(Session& session, const Ref<CardInfo>& card) {
    const auto price = CardTrainConfigManager::instance().GetTrainConfig(card->statusConfig->color, 1);
    // A reference into the session's memory, so the mark outlasts this call. It holds the level at
    // which training last came to an end, and the card is trained again only after rising above
    // it.
    int& trainedAt = session.memory.trainedAt[card->sourceID];
    for (int tries = 0; tries < kTrainingsAtOnce && trainedAt < upgrade::levelOf(*card); ++tries) {
        if (held(upgrade::kTrainingItem) < price->train || !canSpare(price->needGamePoint))
            return;
        const Value reply = session.await([&](OnReply done) {
            CardModule::instance().Train(card->id, Card::TRAIN_GENERAL, "gamepoint",
                                         upgrade::training(card, price->train, done));
        });
        // A refusal closes this level just as full strength does, so he doesn't keep asking.
        if (!isDone(reply) || reply["p"]["isStrMax"].isTrue())
            trainedAt = upgrade::levelOf(*card);
    }
}

// Returns whether he has to save up for it.
bool evolveHeir(Session& session) {
    const Ref<CardInfo> card = findHeir();
    if (!card || card->starLv < evolve::kLeastStars || upgrade::levelOf(*card) < evolve::kLeastLevel ||
        user().refineId == card->sourceID)
        return false;
    const Value cost = session.ask(&EvolveModule::getEvolveInfo, card->id)["expendGoods"];
    if (!buyMaterials(session, cost["suit"]))
        return false;
    // The only case that makes the others wait. Missing materials return false, as saving coins
    // would not help there.
    if (!canSpare(cost["user"]["gamepoint"].toInt()))
        return true;
    // The card leaves the team before the check. The team is chosen again whether or not the
    // evolution took place, so it isn't left a member short.
    leaveTeam(session, *card);
    if (evolve::checkReady(*card, cost))
        session.await([&](OnReply done) { evolve::evolveCard(card, cost, done); });
    chooseTeam(session);
    return false;
}

// Sells what is worth least; never a card itself.
void makeRoomInBag(Session& session) {
    const Value bag = BagModule::instance().GetItems();
    std::vector<std::string> spares;
    for (const auto& [id, count] : bag.entries()) {
        if (id.starts_with('2') && !isMember(id))
            spares.insert(spares.end(), count.toInt(), id);
    }
    std::ranges::stable_sort(spares, {}, [](const std::string& id) { return rowOf(id)->sellPrice; });
    // Sells just enough of the cheapest: with 95 places taken out of 120, 95 + 40 - 120 makes 15.
    // The clamp gives 0 when there is room enough and stops at what there is to sell.
    spares.resize(std::clamp<int>(bag::placesTaken() + kPlacesKeptFree - bag::capacity(), 0, spares.size()));
    bag::Sale sale{bag::Wares::Cards, Value::object()};
    for (const std::string& id : spares) {
        sale.counts.set(id, sale.counts[id].toInt() + 1);
        sale.coins += rowOf(id)->sellPrice;
    }
    if (!spares.empty())
        session.awaitEnd([&](auto done) { bag::sell(sale, [done](bag::SaleEnd) { done(); }); });
}

} // namespace

bool canSpare(int coins) {
    // What costs nothing is allowed even below the reserve. With 5000 coins he may spend 2000, but
    // not 2001.
    return coins == 0 || user().gamePoint >= coins + kCoinsForMedicine;
}

std::vector<std::string> wantedMaterials(Session& session) {
    std::vector<std::string> ids;
    const auto add = [&ids](const Value& needs) {
        for (const auto& [id, count] : needs.entries()) {
            // Each need is held against the whole stock by itself. Two cards wanting 3 each of an
            // item with 4 in stock add nothing, and an item short for both is listed twice.
            if (SuitInfoManager::instance().getItem(id) < count.toInt())
                ids.push_back(id);
        }
    };
    for (const Ref<CardInfo>& card : members()) {
        if (card->starLv < CardInfo::starLimit && !lacksSouls(*card))
            add(upgrade::Stake(*card).suit);
    }
    if (const Ref<CardInfo> heir = findHeir(); heir && heir->starLv >= kStarsToHope)
        add(session.ask(&EvolveModule::getEvolveInfo, heir->id)["expendGoods"]["suit"]);
    return ids;
}

void growTeam(Session& session) {
    chooseTeam(session);
    if (!evolveHeir(session)) {
        // Each improvement goes round the whole team before the next begins, so stars have first
        // call on the coins, then equipment, then training.
        for (const auto improve : {addStars, dress, train}) {
            for (const Ref<CardInfo>& card : members())
                improve(session, card);
        }
        feedTeam(session);
    }
    // Comes last, so that smelting and feeding have had their pick of the souls, and also runs
    // while he saves up.
    makeRoomInBag(session);
}

} // namespace client::sensible
