/*
 * Registers ActivityPanel under the menu key ACTIVITY, which the frames' home callback also uses.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/activity/ActivityPanel.h"

namespace client::activity {

void registerScreens(PanelRegistry& screens) {
    screens.panel<ActivityPanel>(MenuBtnEnum::ACTIVITY);
}

} // namespace client::activity
