#include "client/managers/guide/panelChange/StatePanelChangeControl.h"

#include "client/components/Say.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/utils/data/TeamInfo.h"

namespace client::guide {

bool StatePanelChangeControl::checkStart() {
    const bool isOpen = steps().getIsLineStepOpen(p_stepName);
    if (!isOpen)
        say::tip(p_tips);
    return isOpen;
}

bool TeamPanelChangeControl::checkStart() {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    const bool needsCaptain = !team || !team->master(); // The login leads there, and nowhere else.
    return needsCaptain || !steps().getIsLineStepComplete(GuideType::ROLL_OPERATE) ||
           StatePanelChangeControl::checkStart();
}

} // namespace client::guide
