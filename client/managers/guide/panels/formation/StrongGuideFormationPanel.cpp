#include "client/managers/guide/panels/formation/StrongGuideFormationPanel.h"

#include <algorithm>

#include "client/managers/TeamInfoManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/subsys/formation/TeamList.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/subsys/selectCardPanel/CardPicker.h"

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kFirstMember{138, 187, 118, 118};
constexpr engine::Rectangle kSecondPickerRow{502, 340, 90, 90};
constexpr double kPickerRowStep = 118;
constexpr std::size_t kPickerRowsInSight = 5;
constexpr double kMoment = 0.7;

// Where to tap for the first companion whom the captain can lead: mostly the second row, below the captain.
// If there is none, the way out of the picker is left.
engine::Rectangle placeOfCompanion(const selectCardPanel::CardList& list) {
    const auto& rows = list.items();
    for (std::size_t index = 1; index < std::min(rows.size(), kPickerRowsInSight); ++index) {
        engine::Rectangle place = kSecondPickerRow;
        place.y += kPickerRowStep * static_cast<double>(index - 1);
        if (!rows[index]->getLock())
            return place;
    }
    return holes::kPickerConfirm;
}

} // namespace

void StrongGuideFormationPanel::onShow() {
    // A companion needs a captain. A player without one chooses him freely, and is led here again.
    m_isTeaching = isRunning(TEAM_TEAM_OPERATE) && TeamInfoManager::instance().hasCaptain();
    FormationPanel::onShow();
}

void StrongGuideFormationPanel::updateData() {
    FormationPanel::updateData();
    if (!m_isTeaching)
        return;
    // After a lost fight the player may have formed his team by himself. Then only the way home is left.
    if (!p_teamList->soldierDatas().empty())
        return m_script->maskAfter(kMoment, holes::kHome);
    m_script->maskAfter(kMoment, kFirstMember);
    selectCardPanel::CardPicker& picker = p_teamList->picker();
    picker.onShow = [this] { m_picker->onShow(); };
    picker.onUpdateDataComplete = [this] {
        m_picker->rowHole = placeOfCompanion(*p_teamList->picker().mediator().cardList);
        m_picker->onRowsBuilt();
    };
    picker.mediator().onItemSelectStateChange = [this](const selectCardPanel::CardItem& row) {
        m_picker->onRowChanged(row);
    };
    picker.onHide = [this] { m_picker->onHide(); };
    picker.onHideComplete = [this] { m_script->maskAfter(kMoment, holes::kHome); };
}

// Also saves an unchanged team, because only this tells the server that the step is done.
bool StrongGuideFormationPanel::needsSaving() const {
    return m_isTeaching || FormationPanel::needsSaving();
}

void StrongGuideFormationPanel::saveTeam(const Value& members, const std::string& master,
                                         std::string_view type, OnReply onReply) {
    if (!m_isTeaching || !isRunning(TEAM_TEAM_OPERATE)) // He may have skipped the lesson meanwhile.
        return FormationPanel::saveTeam(members, master, type, std::move(onReply));
    GuideTeamModule::instance().SaveTeam(members, master, type, TEAM_TEAM_OPERATE, kComplete,
                                         std::move(onReply));
}

void StrongGuideFormationPanel::saveToChangeMenu() {
    if (m_isTeaching) {
        GuideManager::instance().completeStep(TEAM_TEAM_OPERATE);
        steps().openLine(REFINE_MEETING_OPERATE);
    }
    FormationPanel::saveToChangeMenu();
}

} // namespace client::guide
