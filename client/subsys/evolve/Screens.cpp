/*
 * Ties the evolution screen to its menu entry in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/evolve/EvolvePanel.h"

namespace client::evolve {

void registerScreens(PanelRegistry& screens) {
    screens.panel<EvolvePanel>(MenuBtnEnum::EVOLVE);
}

} // namespace client::evolve
