#pragma once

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
    enum class Key { Backspace, Delete, Left, Right, Home, End, Enter };
    void press(Key key);

private:
    friend class TextInput;
    TextInput* m_focused = nullptr;
};

} // namespace engine
