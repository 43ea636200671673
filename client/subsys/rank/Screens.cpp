/*
 * Ties the menu's RANK entry to `RankPanel` in the registry it is given.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/rank/RankPanel.h"

namespace client::rank {

void registerScreens(PanelRegistry& screens) {
    screens.panel<RankPanel>(MenuBtnEnum::RANK);
}

} // namespace client::rank
