/*
 * Registers the panel under the same key with which `CardPicker::open` fetches it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/selectCardPanel/SelectCardPanel.h"

namespace client::selectCardPanel {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SelectCardPanel>(MenuBtnEnum::SELECT_CARD_PANEL);
}

} // namespace client::selectCardPanel
