#pragma once

#include <cstdint>
#include <string>

#include "server/World.h"
#include "server/battle/Lineups.h"
#include "server/battle/Side.h"

namespace server::battle {

inline constexpr int kMostRounds = 10;

struct Terms {
    std::string land = "bat01"; // The picture behind it.
    // Normally the greater share of health wins after the last round. A boss wins if it still stands.
    bool mustDefeatAll = false;
};

struct Outcome {
    bool isWon = false;      // By the lower side.
    Side lower = {};         // As they leave the field…
    Side upper = {};         // …and may go into the next fight.
    int deaths = 0;          // Of the lower side, in this fight.
    std::int64_t damage = 0; // What the lower side has done.
    int rounds = 0;
    Value record = {};         // What clients play.
    std::string recordId = {}; // For "BA_GET".
};

// Every fight of every feature. The player's side is the lower one.
//
//     Side team = sideOf(call.world, player);
//     team.setHealthShares(run["health"]);
//     const Outcome outcome = fight(call.world, team, sideOfRound(call.world, "60002_1"));
//     run.set("health", outcome.lower.healthShares());
//     return done({{"recid", outcome.recordId}});
Outcome fight(World& world, const Side& lower, const Side& upper, const Terms& terms = {});

// The same without keeping a record: for fights that nobody watches. The same seed, the same battle.
Outcome resolve(World& world, const Side& lower, const Side& upper, std::uint64_t seed,
                const Terms& terms = {});

// A record with its sides exchanged, for whoever stood on the upper one.
Value turnedRound(const Value& record);

} // namespace server::battle
