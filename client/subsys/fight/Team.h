#pragma once

#include <array>

#include "client/subsys/fight/FightCard.h"
#include "client/utils/data/TeamInfo.h"

namespace client::fight {

// Whether the cards of a team are the records that all screens share, or copies that nobody else sees.
enum class CardCache { Use, Bypass };

// A team as battles describe it: "master" is the captain's card id. Throws for a card that the table lacks.
class FightTeamInfo final : public TeamInfo {
public:
    explicit FightTeamInfo(const Value& team, CardCache cache = CardCache::Use);
    void format(const Value& team) override;

private:
    CardCache m_usercache;
};

// One side of a battle. Slots 0 to 2 are the front row, 3 to 5 the back row.
class Team final : public engine::RefCounted {
public:
    static constexpr int kSlots = TeamInfo::kSlots;
    using Cards = std::array<Ref<FightCard>, kSlots>;

    Team() = default;
    explicit Team(const Value& team, CardCache cache = CardCache::Use) { FromServerObj(team, cache); }

    void FromServerObj(const Value& team, CardCache cache);
    // Takes over the armies of `other`, for slots that are filled in both teams.
    void UpdateTeamArmy(const Team& other);

    FightCard* findCard(int slot) const; // Null for an empty slot, and for a number that is no slot.
    Ref<CardInfo> master() const { return m_teamInfo ? m_teamInfo->master() : nullptr; }

    Cards cards;
    int isnpc = 0;

private:
    Ref<FightTeamInfo> m_teamInfo;
};

} // namespace client::fight
