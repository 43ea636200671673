/*
 * Turns the home screen into the starting point of each lesson. The strong panel looks up the
 * first running step in kLeads, plays its dialogue if it has one, and then masks everything but
 * the way to that lesson. The weak panel has no table: it points once at the next adventure after
 * the VIP line is complete.
 */
#include "client/managers/guide/panels/main/StrongGuideMainPanel.h"

#include "client/managers/LayerManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/GuideDataSaveHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/Holes.h"

#include <algorithm>
#include <string_view>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kAdventure{342, 293, 262, 102};
constexpr engine::Rectangle kTrain{342, 493, 262, 102};
constexpr engine::Point kUnderAdventure{481, 423};
constexpr std::string_view kStarUpVisits = "startupOperate.MAIN";
constexpr double kSecondsAtReturn = 0.7;

// An empty dialogue means that the hole opens at once, without anybody speaking.
struct Lead {
    std::string_view step;
    std::string_view dialogue;
    engine::Rectangle hole;
};
// Of two steps that run at once, the upper one is taught.
constexpr Lead kLeads[] = {
    {TEAM_TEAM_OPERATE, "shangzhen", {109, 844, 105, 118}},
    {SUMMON_OPERATE, "juqing4", {422, 850, 105, 118}},
    {COPY_OPERATE, "juqing1", kAdventure},
    {LEVEL_UP_OPERATE, "juqing2", kTrain},
    {BREAK_OPERATE, {}, kTrain},
    {COPY_OPERATE_2, "juqing3", kAdventure},
    {REFINE_MEETING_OPERATE, "shilian", {304, 644, 325, 130}},
    {STARTUP_OPERATE, "jinjie", kTrain},
    {DARK_FIGHT, "juqing5", kAdventure},
    {Use_EQUIP, {}, holes::kEquipMenu},
    {FRAG_OPERATION_1, {}, kAdventure},
    {FRAG_OPERATION_2, {}, kAdventure},
    {FRAG_OPERATION_3, {}, {347, 497, 260, 100}},
    {VIP, {}, {530, 849, 113, 117}},
};

// Reads the mark and sets it in the same call: the first call returns false, later ones true. Call
// it just once for each showing, or the second call will suppress the dialogue.
bool hasHeardOfStars() {
    GuideDataSaveHelper& saves = GuideManager::instance().saveHelper();
    const bool hasHeard = saves.getCacheStepValue(kStarUpVisits).toInt() > 0;
    saves.saveCacheStep(kStarUpVisits, 1);
    return hasHeard;
}

} // namespace

void StrongGuideMainPanel::onShow() {
    // Looked up before the base class shows itself, so steps that change in there do not alter the
    // choice. The table's order decides: if TEAM_TEAM_OPERATE and COPY_OPERATE both run, the first
    // row wins, "shangzhen" is spoken and the hole opens at 109, 844.
    const Lead* lead = std::ranges::find_if(kLeads, isRunning, &Lead::step);
    MainPanel::onShow();
    if (lead == std::end(kLeads))
        return;
    // The pointer may be captured for later use, because kLeads lives as long as the program.
    auto point = [this, lead] { leaveOpen(lead->hole); };
    if (lead->dialogue.empty())
        point();
    else if (lead->step == STARTUP_OPERATE && hasHeardOfStars())
        m_script->lockFor(kSecondsAtReturn, point);
    else
        m_script->talk(lead->dialogue, point);
}

void StrongGuideMainPanel::leaveOpen(const engine::Rectangle& hole) {
    m_script->mask(hole);
    // The mask lies below all pop-ups, because gifts pop up here by themselves and must stay within reach.
    LayerManager::instance().messageParent->addChild(&controls().masker(), 0);
}

void WeakGuideMainPanel::onShow() {
    // Marked only when the pointer is really shown, so a visit before the VIP line is complete
    // does not use up the hint.
    if (steps().getIsLineStepComplete(VIP) && !steps().getIsStepComplete(WEKA_GUIDE_COPY)) {
        m_script->point({kUnderAdventure});
        markSeen(WEKA_GUIDE_COPY);
    }
    MainPanel::onShow();
}

} // namespace client::guide
