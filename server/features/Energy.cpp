#include "server/features/Energy.h"

#include <algorithm>

#include "server/Goods.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::int64_t kSecondsAPoint = 240;
constexpr std::int64_t kIsFull = 0; // In place of a time: nothing to wait for.

void recover(Player& player, Call& call) {
    Value clock = player.data("energy");
    const std::int64_t now = call.world.now();
    const std::int64_t missing = call.world.levelRow(player)["engry"].toInt() - player.amount("energy");
    const std::int64_t since = clock["since"].toInt64();
    if (missing <= 0) {
        clock.set("since", kIsFull);
    } else if (since == kIsFull) {
        clock.set("since", now);
    } else if (const std::int64_t points = std::min((now - since) / kSecondsAPoint, missing); points > 0) {
        player.add("energy", points);
        clock.set("since", points == missing ? kIsFull : since + points * kSecondsAPoint);
        player.set("eaddtime", kSecondsAPoint - (now - since) % kSecondsAPoint);
    }
}

void tellNextPoint(Player& player, Call& call) {
    const std::int64_t since = player.data("energy")["since"].toInt64();
    player.set("eaddtime", since == kIsFull ? kSecondsAPoint : kSecondsAPoint - (call.world.now() - since));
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
    for (int i = 0; i < count; ++i)
        buyEnergy(player, call);
    return done();
}

} // namespace

void buyEnergy(Player& player, Call& call) {
    World& world = call.world;
    const std::int64_t ordinal = player.amount("energyBuyNums") + 1;
    const Value offer = world.tables["uv"]["ENERGY_PRICE"][std::to_string(ordinal)];
    if (offer.isNull() || ordinal > world.vipRow(player)["energy_count"].toInt())
        throw Refusal(Codes::ERR_OUT_OF_BUY_ENERGY);
    pay(player, "paygold", offer["price"].toInt());
    player.add("energy", world.sharedRules("energy")["aPurchase"].toInt());
    player.set("energyBuyNums", ordinal);
    player.data("energy").set("boughtOn", world.today());
    call.did(Deeds::kEnergyBought);
}

void addEnergy(Commands& commands) {
    commands.add("SS_BUYENERGY", sell);
    commands.beforeBatch(forgetOldPurchases);
    commands.beforeBatch(recover);
    commands.atLogin(tellNextPoint);
}

} // namespace server
