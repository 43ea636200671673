/*
 * Registers the help panel under its menu button's id.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/help/HelpPanel.h"

namespace client::help {

void registerScreens(PanelRegistry& screens) {
    screens.panel<HelpPanel>(MenuBtnEnum::HELP);
}

} // namespace client::help
