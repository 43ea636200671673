/*
 * Registers the player pop-up under the menu id by which `open` fetches it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/playerPanel/PlayerPanel.h"

namespace client::playerPanel {

void registerScreens(PanelRegistry& screens) {
    screens.panel<PlayerPanel>(MenuBtnEnum::PLAYER_PANEL);
}

} // namespace client::playerPanel
