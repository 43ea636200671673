#pragma once

#include <string>
#include <string_view>

#include "engine/base/Geometry.h"

namespace engine {

class TextInput;

// Where keys, typed text and compositions go: to the one field with the focus.
class Keyboard {
public:
    static Keyboard& instance();

    TextInput* focused() const { return m_focused; }
    // Where an input method shows its list, in device pixels.
    Rectangle caretOnStage() const;
    void type(std::string_view text);
    void compose(std::string_view unfinished); // Of an input method; shown underlined.
    enum class Key { Backspace, Delete, Left, Right, Up, Down, Home, End, Enter };
    enum class Shift { Up, Down }; // Held down, the caret selects what it moves over.
    void press(Key key, Shift shift = Shift::Up);
    void selectAll();
    std::string selected() const; // Nothing of a secret.

private:
    friend class TextInput;
    TextInput* m_focused = nullptr;
};

} // namespace engine
