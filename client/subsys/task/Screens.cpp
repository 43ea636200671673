/*
 * Ties TaskPanel to the TASK menu entry in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/task/TaskPanel.h"

namespace client::task {

void registerScreens(PanelRegistry& screens) {
    screens.panel<TaskPanel>(MenuBtnEnum::TASK);
}

} // namespace client::task
