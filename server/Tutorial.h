#pragma once

#include "server/Commands.h"

#include <string>
#include <string_view>

namespace server::tutorial {

// The server's side of the tutorial; its rules are content/rules/tutorial.json. A lesson lets the player
// touch only one control, so he must have whatever using it costs.

bool isGuided(const Player& player);
bool isAt(World& world, Player& player, std::string_view step); // Guided, and this step is the next to do.

void enrol(World& world, Player& player); // A new character.
// At a login: ends the tutorial for good when the server has none, and records steps never reported.
void resume(World& world, Player& player);
// Records a step, and gives what the next one costs. Returns those goods, without figures such as coins.
Value record(World& world, Player& player, std::string_view step, const Value& state);

// How much stronger a journey's monsters are, so that the player loses the fight that he is meant to lose.
double monsterBoost(World& world, Player& player, std::string_view copy);

} // namespace server::tutorial
