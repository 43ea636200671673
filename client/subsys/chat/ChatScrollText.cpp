#include "client/subsys/chat/ChatScrollText.h"

namespace client::chat {

namespace {

constexpr engine::Padding kInsets{8, 8, 8, 8};
const engine::TextStyle kStyle{.size = 25, .color = engine::kWhite, .lineSpacing = 6};

} // namespace

ChatScrollText::ChatScrollText(double width, double height)
    : ScrollContainer(width, height), m_viewPort(make<ChatTextFieldViewPort>(width, kStyle, kInsets)) {
    textField().setFormat(engine::TextField::Format::Markup);
    setScrolls(engine::Direction::Horizontal, false);
    setBars(Bars::Auto);
    setLayout(make<engine::VerticalLayout>());
    addItem(m_viewPort);
}

void ChatScrollText::setText(std::string text) {
    if (text == this->text())
        return;
    textField().setText(std::move(text));
    relayout();
}

} // namespace client::chat
