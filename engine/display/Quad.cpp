/*
 * Keeps a size and a colour and hands them to the painter as one untextured quad; setting the same
 * value again returns early, without calling `changed`.
 */
#include "engine/display/Quad.h"

#include "engine/display/Painter.h"

namespace engine {

Quad::Quad(double width, double height, Color color) : m_size{width, height}, m_color(color) {}

void Quad::setColor(Color color) {
    if (m_color == color)
        return;
    m_color = color;
    changed();
}

void Quad::setWidth(double width) {
    resize(ownLength(width, scaleX()), m_size.height);
}

void Quad::setHeight(double height) {
    resize(m_size.width, ownLength(height, scaleY()));
}

void Quad::resize(double width, double height) {
    if (m_size == Size{width, height})
        return;
    m_size = {width, height};
    changed();
}

// Negative lengths stay in `m_size` but count as zero here: -5 by 10 gives a rectangle 0 wide.
Rectangle Quad::ownBounds() const {
    return {0, 0, std::max(0.0, m_size.width), std::max(0.0, m_size.height)};
}

void Quad::draw(Painter& painter) {
    painter.rectangle(nullptr, ownBounds(), m_color);
}

} // namespace engine
