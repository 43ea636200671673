/*
 * Builds the growth panel from the guide's pages, refuses tabs whose lines are not open yet, and
 * gives a single hint on training. onShow decides whether the hint is due and selects the training
 * tab, and skipToPanel attaches the hint once that page is in view.
 */
#include "client/managers/guide/panels/upgrade/WeakUpgradePanel.h"

#include "client/components/Say.h"
#include "client/managers/guide/control/MutualMasker.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"

#include <numbers>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr double kSecondsToHint = 0.5;
constexpr PointerPlace kAtCard{{327, 580}};
constexpr PointerPlace kAtStart{{225, 850}, std::numbers::pi / 4};

} // namespace

GuideUpgradePanel::GuideUpgradePanel() {
    p_panelTypes = {makePage<StrongLevelupPanel>, makePage<StrongStarupPanel>, makePage<StrongBreakPanel>,
                    makePage<WeakTrainPanel>};
}

void WeakUpgradePanel::onShow() {
    // Asked before markSeen records the hint, and kept because skipToPanel needs the answer later.
    m_isHinting = isHintDue(TRAIN_OPERATE);
    UpgradePanel::onShow();
    if (!m_isHinting)
        return;
    markSeen(TRAIN_OPERATE);
    p_tabBar->setSelectedIndex(kTrain);
}

void WeakUpgradePanel::tabBarChangeHandler() {
    const int tab = p_tabBar->selectedIndex();
    // Also ends the call that restoring the old tab below may cause.
    if (tab == m_shownTab)
        return;
    if (tab == kStarup && !steps().getIsLineStepOpen(STARTUP_OPERATE))
        say::tip("GUIDE_STARUP_OPEN");
    else if (tab == kTrain && !steps().getIsLineStepOpen(TRAIN_OPERATE))
        say::tip("GUIE_TRAIN_OPEN");
    else
        return UpgradePanel::tabBarChangeHandler();
    // The page never changed, so the bar goes back to it: from levels, a refused tap on training
    // selects levels again.
    p_tabBar->setSelectedIndex(m_shownTab);
}

void WeakUpgradePanel::skipToPanel(int index) {
    m_shownTab = index;
    UpgradePanel::skipToPanel(index);
    p_script->removeMask();
    if (index == kTrain && m_isHinting)
        hintAtTraining();
}

void WeakUpgradePanel::hintAtTraining() {
    p_script->maskAfter(kSecondsToHint, MutualMasker::kNoCover, kAtCard);
    auto& page = shown<WeakTrainPanel>();
    page.onSelectCard = [this] { p_script->removeMask(); };
    page.onConfirmSelectCard = [this] {
        // Once training has started, choosing another card brings no pointer.
        if (m_isHinting)
            p_script->point(kAtStart);
    };
    page.onTrainStart = [this] {
        p_script->removeMask();
        m_isHinting = false;
    };
}

} // namespace client::guide
