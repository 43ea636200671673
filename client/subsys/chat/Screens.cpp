/*
 * Registers the chat panel under its menu button, so that the menu can open it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/chat/ChatPanel.h"

namespace client::chat {

void registerScreens(PanelRegistry& screens) {
    screens.panel<ChatPanel>(MenuBtnEnum::CHAT);
}

} // namespace client::chat
