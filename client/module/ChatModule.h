#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Chat. The lines themselves come as "NO_MSG" notices.
class ChatModule {
public:
    static ChatModule& instance();

    void getMsgInfo(OnReply done) { sendCommand("MSG_READ", std::move(done)); }
    // Channel "0" is the world's, "1" the guild's.
    enum class AutoBuy { No, Yes }; // Of the loudspeaker message that it costs.
    void sendMsg(std::string_view channel, std::string_view text, std::string_view playerId = "",
                 AutoBuy autoBuy = AutoBuy::Yes, OnReply done = {}) {
        sendCommand("MSG_SCHAT", {channel, text, playerId, autoBuy == AutoBuy::Yes}, std::move(done));
    }
    // The result of these two is in "ret".
    void attention(std::string_view playerId, OnReply done) {
        sendCommand("FS_FBI", {playerId}, std::move(done));
    }
    void unAttention(std::string_view playerId, OnReply done) {
        sendCommand("FS_UNF", {playerId}, std::move(done));
    }
    void viewInformation(std::string_view playerId, OnReply done) {
        sendCommand("MSG_VIEWINFO", {playerId}, std::move(done));
    }
};

} // namespace client
