/*
 * Registers CardPanel under MenuBtnEnum::CARD, the entry through which showCard gets it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/card/CardPanel.h"

namespace client::card {

void registerScreens(PanelRegistry& screens) {
    screens.panel<CardPanel>(MenuBtnEnum::CARD);
}

} // namespace client::card
