#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::chat {

// Not built yet.
class ChatPanel : public PlaceholderPanel {
public:
    ChatPanel() : PlaceholderPanel("聊天") {}
};

} // namespace client::chat
