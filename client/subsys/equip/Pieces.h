#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/configs/datas/EquipConfigInfo.h"

// What the tables and the stores know of a piece of equipment ("6…") or its fragment ("7…").
namespace client::equip {

// The table's row of a piece; for a fragment, that of the piece that it makes. An empty record without one.
Ref<EquipConfigInfo> rowOf(std::string_view id);
int heldOf(std::string_view id);
std::vector<std::string> battlesOf(std::string_view id); // The battles of the dark land where it can be won.

struct Ingredient {
    std::string id;
    int count;
};
// The pieces or fragments that a piece is made of. Empty for fragments, and for what can't be composed.
std::vector<Ingredient> recipeOf(std::string_view id);
bool canCompose(std::string_view id); // There is a recipe, and the player has all its ingredients.

} // namespace client::equip
