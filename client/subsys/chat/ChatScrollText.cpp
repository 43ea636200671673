/*
 * Keeps the scrolling log as large as its view port asks. Setters pass text, format and style to
 * the field inside, then call `fit`, which takes over the new size and lays out again.
 */
#include "client/subsys/chat/ChatScrollText.h"

namespace client::chat {

ChatScrollText::ChatScrollText() : OptimizeScrollContainer(0, 0) {
    setScrolls(engine::Direction::Horizontal, false);
    setLayout(make<engine::VerticalLayout>());
    addItem(m_viewPort);
    m_viewPort->onResized = whileAlive([this] { fit(); });
    // The view port placed its field before `onResized` had a listener, so the first size is
    // fetched by hand.
    fit();
}

void ChatScrollText::setText(std::string text) {
    // The same text again costs no new layout.
    if (text == this->text())
        return;
    textField().setText(std::move(text));
    fit();
}

void ChatScrollText::setIsHTML(bool isHTML) {
    textField().setFormat(isHTML ? engine::TextField::Format::Markup : engine::TextField::Format::Plain);
    fit();
}

void ChatScrollText::setTextFormat(engine::TextStyle format) {
    textField().setStyle(std::move(format));
    fit();
}

void ChatScrollText::fit() {
    setWidth(m_viewPort->width());
    setHeight(m_viewPort->visibleHeight());
    relayout();
}

} // namespace client::chat
