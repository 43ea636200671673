/*
 * Registers the summon screen under its menu id with the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/summon/SummonPanel.h"

namespace client::summon {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SummonPanel>(MenuBtnEnum::SUMMON);
}

} // namespace client::summon
