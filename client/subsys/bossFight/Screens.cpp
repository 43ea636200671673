/*
 * Ties the menu entry BOSS_FIGHT to BossFightPanel in the registry it receives.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/bossFight/BossFightPanel.h"

namespace client::bossFight {

void registerScreens(PanelRegistry& screens) {
    screens.panel<BossFightPanel>(MenuBtnEnum::BOSS_FIGHT);
}

} // namespace client::bossFight
