/*
 * Registers FriendPanel with the panel registry under MenuBtnEnum::FRIEND.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/friend/FriendPanel.h"

namespace client::friend_ {

void registerScreens(PanelRegistry& screens) {
    screens.panel<FriendPanel>(MenuBtnEnum::FRIEND);
}

} // namespace client::friend_
