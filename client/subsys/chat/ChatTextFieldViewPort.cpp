#include "client/subsys/chat/ChatTextFieldViewPort.h"

namespace client::chat {

ChatTextFieldViewPort::ChatTextFieldViewPort(double width, const engine::TextStyle& style,
                                             engine::Padding padding)
    : m_field(add<engine::TextField>({padding.left, padding.top}, width - padding.left - padding.right, 0, "",
                                     style)),
      m_padding(padding) {
    m_field->setAutoSize(engine::TextField::AutoSize::Vertical);
}

double ChatTextFieldViewPort::height() const {
    return m_padding.top + m_field->height() + m_padding.bottom;
}

} // namespace client::chat
