/*
 * Edits the battle team in place and lets the server confirm it. Each edit goes through `change`,
 * which keeps a copy of slots and captain before the first one; `Save` sends the result, and its
 * reply either settles the captain or brings the copy back. `TEAM_CHANGE` is raised in both cases.
 * The teams themselves belong to `TeamInfoManager`.
 */
#include "client/managers/FormationManager.h"

#include <algorithm>

#include "client/managers/TeamInfoManager.h"
#include "client/module/TeamModule.h"
#include "client/net/Codes.h"
#include "engine/base/Run.h"

namespace client {

FormationManager& FormationManager::instance() {
    return engine::service<FormationManager>();
}

const std::vector<Ref<TeamInfo>>& FormationManager::teams() const {
    return TeamInfoManager::instance().teams();
}

Ref<TeamInfo> FormationManager::GetCurrentTeamInfo() const {
    return TeamInfoManager::instance().battleTeam();
}

// With a given slot the card is only placed, and the caller must call `Save`. With `kFreeSlot` it
// works as a switch: a card already in the team is taken out, another goes to the first free slot.
// True means that `Save` has been called.
bool FormationManager::AddCard(const Ref<CardInfo>& card, int slot) {
    if (slot != kFreeSlot) {
        change().mebers().at(slot) = card;
        return false;
    }
    TeamInfo::Slots& slots = GetCurrentTeamInfo()->mebers();
    auto own = std::ranges::find(slots, card);
    if (own != slots.end()) {
        RemoveCard(static_cast<int>(own - slots.begin()));
        return true;
    }
    for (int free = 0; free < TeamInfo::kSlots; ++free) {
        if (slots[free] || free == friendPos || free == TeamInfo::kUnusedSlot)
            continue;
        change().mebers()[free] = card;
        Save();
        return true;
    }
    return false;
}

void FormationManager::RemoveCard(int slot) {
    TeamInfo& team = change();
    const Ref<CardInfo> card = std::exchange(team.mebers().at(slot), nullptr);
    if (card && team.checkIsCaptain(*card))
        team.setMaster(nullptr); // The first of the others leads.
    Save();
}

void FormationManager::SetMaster(const Ref<CardInfo>& card) {
    change().setMaster(card);
    Save();
}

// Nothing is sent until `Save` is called.
void FormationManager::ChangeCard(int slot, int otherSlot) {
    change().ChangeCard(slot, otherSlot);
}

void FormationManager::Save() {
    if (!m_isChanged)
        return;
    Ref<TeamInfo> team = GetCurrentTeamInfo();
    // An empty slot is sent as null, so that the position of each card in the list stays its slot.
    Value ids = Value::list();
    for (const Ref<CardInfo>& card : team->mebers())
        ids.append(card ? Value(card->id) : Value());
    Ref<CardInfo> captain = team->master();
    TeamModule::instance().SaveTeam(ids, captain ? Value(captain->id) : Value(), "",
                                    [this, team, captain](const Value& reply) {
                                        m_isChanged = false;
                                        if (isDone(reply)) {
                                            team->setMaster(captain);
                                        } else {
                                            TeamInfo::tellNotSaved(reply["r"]);
                                            team->mebers() = m_savedSlots;
                                            team->setMaster(m_savedMaster);
                                        }
                                        raise(TEAM_CHANGE);
                                    });
}

TeamInfo& FormationManager::change() {
    TeamInfo& team = *GetCurrentTeamInfo();
    // Only the first edit takes the copy; later ones would overwrite it with a team the server has
    // not confirmed.
    if (!std::exchange(m_isChanged, true)) {
        m_savedSlots = team.mebers();
        const Ref<CardInfo> master = team.master();
        // `master` may name a card that merely leads for want of a captain. Null is kept then, so
        // that restoring does not make it one.
        m_savedMaster = master && team.checkIsCaptain(*master) ? master : nullptr;
    }
    return team;
}

} // namespace client
