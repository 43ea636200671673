/*
 * Turns touches into a press that shrinks the content, and a release into a bubbling event.
 * m_isPressed carries the press from one touch phase to the next, until resetPress ends it.
 */
#include "client/components/ButtonSprite.h"

#include "engine/display/Stage.h"

namespace client {

ButtonSprite::ButtonSprite() : m_content(add<engine::Container>({})) {
    setHandCursor(true);
    on(engine::event::kTouch, [this](engine::Event& event) { onTouch(*event.data<engine::Touch>()); });
}

ButtonSprite::~ButtonSprite() = default;

void ButtonSprite::setEnabled(bool enabled) {
    if (m_enabled == enabled)
        return;
    m_enabled = enabled;
    setHandCursor(enabled);
    m_content->setAlpha(enabled ? 1 : alphaWhenDisabled);
    // Ends a press under way, so that its release raises nothing even if the button is enabled
    // again by then.
    resetPress();
}

void ButtonSprite::resetPress() {
    m_isPressed = false;
    m_content->setScale(1);
    m_content->setPosition({});
}

void ButtonSprite::onTouch(const engine::Touch& touch) {
    if (!m_enabled)
        return;
    if (touch.phase == engine::TouchPhase::Began) {
        m_isPressed = true;
        m_content->setScale(scaleWhenDown);
        // At 0.9 the margin is 0.05: moving in by a twentieth of the size shrinks the content
        // towards its middle, not its corner.
        double margin = (1 - scaleWhenDown) / 2;
        m_content->setPosition({margin * m_content->width(), margin * m_content->height()});
    } else if (touch.phase == engine::TouchPhase::Moved) {
        // Coming back near does not revive the press; that takes a new Began.
        if (m_isPressed && !isNear(touch.position))
            resetPress();
    } else if (m_isPressed) {
        // Reset before the event is raised, so that handlers find the button at rest.
        resetPress();
        if (!touch.isCancelled)
            raiseBubbling(engine::event::kTriggered);
    }
}

bool ButtonSprite::isNear(engine::Point position) const {
    engine::Rectangle bounds = this->bounds(stage());
    return position.x >= bounds.x - MAX_DRAG_DIST && position.x <= bounds.right() + MAX_DRAG_DIST &&
           position.y >= bounds.y - MAX_DRAG_DIST && position.y <= bounds.bottom() + MAX_DRAG_DIST;
}

} // namespace client
