/*
 * Decides whether a card can put on another piece, by comparing the equipment wanted at its stage
 * with what it wears and what the player has or can make. A full card is answered first, without a
 * look at the configuration.
 */
#include "client/subsys/menuBtns/EquipCheck.h"

#include <algorithm>

#include "client/configs/EquipConfigManager.h"

namespace client::menuBtns {

namespace {

constexpr int kPlaces = 6;

// Any one of the three is enough: the piece itself, a compound or fragments.
bool isAtHand(const std::string& equipId) {
    const EquipConfigManager& equips = EquipConfigManager::instance();
    return equips.checkEquip(equipId) || equips.checkCompound(equipId) || equips.checkEquipFrag(equipId);
}

} // namespace

std::optional<bool> canWearMore(const CardInfo& card) {
    const auto& worn = card.equips.items();
    if (std::ranges::count_if(worn, &Value::isTrue) == kPlaces)
        return false;
    if (card.equipColor == 0)
        return std::nullopt;
    const Value wanted =
        EquipConfigManager::instance().getNianConfig(card.statusConfig->type, card.equipColor)->index;
    if (!wanted.isList())
        return std::nullopt;
    // Pieces already worn are passed over, and the search ends at the first other one at hand.
    return std::ranges::any_of(wanted.items(), [&](const Value& equipId) {
        return std::ranges::find(worn, equipId) == worn.end() && isAtHand(equipId.toText());
    });
}

} // namespace client::menuBtns
