/*
 * Registers the prison's screen under its menu id.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/prisonEscape/PrisonEscapePanel.h"

namespace client::prisonEscape {

void registerScreens(PanelRegistry& screens) {
    screens.panel<PrisonEscapePanel>(MenuBtnEnum::PRISON_ESCAPE);
}

} // namespace client::prisonEscape
