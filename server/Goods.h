#pragma once

#include "server/Basics.h"
#include "server/Player.h"
#include "server/World.h"

namespace server {

// Goods objects say what a command gives or costs, by kind:
//     {"user": {"gamepoint": 500}, "item": {"13000009": 1}, "other": {"dice": 2}}
// The client counts them by the same rules, so that both keep the same stores.

// Returns what to tell the client: equipment gets the ids of its pieces.
Value give(World& world, Player& player, const Value& goods);

// Refuses, before anything has changed, when the player has less.
void take(Player& player, const Value& goods);

// The text by which both sides see whether a store is the same.
std::string digestOf(const Value& store);

} // namespace server
