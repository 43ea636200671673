/*
 * Ties the menu's REFINE_MEETING entry to `RefineMeetingPanel` in the registry it is given.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/refineMeeting/RefineMeetingPanel.h"

namespace client::refineMeeting {

void registerScreens(PanelRegistry& screens) {
    screens.panel<RefineMeetingPanel>(MenuBtnEnum::REFINE_MEETING);
}

} // namespace client::refineMeeting
