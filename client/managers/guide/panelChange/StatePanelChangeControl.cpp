/*
 * Decides whether a screen may open: the plain gate asks whether its line is open and shows a tip
 * if not, and the team's gate puts two exceptions before that.
 */
#include "client/managers/guide/panelChange/StatePanelChangeControl.h"

#include "client/components/Say.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"

namespace client::guide {

bool StatePanelChangeControl::checkStart() {
    const bool isOpen = steps().getIsLineStepOpen(p_stepName);
    if (!isOpen)
        say::tip(p_tips);
    return isOpen;
}

bool TeamPanelChangeControl::checkStart() {
    const bool needsCaptain =
        !TeamInfoManager::instance().hasCaptain(); // The login then opens this screen, and no other.
    // The base check must stay last: it shows the tip, which would be wrong when an exception
    // already lets the player in.
    return needsCaptain || !steps().getIsLineStepComplete(GuideType::ROLL_OPERATE) ||
           StatePanelChangeControl::checkStart();
}

} // namespace client::guide
