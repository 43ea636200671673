#include "server/Tutorial.h"

#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/Team.h"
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

// Null for what is no step of the road.
Value rowOf(World& world, std::string_view step) {
    const std::span<const Value> road = rulesOf(world)["road"].items();
    const auto row = std::ranges::find_if(road, [&](const Value& row) { return row["step"] == step; });
    return row == road.end() ? Value() : *row;
}

bool isKnown(World& world, std::string_view step) {
    return std::ranges::count(rulesOf(world)["asides"].items(), step) > 0 || !rowOf(world, step).isNull();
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
    if (which == "captain" && !player.cards().isEmpty())
        return {cardOfSource(player, player.team()["master"].toText())};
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

// The goods of `least` that the player has less of.
Value lackOf(Player& player, const Value& least) {
    Value missing = Value::object();
    for (const auto& [kind, amounts] : least.entries()) {
        for (const auto& [id, amount] : amounts.entries()) {
            const std::int64_t held = kind == "user" ? player.amount(id) : player.store(kind)[id].toInt64();
            if (held < amount.toInt64())
                addGoods(missing, goodsOf(kind, id, amount.toInt64() - held));
        }
    }
    return missing;
}

// What the player lacks for the next step.
Value lack(World& world, Player& player) {
    const Value row = nextOnRoad(world, player);
    Value least = Value::object();
    addGoods(least, row["needs"]);
    if (row.has("star")) {
        for (const OwnedCard& card : cardsToStar(world, player, row["star"].text()))
            addGoods(least, costOfNextStar(world.tables, card));
    }
    return lackOf(player, least);
}

// Whether the step's deed was done, but the client never reported it: it could not be done a second time.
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

// Removes a run that was left open in the prologue: nothing leads back there, so it would count for ever.
void leavePrologue(World& world, Player& player) {
    if (Value runs = dungeon::Campaign(world, player).runs(); runs.has(kPrologue))
        runs.remove(kPrologue);
}

void skip(World& world, Player& player) {
    player.data("tutorial").set("isOn", false);
    leavePrologue(world, player);
}

// The first win in the dark land brings pieces that the next lesson has him wear.
void winInTheDark(World& world, Player& player, std::string_view battle) {
    constexpr int kMostDeaths = 5;
    Value dark = player.data("dark");
    if (dark["best"].has(battle))
        return;
    Value best = dark["best"].isObject() ? dark["best"] : Value::object();
    best.set(battle, kMostDeaths);
    dark.set("best", best);
    giveKnown(world, player, world.sharedRules("darkland")["battles"][battle]["firstWin"]);
}

// Also for a step that the player was let off: the next lessons may need its results.
void complete(World& world, Player& player, std::string_view step) {
    player.steps().set(step, kComplete);
    const Value row = rowOf(world, step);
    if (row.has("clears"))
        dungeon::Campaign(world, player).clear(row["clears"].text());
    if (row["clears"] == kPrologue)
        leavePrologue(world, player);
    if (row.has("wins"))
        winInTheDark(world, player, row["wins"].text());
}

// A lesson leaves the player nothing else to do, so he must have what it costs. If he has spent that, he gets
// it once more; the next time the step is skipped, or each login would bring new goods.
void provideAgain(World& world, Player& player) {
    Value refills = player.data("lessonRefills");
    for (Value goods = lack(world, player); !goods.isEmpty(); goods = lack(world, player)) {
        const Value row = nextOnRoad(world, player);
        if (!refills.has(row["step"].text())) {
            refills.set(row["step"].text(), true);
            giveKnown(world, player, goods);
            return;
        }
        complete(world, player, row["step"].text());
    }
}

// No lesson can be followed without a captain, and most don't let the player open the formation.
void needCaptain(Player& player) {
    const Value cards = player.cards();
    if (!player.team()["master"].isTrue() && !cards.isEmpty())
        standAlone(player, cards.entries().keys().front());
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
    player.steps().set(kSecondStar, kComplete); // Else clients refuse to repeat a cleared journey.
}

void resume(World& world, Player& player) {
    if (isGuided(player) && !world.settings.hasTutorial)
        skip(world, player);
    if (!isGuided(player))
        return;
    needCaptain(player);
    if (const Value row = nextOnRoad(world, player); wasDoneUntold(world, player, row))
        player.steps().set(row["step"].text(), kComplete);
    for (const Value& row : rulesOf(world)["road"].items()) { // An earlier version let off without results.
        if (isComplete(player, row["step"].text()))
            complete(world, player, row["step"].text());
    }
    // Clients start the fragment lesson only while another lesson is open.
    if (rulesOf(world)["teachesFragments"].isTrue() && isAt(world, player, "vip") &&
        !player.steps().has(kLostFight)) {
        player.steps().set(kLostFight, kOpen);
        player.steps().remove(kSecondStar);
    }
    provideAgain(world, player);
}

Value record(World& world, Player& player, std::string_view step, const Value& state) {
    if (!isGuided(player) || !isKnown(world, step) || state.toText() != kComplete)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    const Value before = nextOnRoad(world, player);
    complete(world, player, step);
    if (before.isSame(nextOnRoad(world, player)))
        return Value::object();
    Value given = giveKnown(world, player, lack(world, player)).copy();
    if (given.has("user"))
        given.remove("user");
    return given;
}

double monsterBoost(World& world, Player& player, std::string_view copy) {
    const Value& defeat = rulesOf(world)["defeat"];
    return defeat["copy"] == copy && isAt(world, player, kLostFight) ? defeat["boost"].toReal() : 0;
}

} // namespace server::tutorial
