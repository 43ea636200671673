/*
 * Sizes a wrapped text field inside its insets and tells `onResized` when insets or limits change.
 * The width is settled first, from limits and screen; the text wraps in what the insets leave, and
 * its height follows. `height` is all of the text, `visibleHeight` the part that the limits let
 * through.
 */
#include "client/subsys/chat/ChatTextFieldViewPort.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>

#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"

namespace client::chat {

namespace {

using Extent = ChatTextFieldViewPort::Extent;

// Checked before the caller assigns, so that a refused extent leaves the old one in force.
const Extent& checked(const Extent& extent, const std::string& side) {
    if (std::isnan(extent.least))
        throw std::invalid_argument("minVisible" + side + " cannot be NaN");
    if (std::isnan(extent.most))
        throw std::invalid_argument("maxVisible" + side + " cannot be NaN");
    return extent;
}

// `exact` beats both limits, and `least` beats `most`. With `most` at 590, a wanted 900 gives 590;
// with `least` at 400, a wanted 300 gives 400.
double lengthOf(const Extent& extent, double wanted) {
    return extent.exact.value_or(std::max(extent.least, std::min(wanted, extent.most)));
}

} // namespace

ChatTextFieldViewPort::ChatTextFieldViewPort() : m_field(add<engine::TextField>({}, 0, 0)) {
    m_field->setAutoSize(engine::TextField::AutoSize::Vertical);
    placeField();
}

void ChatTextFieldViewPort::setPadding(engine::Padding padding) {
    m_padding = padding;
    placeField();
}

void ChatTextFieldViewPort::setVisibleWidth(const Extent& extent) {
    m_visibleWidth = checked(extent, "Width");
    placeField();
}

void ChatTextFieldViewPort::setVisibleHeight(const Extent& extent) {
    m_visibleHeight = checked(extent, "Height");
    // The height limits don't change how the text wraps, so the field stays as placed.
    tell(onResized);
}

double ChatTextFieldViewPort::width() const {
    return lengthOf(m_visibleWidth, DesignSurface::kSize.width);
}

double ChatTextFieldViewPort::height() const {
    return m_padding.top + m_field->height() + m_padding.bottom;
}

double ChatTextFieldViewPort::visibleHeight() const {
    return lengthOf(m_visibleHeight, height());
}

void ChatTextFieldViewPort::placeField() {
    m_field->setPosition({m_padding.left, m_padding.top});
    // With a width of 600 and insets of 10 on either side, the text wraps at 580.
    m_field->setWidth(width() - m_padding.left - m_padding.right);
    tell(onResized);
}

} // namespace client::chat
