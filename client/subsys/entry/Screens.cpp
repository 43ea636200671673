#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/entry/EntryPanel.h"
#include "client/subsys/entry/MovieCreateUserPanel.h"

namespace client::entry {

void registerScreens(PanelRegistry& screens) {
    screens.panel<EntryPanel>(MenuBtnEnum::ENTRY);
    screens.panel<MovieCreateUserPanel>(MenuBtnEnum::CREATE_USER);
}

} // namespace client::entry
