/*
 * Sets up the guild channel on the shared base: `guildLine` picks its notices, and a player
 * without a guild name can't send. It has no extra controls and takes nothing from the user record
 * for a sent line.
 */
#include "client/subsys/chat/SendTradeMessegePanel.h"

#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/subsys/chat/ChatLines.h"

namespace client::chat {

SendTradeMessegePanel::SendTradeMessegePanel()
    : Channel({.id = "1", .lineOf = guildLine, .logHeight = 640, .inputLeft = 14}) {}

std::string_view SendTradeMessegePanel::whyNotSend() const {
    return UserInfoManager::s_user()->tradeName.empty() ? "CHAT_NOT_JOINT_TRADE" : "";
}

std::string_view SendTradeMessegePanel::noteFor(std::string_view code) const {
    return code == Codes::ERR_NOT_IN_UNIONS ? "ERR_10002" : "";
}

} // namespace client::chat
