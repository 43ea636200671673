#pragma once

#include <vector>

#include "client/utils/data/TeamInfo.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// The team that the player fights with, and quick changes to it.
class FormationManager final : public engine::EventDispatcher {
public:
    // Raised when a change has been saved, or taken back because the server refused it.
    static constexpr std::string_view TEAM_CHANGE = "TEAM_CHANGE";
    static constexpr int friendPos = 5; // Kept free for a friend's card.

    static FormationManager& instance();

    Ref<TeamInfo> GetCurrentTeamInfo() const; // Null before the login.
    const std::vector<Ref<TeamInfo>>& teams() const;

    // Without a slot: puts the card into the first free one, or takes it out of the team, and saves; false
    // when no slot is free. With a slot: changes the team for the next `Save`, and returns false.
    static constexpr int kFreeSlot = -1;
    bool AddCard(const Ref<CardInfo>& card, int slot = kFreeSlot);
    void RemoveCard(int slot);
    void SetMaster(const Ref<CardInfo>& card); // The captain; one of the team.
    void ChangeCard(int slot, int otherSlot);  // Saved with the next `Save`.
    void Save();                               // Sends nothing when nothing has changed.

private:
    TeamInfo& change(); // Notes the old team before the first change, and returns the team to be changed.

    bool m_isChanged = false;
    TeamInfo::Slots m_savedSlots; // The team before the change.
    Ref<CardInfo> m_savedMaster;
};

} // namespace client
