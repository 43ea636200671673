#pragma once

#include "server/Player.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/activity/Roads.h"

namespace client::skyArena {

// Shows the arena to a strong player who has held this rank since yesterday, so that its reward waits.
inline PlayDriver::Result visitAtRank(PlayDriver& player, int rank) {
    constexpr int kVisitsAhead = 100;
    if (auto joined = activity::visit(player, activity::kStrong, "skyArena"); !joined)
        return joined;
    player.jump(server::kDay);
    player.onServer().data("arena").set("visits", kVisitsAhead); // So that nobody challenges him.
    Value ladder = player.server().world().shared(player.commands.back().server, "arena")["ladder"];
    const std::string id = player.onServer().id();
    ladder.remove(
        static_cast<int>(std::ranges::find(ladder.items(), id, &Value::text) - ladder.items().begin()));
    ladder.insert(rank - 1, id);
    auto opened = player.open("MAIN");
    opened = opened ? player.open("skyArena") : opened;
    player.pass(1);
    return opened;
}

} // namespace client::skyArena
