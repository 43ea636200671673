/*
 * Shows the equipment slots of a card and notes whether one of them could be filled. The
 * configuration for the card's type and `equipColor` names an id for each slot; each id gets a
 * state from what the card wears and what `EquipConfigManager` finds at hand, and the slot's item
 * turns that into pictures. Items are kept between calls, so one list can show one card after
 * another.
 */
#include "client/subsys/selectCardPanel/EquipList.h"

#include <algorithm>

#include "client/configs/EquipConfigManager.h"
#include "client/subsys/selectCardPanel/Atlas.h"

namespace client::selectCardPanel {

namespace {

constexpr double kSlotStep = 45;

EquipItem::State stateOf(const CardInfo& card, const Value& equipId) {
    const auto worn = card.equips.items();
    // Worn is tested first, so a worn piece never counts as fillable, even if another is at hand.
    if (std::ranges::find(worn, equipId) != worn.end())
        return EquipItem::State::Worn;
    const EquipConfigManager& equips = EquipConfigManager::instance();
    const std::string id = equipId.toText();
    const bool isAtHand = equips.checkEquip(id) || equips.checkCompound(id) || equips.checkEquipFrag(id);
    return isAtHand ? EquipItem::State::Fillable : EquipItem::State::Empty;
}

} // namespace

EquipItem::EquipItem() : m_ground(add<engine::Image>({})), m_icon(add<engine::Image>({})) {}

void EquipItem::updateData(std::string_view equipId, int slot, State state) {
    const Ref<EquipConfigInfo> equip = EquipConfigManager::instance().getEquipConfig(equipId);
    // An id without a configuration gets the ground of color 0.
    m_ground->setTexture(kPicker["equip/color_" + std::to_string(equip ? equip->color : 0)]);
    m_icon->setVisible(state != State::Empty);
    // Slots count from 0 but pictures from 1: slot 0 wears "equip/type_1".
    m_icon->setTexture(kPicker[state == State::Worn ? "equip/type_" + std::to_string(slot + 1) : "add"]);
}

void EquipList::updateData(const CardInfo& card) {
    // Reset here because the loop only ever sets it; otherwise the last card's bubble would stay.
    m_isNeedBubble = false;
    const Value ids =
        EquipConfigManager::instance().getNianConfig(card.statusConfig->type, card.equipColor)->index;
    // Items are added but never removed. Six ids put them at x = 0 to 225; if four ids follow, the
    // loop hides the last two.
    while (m_slots.size() < ids.size())
        m_slots.push_back(add<EquipItem>({kSlotStep * static_cast<double>(m_slots.size()), 0}));
    for (std::size_t slot = 0; slot < m_slots.size(); ++slot) {
        m_slots[slot]->setVisible(slot < ids.size());
        if (slot >= ids.size())
            continue;
        const EquipItem::State state = stateOf(card, ids[slot]);
        m_isNeedBubble |= state == EquipItem::State::Fillable;
        m_slots[slot]->updateData(ids[slot].toText(), static_cast<int>(slot), state);
    }
}

} // namespace client::selectCardPanel
