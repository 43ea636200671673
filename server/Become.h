#pragma once

#include "server/OwnedCard.h"
#include "server/World.h"

namespace server {

// Puts a player into any state at once, for tests and for trying things out. Every key may be left out:
//
//     {"level": 30, "vip": 3,
//      "user": {"gamepoint": 90000, "titlelv": 4},           figures are set,
//      "goods": {"other": {"dice": 5}},                      goods are added,
//      "cards": {"13000002": {"level": 40, "star": 2}},      cards are given and grown,
//      "team": ["13000002", "", "13000001"],                 by slot; missing cards are given, at the level
//      "captain": "13000001",                                else the first
//      "data": {"signin": {"claimed": 6}},                   keys of features' own states are set
//      "steps": {"vip": "-1"}}
//
// Throws at a key or card that it does not know.
void become(World& world, Player& player, const Value& state);

// {"level", "exp", "star", "breaks": [7, 3], "training": [str, int, com], "equipment": [ids], "stage"}
void grow(const Tables& tables, OwnedCard card, const Value& growth);

} // namespace server
