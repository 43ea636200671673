#pragma once

#include <memory>
#include <string>

#include "engine/display/DisplayObject.h"
#include "engine/text/TextStyle.h"

namespace engine {

// A text on the screen: plain, or with a small part of HTML. Rendered sharp at the size at which it is
// seen, at most once a frame, only after a change.
class TextField : public DisplayObject {
public:
    enum class AutoSize { None, Horizontal, Vertical, Both };
    enum class Format { Plain, Markup };

    TextField(double width, double height, std::string text = {}, TextStyle style = {});
    ~TextField() override;

    const std::string& text() const;
    void setText(std::string text);
    // Markup: <font color='#RRGGBB' size='15'>, <b>, <br>, line feed, character references, and links
    // <a href='event:NAME'>, which raise "link" with NAME. Broken markup is shown as text.
    void setFormat(Format format);
    const TextStyle& style() const;
    void setStyle(TextStyle style);
    void setColor(Color color);

    void setWrap(bool wraps); // On when made.
    // The box follows the text. It grows to the right, from the middle of the given width, or to the left, as
    // the text is aligned. Texts that grow to the side don't wrap.
    void setAutoSize(AutoSize autoSize);
    // Smaller letters, not below 5, when the text doesn't fit its box.
    void setShrinkToFit(bool shrinks);

    // The box, not the letters. Changing it never scales.
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;

    // Measured at once, in own coordinates.
    Rectangle textBounds() const;
    Rectangle lastCharacterBox() const;
    double firstLineHeight() const;
    int lineCount() const;

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

protected:
    void onListening(std::string_view type, bool isListening) override;

private:
    void rearrange();
    void followTouch(const Touch& touch);

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
