/*
 * Answers questions about a piece or a fragment from the tables and the player's stores. Callers
 * pass either kind of ID, and its kind decides which table or store is asked. canCompose() joins
 * two of the answers, comparing what recipeOf() asks for with what heldOf() finds.
 */
#include "client/subsys/equip/Pieces.h"

#include <algorithm>

#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"

namespace client::equip {

namespace {

Ref<EquipFragConfigInfo> findFragment(std::string_view id) {
    return EquipFragConfigManager::instance().getFragInfo(std::string(id));
}

} // namespace

Ref<EquipConfigInfo> rowOf(std::string_view id) {
    // A fragment's ID is first turned into that of its piece, so callers get the piece's type and
    // colour for both.
    const std::string piece =
        EquipInfoManager::IsEquipFrag(id) ? EquipInfoManager::GetEquipSourceIDByFragID(id) : std::string(id);
    const Ref<EquipConfigInfo> row = EquipConfigManager::instance().getEquipConfig(piece);
    // Callers read fields of the result without a null test, so an unknown ID must still give a
    // record.
    return row ? row : make<EquipConfigInfo>(Value::object());
}

int heldOf(std::string_view id) {
    return EquipInfoManager::IsEquip(id) ? EquipInfoManager::instance().getSourceIdNumFromSouceId(id)
                                         : EquipFragInfoManager::instance().getItem(id);
}

std::vector<std::string> battlesOf(std::string_view id) {
    if (EquipInfoManager::IsEquip(id))
        return rowOf(id)->path;
    const Ref<EquipFragConfigInfo> fragment = findFragment(id);
    return fragment ? fragment->path : std::vector<std::string>();
}

std::vector<Ingredient> recipeOf(std::string_view id) {
    std::vector<Ingredient> recipe;
    if (!EquipInfoManager::IsEquip(id))
        return recipe;
    const Ref<EquipConfigInfo> row = rowOf(id);
    for (const auto& [part, count] : row->childEquip.entries())
        recipe.push_back({part, count.toInt()});
    // Fragments count only when the row names no child pieces. A piece with two kinds of children
    // gets two entries; one without gets a single entry with needNums of its fragment.
    if (const Ref<EquipFragConfigInfo> fragment = findFragment(id); fragment && recipe.empty())
        recipe.push_back({fragment->sourceID, fragment->needNums});
    return recipe;
}

bool canCompose(std::string_view id) {
    const std::vector<Ingredient> recipe = recipeOf(id);
    // all_of is true for an empty list, so without the first test things that have no recipe would
    // count as composable.
    return !recipe.empty() &&
           std::ranges::all_of(recipe, [](const Ingredient& part) { return heldOf(part.id) >= part.count; });
}

} // namespace client::equip
