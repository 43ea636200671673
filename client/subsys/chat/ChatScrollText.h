#pragma once

#include <string>

#include "client/subsys/chat/ChatTextFieldViewPort.h"
#include "engine/controls/ScrollContainer.h"

namespace client::chat {

// The log of a channel: a text in markup that scrolls. Hidden, it keeps its text and its place.
class ChatScrollText final : public engine::ScrollContainer {
public:
    ChatScrollText(double width, double height);

    const std::string& text() const { return textField().text(); }
    void setText(std::string text);
    engine::TextField& textField() const { return m_viewPort->textField(); }

private:
    Ref<ChatTextFieldViewPort> m_viewPort;
};

} // namespace client::chat
