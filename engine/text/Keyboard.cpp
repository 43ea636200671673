#include "engine/text/Keyboard.h"

#include "engine/base/Run.h"
#include "engine/text/TextInput.h"

namespace engine {

Keyboard& Keyboard::instance() {
    return service<Keyboard>();
}

void Keyboard::setFocused(TextInput* field) {
    m_focused = field;
    m_isInterrupted = true; // Its word may stand in a window of its own, and here we know of none.
}

Rectangle Keyboard::caretOnStage() const {
    if (!m_focused)
        return {};
    const Rectangle caret = m_focused->caret();
    const Point from = m_focused->toStage({caret.x, caret.y});
    const Point to = m_focused->toStage({caret.right(), caret.bottom()});
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

void Keyboard::type(std::string_view text) {
    if (m_focused)
        m_focused->type(text);
}

void Keyboard::compose(std::string_view unfinished) {
    if (m_focused)
        m_focused->compose(unfinished);
}

bool Keyboard::dropUnfitWord() {
    return m_focused && m_focused->dropUnfitWord();
}

void Keyboard::press(Key key, Shift shift) {
    if (const Ref<TextInput> field = m_focused) // A listener may end its view.
        field->press(key, shift);
}

void Keyboard::selectAll() {
    if (m_focused)
        m_focused->selectAll();
}

std::string Keyboard::selected() const {
    return m_focused ? m_focused->selected() : "";
}

} // namespace engine
