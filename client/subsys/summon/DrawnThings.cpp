/*
 * Flattens a reply's goods object into one list for display, and grades things by colour.
 * drawnThings goes through the sections in a fixed order, with addSection turning each key and
 * count into an entry, and uses gradeOf to sort the first section.
 */
#include "client/subsys/summon/DrawnThings.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/GoodsHelper.h"

namespace client::summon {

using namespace GoodsTypeEnum;

namespace {

void addSection(std::vector<GoodsItemData>& things, std::string_view section, const Value& counts) {
    for (const auto& [key, count] : counts.entries()) {
        GoodsItemData& thing = things.emplace_back();
        thing.imageId = GoodsHelper::getGoodsIcon(section, key);
        thing.name = GoodsHelper::getGoodsName(section, key);
        thing.count = count.toInt();
    }
}

} // namespace

std::vector<GoodsItemData> drawnThings(const Value& goods) {
    std::vector<GoodsItemData> things;
    addSection(things, ITEM, goods[ITEM]);
    // Sorting happens while the list holds the first section alone, so the later ones keep their
    // places. It is stable: grades 2, 4, 2 become 4, 2, 2, with the two equal ones in their old
    // order.
    std::ranges::stable_sort(things, std::greater(),
                             [](const GoodsItemData& card) { return gradeOf(card.imageId); });
    for (std::string_view section : {USER, SUIT, OTHER, UNIONS, FRAG})
        addSection(things, section, goods[section]);
    // This section is a list of whole entries, not a map from key to count.
    for (const Value& entry : goods[RANDOM].items())
        things.emplace_back(entry);
    addSection(things, EQUIP, EquipInfoManager::getSouceIdObjectByIdObject(goods[EQUIP]));
    addSection(things, EQUIP_FRAG, goods[EQUIP_FRAG]);
    return things;
}

int gradeOf(const std::string& id) {
    // Cards are looked up first, so an id known to both tables gets the card's colour.
    if (const Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(id))
        return card->color;
    const Ref<EquipConfigInfo> equipment = EquipConfigManager::instance().getEquipConfig(id);
    return equipment ? equipment->color : 0;
}

bool isEquipment(std::string_view id) {
    return EquipInfoManager::IsEquip(id) || EquipInfoManager::IsEquipFrag(id);
}

} // namespace client::summon
