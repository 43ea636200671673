#pragma once

#include <functional>
#include <limits>
#include <optional>

#include "client/Basics.h"
#include "engine/controls/Layout.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::chat {

// The contents of a chat log: one wrapped text inside its insets, as high as the text needs.
class ChatTextFieldViewPort final : public engine::Container {
public:
    // How much of the text is in view along one side: `exact`, or what it needs, from `least` to `most`.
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

    double width() const override; // As wide as the screen, unless limits are set.
    double height() const override;
    double visibleHeight() const;
    double scrollStep() const { return m_field->firstLineHeight(); }

    std::function<void()> onResized; // Called after a change of insets or limits.

private:
    void placeField();

    Ref<engine::TextField> m_field;
    engine::Padding m_padding;
    Extent m_visibleWidth;
    Extent m_visibleHeight;
};

} // namespace client::chat
