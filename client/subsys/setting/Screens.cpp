/*
 * Ties the settings panel's class to the menu id that stands for it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/setting/SettingPanel.h"

namespace client::setting {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SettingPanel>(MenuBtnEnum::SETTING);
}

} // namespace client::setting
