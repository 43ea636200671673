/*
 * Draws a bar by stretching its middle picture and moving the right end along behind it. The
 * setters go through `change`, which stores the value and books one `redraw` for the next frame.
 */
#include "client/components/ProgressBar.h"

namespace client {

ProgressBar::ProgressBar(const Textures& textures) {
    if (textures.background)
        m_background = add<engine::Image>({}, textures.background);
    m_left = add<engine::Image>({}, textures.left);
    m_center = add<engine::Image>({m_left->width(), 0}, textures.center);
    m_right = add<engine::Image>(m_center->position(), textures.right);
    m_center->setWidth(0);
    // Added last, so that it lies over the bar.
    if (textures.foreground)
        add<engine::Image>({}, textures.foreground);
}

ProgressBar::~ProgressBar() = default;

void ProgressBar::setBgOffset(engine::Point offset) {
    if (m_background)
        m_background->setPosition(offset);
}

// A tween may change values several times in a frame, but the bar is redrawn only once.
void ProgressBar::change(double& field, double value) {
    if (field == value)
        return;
    field = value;
    // True means that a redraw is already booked; it will read the newest values anyway.
    if (std::exchange(m_isWaiting, true))
        return;
    once(engine::event::kFrame, [this] {
        m_isWaiting = false;
        redraw();
    });
}

void ProgressBar::redraw() {
    double range = m_maxValue - m_minValue;
    // From 0 to 1 with a full width of 150, the value 0.5 gives 75. An empty range draws an empty
    // bar instead of dividing by zero.
    double width = range != 0 ? (m_value - m_minValue) / range * centerMaxWidth : 0;
    m_center->setWidth(width);
    m_right->setX(m_center->x() + width);
}

} // namespace client
