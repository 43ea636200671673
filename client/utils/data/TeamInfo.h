#pragma once

#include <array>
#include <functional>

#include "client/utils/data/CardInfo.h"

namespace client {

// Six card slots and a captain. Slot 1 is never used.
class TeamInfo : public engine::RefCounted {
public:
    static constexpr int kSlots = 6;
    static constexpr int kUnusedSlot = 1;
    using Slots = std::array<Ref<CardInfo>, kSlots>;
    using Done = std::function<void(const Value& reply)>;

    TeamInfo() = default;
    // {"master": the captain's source id, "members": card arrays, empty values between}.
    explicit TeamInfo(const Value& team) { TeamInfo::format(team); }

    virtual void format(const Value& team);

    Slots& mebers() { return p_mebers; } // Writing into it changes the team.
    const Slots& mebers() const { return p_mebers; }
    int numMeber() const { return p_numMeber; } // Filled slots when the team was built.

    // The captain, else the first card; null in an empty team.
    Ref<CardInfo> master() const;
    void setMaster(Ref<CardInfo> captain) { p_master = std::move(captain); }

    bool checkInTeam(const CardInfo& card) const;
    bool checkIsCaptain(const CardInfo& card) const;
    // Whether one more star on that card costs more leadership than the player has.
    bool checkIsLeaderOverByStarup(const CardInfo& card) const;

    // Takes the card out of the battle team and tells the server. `done` hears the reply in any case.
    static void removeFromTeamById(const CardInfo& card, Done done = {});
    static void tellNotSaved(const Value& code);

    void ChangeCard(int slot, int otherSlot) { std::swap(p_mebers.at(slot), p_mebers.at(otherSlot)); }
    void freshMembers(Slots members) { p_mebers = std::move(members); }

protected:
    Slots p_mebers;
    Ref<CardInfo> p_master;
    int p_numMeber = 0;
};

} // namespace client
