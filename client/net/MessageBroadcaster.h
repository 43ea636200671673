#pragma once

#include <functional>
#include <string_view>

#include "client/net/NetInfoBase.h"

namespace client {

// Hands the server's own messages to those who listen for their type. The types stand in `MessageBCEnum`;
// "U_SetUser", "U_CH", "T_SetTeam" and "B_ChangeItem" are the player's state.
class MessageBroadcaster {
public:
    using Listener = std::function<void(const NetInfoBase& message)>;

    // Services register once and stay; a view binds its listener with `whileAlive`.
    static int addNetMsgListener(std::string_view type, Listener listener);
    static void removeNetMsgListener(int listener); // What `addNetMsgListener` returned.
    static void acceptNetMsg(const Value& entry);
};

} // namespace client
