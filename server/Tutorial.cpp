#include "server/Tutorial.h"

#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/World.h"
#include "server/dungeon/Campaign.h"

#include <algorithm>
#include <vector>

namespace server::tutorial {

namespace {

constexpr std::string_view kOpen = "1";
constexpr std::string_view kComplete = "-1";
constexpr std::string_view kPrologue = "10000";
constexpr std::string_view kLostFight = "fragOperation1";
constexpr std::string_view kSweep = "fragOperation2";
constexpr std::string_view kSecondStar = "fragOperation3";

const Value& rulesOf(World& world) {
    return world.sharedRules("tutorial");
}

bool isComplete(Player& player, std::string_view step) {
    return player.steps()[step].toText() == kComplete;
}

// The row after the last one that is complete; null at the end. The fragment lesson counts once it has begun.
Value nextOnRoad(World& world, Player& player) {
    Value next;
    for (const Value& row : rulesOf(world)["road"].items()) {
        if (row["isOptional"].isTrue() && !player.steps().has(kLostFight))
            continue;
        if (isComplete(player, row["step"].text()))
            next = nullptr;
        else if (next.isNull())
            next = row;
    }
    return next;
}

std::vector<OwnedCard> cardsToStar(World& world, Player& player, std::string_view which) {
    if (which == "captain")
        return {cardOf(player, player.team()["master"].toText())};
    std::vector<OwnedCard> best;
    int bestColor = 0;
    const Value cards = player.cards();
    for (const auto& [source, array] : cards.entries()) {
        const int color = world.tables["ci"][source]["color"].toInt();
        if (color > bestColor)
            best.clear();
        if (color >= bestColor)
            best.emplace_back(array);
        bestColor = std::max(bestColor, color);
    }
    return best;
}

// Fills up what the player has less of.
Value topUp(World& world, Player& player, const Value& least) {
    Value missing = Value::object();
    for (const auto& [kind, amounts] : least.entries()) {
        for (const auto& [id, amount] : amounts.entries()) {
            const std::int64_t held = kind == "user" ? player.amount(id) : player.store(kind)[id].toInt64();
            if (held < amount.toInt64())
                addGoods(missing, goodsOf(kind, id, amount.toInt64() - held));
        }
    }
    Value given = give(world, player, missing).copy();
    if (given.has("user"))
        given.remove("user");
    return given;
}

Value provide(World& world, Player& player) {
    const Value row = nextOnRoad(world, player);
    Value least = Value::object();
    addGoods(least, row["needs"]);
    if (row.has("star")) {
        for (const OwnedCard& card : cardsToStar(world, player, row["star"].text()))
            addGoods(least, costOfNextStar(world.tables, card));
    }
    return topUp(world, player, least);
}

// These steps are reported after their deed, and could not be done a second time.
bool wasDoneUntold(World& world, Player& player, const Value& row) {
    const dungeon::Campaign campaign(world, player);
    if (row.has("clears"))
        return campaign.isCleared(row["clears"].text());
    if (row["step"] == kSweep)
        return !campaign.sweeps().isEmpty();
    if (row["step"] != "useEquip")
        return false;
    const Value cards = player.cards();
    for (const auto& [source, array] : cards.entries()) {
        if (OwnedCard(array).stage() > 0)
            return true;
    }
    return false;
}

// Only its lesson leads into the prologue: a run left open there would count against the limit for good.
void skip(World& world, Player& player) {
    player.data("tutorial").set("isOn", false);
    if (Value runs = dungeon::Campaign(world, player).runs(); runs.has(kPrologue))
        runs.remove(kPrologue);
}

} // namespace

bool isGuided(const Player& player) {
    return Player(player).data("tutorial")["isOn"].isTrue();
}

bool isAt(World& world, Player& player, std::string_view step) {
    return isGuided(player) && nextOnRoad(world, player)["step"] == step;
}

void enrol(World& world, Player& player) {
    if (!world.settings.hasTutorial)
        return;
    player.data("tutorial").set("isOn", true);
    player.steps().set(kSecondStar, kComplete); // Until then clients refuse to repeat a cleared journey.
}

void resume(World& world, Player& player) {
    if (isGuided(player) && !world.settings.hasTutorial)
        skip(world, player);
    if (!isGuided(player))
        return;
    if (const Value row = nextOnRoad(world, player); wasDoneUntold(world, player, row))
        player.steps().set(row["step"].text(), kComplete);
    // Clients teach it only while another lesson is open.
    if (rulesOf(world)["teachesFragments"].isTrue() && isAt(world, player, "vip") &&
        !player.steps().has(kLostFight)) {
        player.steps().set(kLostFight, kOpen);
        player.steps().remove(kSecondStar);
    }
    provide(world, player);
}

Value record(World& world, Player& player, std::string_view step, const Value& state) {
    if (!isGuided(player) || step.empty() || state.toText() != kComplete)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    const Value before = nextOnRoad(world, player);
    player.steps().set(step, kComplete);
    return before.isSame(nextOnRoad(world, player)) ? Value::object() : provide(world, player);
}

double monsterBoost(World& world, Player& player, std::string_view copy) {
    const Value& defeat = rulesOf(world)["defeat"];
    return defeat["copy"] == copy && isAt(world, player, kLostFight) ? defeat["boost"].toReal() : 0;
}

} // namespace server::tutorial
