#pragma once

#include "client/Basics.h"
#include "engine/controls/Layout.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::chat {

// What a chat log scrolls: one wrapped text inside its insets, as high as that takes.
class ChatTextFieldViewPort final : public engine::Container {
public:
    ChatTextFieldViewPort(double width, const engine::TextStyle& style, engine::Padding padding);

    engine::TextField& textField() const { return *m_field; } // Raises "link".
    double height() const override;

private:
    Ref<engine::TextField> m_field;
    engine::Padding m_padding;
};

} // namespace client::chat
