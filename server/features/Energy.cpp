/*
 * Restores energy with time and sells more of it. The clock "since" marks the start of the current
 * wait; before each batch, recover turns the full intervals since then into points, and spending
 * energy starts a stopped clock. The time left is worked out from that same clock for the client.
 * Purchases are counted by day, and the count sets the price of the next one.
 */
#include "server/features/Energy.h"

#include <algorithm>

#include "server/Goods.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::int64_t kSecondsAPoint = 240;
constexpr std::int64_t kIsFull = 0; // In place of a time: nothing to wait for.

// Can be negative, as bought energy is added without regard to the maximum of the level.
std::int64_t missingEnergy(const World& world, Player& player) {
    return world.levelRow(player)["engry"].toInt() - player.amount("energy");
}

// Sent even when the figure is the same as last time: the client counts down by itself, and with the seconds
// that it has left it would add a point too many.
void tellClock(Player& player, Call& call) {
    noteNextEnergyPoint(player, call);
    call.push("U_CH", Value::object({{"eaddtime", player.figure("eaddtime")}}));
}

void startClock(Player& player, Call& call) {
    Value clock = player.data("energy");
    // A running clock is left alone, so spending again does not lose the time already waited.
    if (clock["since"].toInt64() != kIsFull || missingEnergy(call.world, player) <= 0)
        return;
    clock.set("since", call.world.steadyNow());
    tellClock(player, call);
}

void recover(Player& player, Call& call) {
    Value clock = player.data("energy");
    const std::int64_t since = clock["since"].toInt64();
    // A stopped clock is tried here too, since a new level may raise the maximum without any
    // energy being spent.
    if (since == kIsFull)
        return startClock(player, call);
    const std::int64_t missing = missingEnergy(call.world, player);
    // With the clock at 1000 and the time at 1500, 500 seconds make 2 points, unless fewer are
    // missing.
    const std::int64_t points = std::min((call.world.steadyNow() - since) / kSecondsAPoint, missing);
    if (points > 0) {
        player.add("energy", points);
        // Moves on by full intervals and not to the present: from 1000 to 1480, so the other 20
        // seconds count for the next point.
        clock.set("since", since + points * kSecondsAPoint);
        tellClock(player, call);
    }
    // Also stops the clock when nothing is missing or the player is above the maximum: points then
    // equals that zero or negative number.
    if (points == missing)
        clock.set("since", kIsFull);
}

void hearDeed(Player& player, Call& call, const Deed& deed) {
    if (deed.name == Deeds::kSpentEnergy)
        startClock(player, call);
}

void forgetOldPurchases(Player& player, Call& call) {
    Value energy = player.data("energy");
    if (energy.has("boughtOn") && energy["boughtOn"].toInt() != call.world.today()) {
        energy.remove("boughtOn");
        player.set("energyBuyNums", 0);
    }
}

Value sell(Player& player, Call& call) {
    const int count = call.params[0].toInt();
    if (count < 1)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // Bought one by one, because each purchase has its own price and its own check against the
    // limit.
    for (int i = 0; i < count; ++i)
        buyEnergy(player, call);
    return done();
}

} // namespace

void noteNextEnergyPoint(Player& player, Call& call) {
    const std::int64_t since = player.data("energy")["since"].toInt64();
    // After 500 seconds the current wait is 20 seconds old, which leaves 220. A stopped clock
    // tells a full interval.
    const std::int64_t waited = since == kIsFull ? 0 : (call.world.steadyNow() - since) % kSecondsAPoint;
    player.set("eaddtime", kSecondsAPoint - waited);
}

void buyEnergy(Player& player, Call& call) {
    World& world = call.world;
    // The number of this purchase within the day picks the price. Purchases end with the price
    // table or with the VIP limit, whichever comes first.
    const std::int64_t ordinal = player.amount("energyBuyNums") + 1;
    const Value offer = world.tables["uv"]["ENERGY_PRICE"][std::to_string(ordinal)];
    if (offer.isNull() || ordinal > world.vipRow(player)["energy_count"].toInt())
        throw Refusal(Codes::ERR_OUT_OF_BUY_ENERGY);
    pay(player, "paygold", offer["price"].toInt());
    player.add("energy", world.sharedRules("energy")["aPurchase"].toInt());
    player.set("energyBuyNums", ordinal);
    // Lets forgetOldPurchases reset the count before the first batch of another day.
    player.data("energy").set("boughtOn", world.today());
    call.did(Deeds::kEnergyBought);
}

void addEnergy(Commands& commands) {
    using namespace param;
    commands.add("SS_BUYENERGY", sell, {count});
    commands.beforeBatch(forgetOldPurchases);
    commands.beforeBatch(recover);
    commands.onDeed(hearDeed);
    commands.atLogin(noteNextEnergyPoint);
}

} // namespace server
