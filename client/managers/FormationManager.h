#pragma once

#include <vector>

#include "client/utils/data/TeamInfo.h"
#include "engine/base/Living.h"

namespace client {

// The team that the player fights with, and quick changes to it.
class FormationManager final : public engine::Living {
public:
    static constexpr int friendPos = 5; // Kept free for a friend's card.

    static FormationManager& instance();

    Ref<TeamInfo> GetCurrentTeamInfo() const; // Null before the login.
    const std::vector<Ref<TeamInfo>>& teams() const;

    // Puts the card into the first free slot, or takes it out when it is in the team, and saves. False when
    // there is no free slot.
    bool AddCard(const Ref<CardInfo>& card);
    void RemoveCard(int slot);
    void ChangeCard(int slot, int otherSlot); // Saved with the next `Save`.
    void Save();                              // Sends nothing when nothing has changed.

private:
    bool m_isChanged = false;
};

} // namespace client
