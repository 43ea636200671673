#pragma once

#include <string>
#include <string_view>
#include <utility>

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
    // Takes an unfinished word away that its field can't take, and that `text` lacks. False if there is none.
    bool dropUnfitWord();
    enum class Key { Backspace, Delete, Left, Right, Up, Down, Home, End, Enter };
    enum class Shift { Up, Down }; // Held down, the caret selects what it moves over.
    void press(Key key, Shift shift = Shift::Up);
    void selectAll();
    std::string selected() const; // Nothing of a secret.
    // Whether the input method must begin anew, because the word that it is at has been finished without it
    // or belongs to another field. Else that word would turn up again. Answers so once.
    bool takeInterruption() { return std::exchange(m_isInterrupted, false); }

private:
    friend class TextInput;
    void setFocused(TextInput* field);

    TextInput* m_focused = nullptr;
    bool m_isInterrupted = false;
};

} // namespace engine
