#pragma once

#include "server/Commands.h"

#include <string>
#include <string_view>

namespace server::tutorial {

// The server's side of the tutorial; its rules are content/rules/tutorial.json. A mask leaves the player one
// control, so whatever that control costs must be there.

bool isGuided(const Player& player);
bool isAt(World& world, Player& player, std::string_view step); // Guided, and this step is the next to do.

void enrol(World& world, Player& player); // A new character.
// At a login: ends the tutorial for good when the server has none, and records what was done but never told.
void resume(World& world, Player& player);
// Notes a step, and provides for the next one. Returns the goods that this took, without figures.
Value record(World& world, Player& player, std::string_view step, const Value& state);

// By how much the monsters of a journey are stronger, so that the fight which is to be lost is lost.
double monsterBoost(World& world, Player& player, std::string_view copy);

} // namespace server::tutorial
