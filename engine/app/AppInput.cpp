/*
 * Takes input from the device and passes it to the stages, the keyboard or the listeners. Touches
 * are only queued and are heard at the start of the next frame, after the double tap filter, while
 * keys, text and window events act at once. Leaving by key or close button is a default that a
 * listener can prevent.
 */
#include "engine/app/AppData.h"
#include "engine/base/Run.h"
#include "engine/text/TextInput.h"

namespace engine {

namespace {
// Where the player types, or null.
TextInput* typingField() {
    return Run::current().has<Keyboard>() ? Keyboard::instance().focused() : nullptr;
}
} // namespace

void App::takeTouches() {
    for (const TouchQueue::Entry& entry : m_data->touches.take()) {
        for (const TouchQueue::Entry& heard : m_data->doubleTap->filter(entry))
            hear(heard.phase, heard.position);
    }
}

void App::hear(TouchPhase phase, Point devicePixels) {
    const bool isOverlays = m_data->overlay->touch(phase, devicePixels);
    // The start of a touch decides for all of it. If the overlay takes it, the game hears nothing
    // until the next touch begins, even when the finger slides off the overlay.
    if (phase == TouchPhase::Began)
        m_data->isOverlayTouched = isOverlays;
    if (!m_data->isOverlayTouched)
        m_data->game->touch(phase, devicePixels);
}

void App::touch(TouchPhase phase, Point devicePixels) {
    m_data->touches.add(phase, devicePixels);
}

void App::pointAt(Point devicePixels) {
    m_data->pointer = devicePixels;
    m_data->hasPointerMoved = true;
    touch(TouchPhase::Moved, devicePixels);
}

void App::showPointer() {
    m_data->hasPointerMoved = false;
    // During a press the cursor stays as it was.
    if (!m_data->window || m_data->touches.isDown())
        return;
    const DisplayObject* under = m_data->overlay->hit(m_data->pointer);
    if (!under)
        under = m_data->game->hit(m_data->pointer);
    // An object counts as a hand when it or any parent asks for one, so a label inside a button
    // does too.
    while (under && !under->hasHandCursor())
        under = under->parent();
    m_data->window->setHandCursor(under != nullptr);
}

void App::typeText(std::string_view text) {
    if (typingField())
        Keyboard::instance().type(text);
}

void App::composeText(std::string_view unfinished) {
    if (typingField())
        Keyboard::instance().compose(unfinished);
}

void App::keyDown(int code) {
    if (TextInput* field = typingField(); field && code == kBackKey) {
        field->blur(); // The first press of the back key only leaves the field.
        return;
    }
    Event event(event::kKeyDown, code);
    raise(event);
    if (code == kBackKey && !event.isPrevented())
        exit();
}

void App::close() {
    Event event(event::kClosing);
    raise(event);
    if (!event.isPrevented())
        exit();
}

void App::cancelTouch() {
    if (!m_data->touches.isDown())
        return;
    // Both stages are told, whichever of them had the touch.
    m_data->touches.lift();
    m_data->overlay->cancelTouch();
    m_data->game->cancelTouch();
}

void App::setActive(bool isActive) {
    if (m_data->isActive == isActive)
        return;
    // Stored first, so a handler that sets the same state again causes no second event.
    m_data->isActive = isActive;
    if (!isActive)
        cancelTouch();
    raise(isActive ? event::kActivate : event::kDeactivate);
}

void App::showTyping() {
    if (!m_data->window || !Run::current().has<Keyboard>())
        return;
    Keyboard& keyboard = Keyboard::instance();
    // An interruption clears the window's typing even if a field keeps the focus, and the call
    // below then sets it anew.
    if (keyboard.takeInterruption())
        m_data->window->setTyping({});
    m_data->window->setTyping(keyboard.focused() ? keyboard.caretOnStage() : std::optional<Rectangle>());
}

} // namespace engine
