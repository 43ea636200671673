#include <algorithm>

#include "server/Commands.h"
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

} // namespace

void addEnergy(Commands& commands) {
    commands.beforeBatch(recover);
    commands.atLogin(tellNextPoint);
}

} // namespace server
