#pragma once

#include "client/subsys/chat/Channel.h"

namespace client::chat {

// The channel of the player's guild.
class SendTradeMessegePanel final : public Channel {
public:
    SendTradeMessegePanel();

protected:
    std::string_view whyNotSend() const override;
    std::string_view noteFor(std::string_view code) const override;
};

} // namespace client::chat
