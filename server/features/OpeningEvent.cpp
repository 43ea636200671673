#include <algorithm>

#include "server/Commands.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kDays = 7; // From the day on which the adventurer came.

Value enter(Player& player, Call& call) {
    const std::int64_t left = startOfDay(dayOf(player.created()) + kDays) - call.world.now();
    return done({{"ret", Value::object({{"time", std::max<std::int64_t>(0, left)}})}});
}

} // namespace

void addOpeningEvent(Commands& commands) {
    commands.add("GS_ENTER", {0, "open"}, enter);
}

} // namespace server
