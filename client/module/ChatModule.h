#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "client/module/Command.h"

namespace client {

// Chat. The lines themselves come as "NO_MSG" notices.
class ChatModule {
public:
    static ChatModule& instance() { return engine::service<ChatModule>(); }

    // Asks once for all channels: callers who ask while the command is on its way get the same reply.
    void getMsgInfo(OnReply done) {
        m_readers.push_back(std::move(done));
        if (m_readers.size() > 1)
            return;
        sendCommand("MSG_READ", [this](const Value& reply) {
            for (const OnReply& reader : std::exchange(m_readers, {}))
                reader(reply);
        });
    }
    // Channel "0" is the world's, "1" the guild's.
    enum class AutoBuy { No, Yes }; // Of the loudspeaker message that it costs.
    void sendMsg(std::string_view channel, std::string_view text, std::string_view playerId = "",
                 AutoBuy autoBuy = AutoBuy::Yes, OnReply done = {}) {
        sendCommand("MSG_SCHAT", {channel, text, playerId, autoBuy == AutoBuy::Yes}, std::move(done));
    }
    void attention(std::string_view playerId, OnReply done) {
        sendCommand("FS_FBI", {playerId}, std::move(done));
    }
    void unAttention(std::string_view playerId, OnReply done) {
        sendCommand("FS_UNF", {playerId}, std::move(done));
    }
    void viewInformation(std::string_view playerId, OnReply done) {
        sendCommand("MSG_VIEWINFO", {playerId}, std::move(done));
    }

private:
    std::vector<OnReply> m_readers;
};

} // namespace client
