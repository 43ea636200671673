#pragma once

#include <string>

#include "client/components/OptimizeScrollContainer.h"
#include "client/subsys/chat/ChatTextFieldViewPort.h"

namespace client::chat {

// The log of a channel: a text that scrolls, in as much room as its view port asks for. Hidden, it keeps its
// text and its place.
class ChatScrollText final : public OptimizeScrollContainer {
public:
    ChatScrollText();

    const std::string& text() const { return textField().text(); }
    void setText(std::string text);
    void setIsHTML(bool isHTML); // Plain at first.
    void setTextFormat(engine::TextStyle format);

    ChatTextFieldViewPort& viewPort() const { return *m_viewPort; } // For insets and size.
    engine::TextField& textField() const { return m_viewPort->textField(); }

private:
    void fit();

    Ref<ChatTextFieldViewPort> m_viewPort = make<ChatTextFieldViewPort>();
};

} // namespace client::chat
