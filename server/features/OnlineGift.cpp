/*
 * Gives a row of gifts, each after a wait of its own length. Two fields in the player's data carry
 * it all: `step`, the number of gifts claimed, and `due`, the moment when the next one may be
 * claimed. Login starts the first wait, and each claim starts the one after it.
 */
#include <algorithm>

#include "server/Commands.h"
#include "server/Goods.h"
#include "server/World.h"

namespace server {

namespace {

// The gifts come one after the other, and the last one again and again.
Value currentGift(World& world, Player& player) {
    // With four gifts, steps 0 to 3 pick them in turn, and step 9 still picks the fourth.
    const Value gifts = world.rules("onlinegifts");
    return gifts[std::min<std::int64_t>(player.data("online")["step"].toInt64(),
                                        std::ssize(gifts.items()) - 1)];
}

void startWaiting(World& world, Player& player) {
    player.data("online").set("due", world.steadyNow() + currentGift(world, player)["seconds"].toInt64());
}

Value nextGift(World& world, Player& player) {
    const std::int64_t left = player.data("online")["due"].toInt64() - world.steadyNow();
    return Value::object(
        {{"laveTime", std::max<std::int64_t>(left, 0)}, {"reward", currentGift(world, player)["goods"]}});
}

// A wait that has already begun is kept, so logging in again doesn't restart it.
void announce(Player& player, Call& call) {
    if (!player.data("online").has("due"))
        startWaiting(call.world, player);
    call.push("NO_ONLINE", nextGift(call.world, player));
}

Value claim(Player& player, Call& call) {
    Value waiting = player.data("online");
    // An early claim is answered with the time left, so that the client can correct its countdown.
    if (waiting["due"].toInt64() > call.world.steadyNow())
        return Value::object({{"r", Codes::ERR_TASK_NOT_FINISH}, {"info", nextGift(call.world, player)}});
    const Value reward = give(call.world, player, currentGift(call.world, player)["goods"]);
    // The step moves after the gift is given and before the next wait starts, since both look up
    // the gift by it.
    waiting.set("step", waiting["step"].toInt64() + 1);
    startWaiting(call.world, player);
    return done({{"reward", reward}, {"info", nextGift(call.world, player)}});
}

} // namespace

void addOnlineGift(Commands& commands) {
    commands.atLogin(announce);
    commands.add("ACTIVATE_ONLINE", claim);
}

} // namespace server
