#pragma once

#include <functional>
#include <vector>

#include "client/subsys/formation/TeamListItem.h"
#include "client/subsys/selectCardPanel/CardPicker.h"

namespace client::formation {

// The heads of the captain and of up to four members; a tap on one opens the picker.
class TeamList final : public engine::Container {
public:
    using Cards = std::vector<Ref<CardInfo>>;

    TeamList();

    void updateData(); // From the stored battle team.
    const Ref<CardInfo>& captainData() const { return m_captain; }
    const Cards& soldierDatas() const { return m_soldiers; } // Without gaps.

    std::function<void(const Ref<CardInfo>& captain)> onCaptainChanged;
    std::function<void(const Cards& soldiers)> onSoldierTeamChanged;
    // The tutorial follows a picking through the hooks of this picker and its mediator.
    selectCardPanel::CardPicker& picker() const { return *m_picker; }

protected:
    void onDispose() override;

private:
    void pickCaptain();
    void pickSoldiers();
    void pick(selectCardPanel::Picking picking, const Cards& others, void (TeamList::*onPicked)(Cards));
    void changeCaptain(Cards picked);
    void changeSoldiers(Cards picked);
    void showHeads();

    Ref<CardInfo> m_captain;
    Cards m_soldiers;
    std::vector<Ref<TeamListItem>> m_items; // The captain's first.
    Ref<selectCardPanel::LeaderCardMediator> m_mediator;
    Ref<selectCardPanel::CardPicker> m_picker;
};

} // namespace client::formation
