/*
 * Adds the tutorial's pointers to the activity hub. Each `onShow` first lets the hub show itself,
 * then checks its step and waits for the list's next display update before it places anything,
 * since the places are fixed.
 */
#include "client/managers/guide/panels/activity/GuideActivityPanels.h"

#include "client/MenuBtnEnum.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kTrialEntry{10, 135, 622, 160};
constexpr PointerPlace kAtBossEntry{{548, 816}};
constexpr double kMoment = 0.5;

} // namespace

void StrongGuideActivityPanel::onShow() {
    ActivityPanel::onShow();
    if (!isRunning(REFINE_MEETING_OPERATE))
        return;
    p_list->onUpdateDisplay = m_script->whileAlive([this] {
        p_list->onUpdateDisplay = nullptr;
        // The hole doesn't move with the list, so scrolling would carry the entry out from under
        // it.
        p_list->scrollContainer().setScrolls(engine::Direction::Vertical, false);
        m_script->maskAfter(kMoment, kTrialEntry);
    });
}

void WeakGuideActivityPanel::onShow() {
    ActivityPanel::onShow();
    if (!isHintDue(BOSS_FIGHT_OPERATE))
        return;
    p_list->onUpdateDisplay = m_script->whileAlive([this] {
        p_list->onUpdateDisplay = nullptr;
        if (!p_list->isOpen(MenuBtnEnum::BOSS_FIGHT)) // Closed now: the hint waits for another visit.
            return;
        m_script->point(kAtBossEntry);
        m_script->removeMaskAtNextTouch();
        // Comes after the check for an open entry, so a visit without the hand doesn't use up the
        // hint.
        markSeen(BOSS_FIGHT_OPERATE);
    });
}

} // namespace client::guide
