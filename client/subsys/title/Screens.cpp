/*
 * Ties TitlePanel to the TITLE menu entry in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/title/TitlePanel.h"

namespace client::title {

void registerScreens(PanelRegistry& screens) {
    screens.panel<TitlePanel>(MenuBtnEnum::TITLE);
}

} // namespace client::title
