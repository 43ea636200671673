#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/display/DisplayObject.h"
#include "engine/text/Keyboard.h"
#include "engine/text/TextStyle.h"

namespace engine {

namespace event {
inline constexpr std::string_view kEnter = "enter"; // Of a single line; its default ends the focus.
} // namespace event

// A field the player types into. Raises "triggered" when tapped, "focusIn", "focusOut", "change" when the
// player (not the code) changes the text, and "enter" at the end of a single line; it then ends the focus,
// unless a listener prevents that. Loses its focus, and says so, when a touch could no longer reach it.
class TextInput : public DisplayObject {
public:
    TextInput(double width, double height, TextStyle style = {});
    ~TextInput() override;

    const std::string& text() const; // With an input method's unfinished word, if all of it fits.
    void setText(std::string text);
    const TextStyle& style() const;
    void setStyle(TextStyle style);
    void setPrompt(std::string text, Color color);
    void setMultiline(bool isMultiline);
    void setPassword(bool isPassword); // Shows dots, and can't be copied.
    void setMaxChars(int count);       // Of typed text; 0 is no limit.
    // "0-9", or ranges in brackets: "[0-9][a-z][A-Z]"; empty allows everything.
    void setRestrict(std::string characters);
    // What stands there is selected when the player comes: the first character takes its place.
    void setSelectedAtFocus(bool isSelected);

    bool hasFocus() const;
    void focus();
    void blur();
    void selectAll();

    void setVisible(bool isVisible) override;
    void setTouchable(bool isTouchable) override;
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

protected:
    void onDispose() override;

private:
    friend class Keyboard;

    void type(std::string_view text);
    void compose(std::string_view unfinished);
    void finishComposing(); // The word stays if all of it fits.
    bool dropUnfitWord();
    void dropComposed();
    void press(Keyboard::Key key, Keyboard::Shift shift);
    std::string selected() const;
    Rectangle caret() const;
    void enter();
    void edited(bool hasTextChanged); // By the player.
    void rearrange();
    void arrange() const;
    void onTouch(const Touch& touch);
    void onPressed(Point place);
    void selectTo(Point place);
    void onFrame();
    void listenWhileFocused();

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
