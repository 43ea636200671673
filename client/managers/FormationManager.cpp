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

bool FormationManager::AddCard(const Ref<CardInfo>& card) {
    TeamInfo::Slots& slots = GetCurrentTeamInfo()->mebers();
    auto own = std::ranges::find(slots, card);
    if (own != slots.end()) {
        RemoveCard(static_cast<int>(own - slots.begin()));
        return true;
    }
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot) {
        if (slots[slot] || slot == friendPos || slot == TeamInfo::kUnusedSlot)
            continue;
        slots[slot] = card;
        m_isChanged = true;
        Save();
        return true;
    }
    return false;
}

void FormationManager::RemoveCard(int slot) {
    GetCurrentTeamInfo()->mebers().at(slot) = nullptr;
    m_isChanged = true;
    Save();
}

void FormationManager::ChangeCard(int slot, int otherSlot) {
    GetCurrentTeamInfo()->ChangeCard(slot, otherSlot);
    m_isChanged = true;
}

void FormationManager::Save() {
    if (!m_isChanged)
        return;
    Ref<TeamInfo> team = GetCurrentTeamInfo();
    Value ids = Value::list();
    for (const Ref<CardInfo>& card : team->mebers())
        ids.append(card ? Value(card->id) : Value());
    Ref<CardInfo> captain = team->master();
    TeamModule::instance().SaveTeam(ids, captain ? Value(captain->id) : Value(), "",
                                    [this](const Value& reply) {
                                        if (reply["r"] == Codes::DONE)
                                            m_isChanged = false;
                                    });
}

} // namespace client
