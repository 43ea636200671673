#pragma once

#include <string>
#include <vector>

#include "client/subsys/formation/TeamStageTable.h"
#include "client/utils/data/TeamInfo.h"
#include "engine/display/Touch.h"

namespace client::formation {

// The team while it is edited: five tables whose cards change places by dragging. Add it at (0, 0).
class TeamStage final : public engine::Container {
public:
    TeamStage(); // Begins with the stored battle team.

    // The captain on the first table, the others after him in their order.
    void setMembers(Ref<CardInfo> captain, const std::vector<Ref<CardInfo>>& soldiers);
    TeamStageTable* checkCollide(engine::Point point) const; // Null where there is none.

    int getTotalStr() const;
    int getTotalLeader() const;
    Value getMemberIds() const;       // Six texts, as the server takes them.
    std::string getCaptainId() const; // Empty without one.
    bool differsFromStored() const;
    void syncManager() const; // Makes this the stored battle team.

private:
    void updateDisplay();
    void onTouch(TeamStageTable& table, const engine::Touch& touch);
    void drop(TeamStageTable& from, const TeamStageTable* onto);

    TeamInfo::Slots m_slots;
    Ref<CardInfo> m_captain;
    std::vector<Ref<TeamStageTable>> m_tables;
    Ref<engine::Image> m_captainMark;
    Ref<CardView> m_dragged;
};

} // namespace client::formation
