/*
 * Builds one side of a battle from the server's description. FromServerObj() lets FightTeamInfo
 * turn the members into card records, then wraps each filled slot in a FightCard; slot numbers
 * stay the same throughout, and empty slots stay null.
 */
#include "client/subsys/fight/Team.h"

#include "client/managers/CardInfoManager.h"

namespace client::fight {

namespace {

constexpr int kEquipment = 7;
constexpr int kEquipmentColor = 8;
constexpr std::size_t kShortForm = 9;

// The short form of a card has the two armies in the place of the equipment. It is recognised by its length,
// not by the army, which is 0 for a fallen card.
Value longForm(const Value& card) {
    // Works on a copy, so the caller's data keeps its form. In a card of 9 items, the armies at 7
    // and 8 move to 9 and 10, and an empty text and -1 take their places.
    Value result = card.deepCopy();
    if (card.size() != kShortForm || !card[kEquipment].isNumber())
        return result;
    result.append(card[kEquipment]);
    result.append(card[kEquipmentColor]);
    result.set(kEquipment, "");
    result.set(kEquipmentColor, -1);
    return result;
}

} // namespace

FightTeamInfo::FightTeamInfo(const Value& team, CardCache cache) : m_usercache(cache) {
    format(team);
}

void FightTeamInfo::format(const Value& team) {
    // Everything is reset first, so that formatting again leaves nothing of the former team.
    p_mebers = {};
    p_master = nullptr;
    p_numMeber = 0;
    for (int slot = 0; slot < kSlots; ++slot) {
        const Value& member = team["members"][slot];
        if (!member.isTrue() || (member.isList() && member.isEmpty()))
            continue;
        const Value card = longForm(member);
        p_mebers[slot] = m_usercache == CardCache::Use ? CardInfoManager::CreateCardInfo(card)
                                                       : CardInfoManager::CreateCardInfoWithOutCache(card);
        ++p_numMeber;
        // Stays null when no member has the captain's id.
        if (p_mebers[slot]->id == team["master"].toText())
            p_master = p_mebers[slot];
    }
}

void Team::FromServerObj(const Value& team, CardCache cache) {
    m_teamInfo = make<FightTeamInfo>(team, cache);
    isnpc = team["npc"].toInt();
    for (int slot = 0; slot < kSlots; ++slot) {
        const Ref<CardInfo>& member = m_teamInfo->mebers()[slot];
        cards[slot] = member ? make<FightCard>(member, team["drop"]) : nullptr;
    }
}

void Team::UpdateTeamArmy(const Team& other) {
    for (int slot = 0; slot < kSlots; ++slot) {
        if (cards[slot] && other.cards[slot])
            cards[slot]->SetFightArmy(other.cards[slot]->fight_army, other.cards[slot]->fight_max_army);
    }
}

FightCard* Team::findCard(int slot) const {
    // The range is checked before the array is indexed, so -1 or kSlots gives null.
    return slot >= 0 && slot < kSlots ? cards[slot].get() : nullptr;
}

} // namespace client::fight
