#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/display/DisplayObject.h"
#include "engine/text/Keyboard.h"
#include "engine/text/TextStyle.h"

namespace engine {

// A field the player types into; lives in the overlay scene. Raises "triggered" when tapped, "focusIn",
// "focusOut", and "change" when the player (not the code) changes the text. Loses its focus, and says so,
// when it is hidden, locked or taken off the stage.
class TextInput final : public DisplayObject {
public:
    TextInput(double width, double height, TextStyle style = {});
    ~TextInput() override;

    const std::string& text() const;
    void setText(std::string text);
    void setStyle(TextStyle style);
    void setPrompt(std::string text, Color color);
    void setEditable(bool isEditable);
    void setMultiline(bool isMultiline);
    void setPassword(bool isPassword); // Shows dots.
    void setMaxCharacters(int count);  // Of typed text; 0 is no limit.
    // "0-9", or ranges in brackets: "[0-9][a-z][A-Z]"; empty allows everything.
    void setAllowed(std::string characters);

    bool hasFocus() const;
    void focus();
    void blur();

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
    void press(Keyboard::Key key);
    Rectangle caret() const;
    void edited(bool hasTextChanged); // By the player.
    void rearrange();
    void arrange() const;
    void onTouch(const Touch& touch);
    void onFrame();
    void listenWhileFocused();

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
