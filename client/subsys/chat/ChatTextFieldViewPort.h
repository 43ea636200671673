#pragma once

#include <functional>
#include <limits>
#include <optional>

#include "client/Basics.h"
#include "engine/controls/Layout.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::chat {

// What a chat log scrolls: one wrapped text inside its insets, as high as that takes.
class ChatTextFieldViewPort final : public engine::Container {
public:
    // How much of it is in view along one side: exactly so much, or what it would take, within limits.
    struct Extent {
        std::optional<double> exact = {};
        double least = 0;
        double most = std::numeric_limits<double>::infinity();
    };

    ChatTextFieldViewPort();

    engine::TextField& textField() const { return *m_field; } // Raises "link".
    void setPadding(engine::Padding padding);
    // Both throw `std::invalid_argument` for a limit that is no number.
    void setVisibleWidth(const Extent& extent);
    void setVisibleHeight(const Extent& extent);

    double width() const override; // Left to itself, it is as wide as the screen.
    double height() const override;
    double visibleHeight() const;
    double scrollStep() const { return m_field->firstLineHeight(); }

    std::function<void()> onResized; // By new insets or limits.

private:
    void placeField();

    Ref<engine::TextField> m_field;
    engine::Padding m_padding;
    Extent m_visibleWidth;
    Extent m_visibleHeight;
};

} // namespace client::chat
