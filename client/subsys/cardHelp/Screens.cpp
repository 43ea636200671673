/*
 * Registers the album panel under the `CARD_HELP` menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/cardHelp/CardHelpPanel.h"

namespace client::cardHelp {

void registerScreens(PanelRegistry& screens) {
    screens.panel<CardHelpPanel>(MenuBtnEnum::CARD_HELP);
}

} // namespace client::cardHelp
