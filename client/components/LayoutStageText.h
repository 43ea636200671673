#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextInput.h"

namespace client {

namespace LayoutTextEvent {
// Raised when the player, not the code, has changed the text; data: std::string, the new one.
inline constexpr std::string_view INPUT_TEXTCHANGE = "inputtextchange";
} // namespace LayoutTextEvent

// A field to type into, as a child of any view. The scenes move up when a soft keyboard would hide it.
class LayoutStageText final : public engine::TextInput {
public:
    LayoutStageText();

    void setViewPort(const engine::Rectangle& place); // In the view's units.
    void setStage(engine::Container* view);           // Puts it on top of a view; null takes it off.
    void setEditable(bool isEditable) { setTouchable(isEditable); } // Else it only shows its text.
    void setFontSize(int size) { change(&engine::TextStyle::size, static_cast<double>(size)); }
    void setColor(engine::Color color) { change(&engine::TextStyle::color, color); }
    void setTextAlign(engine::HAlign align) { change(&engine::TextStyle::align, align); }
    // The text is a prompt: it goes when the player begins, and comes back when nothing was typed.
    void setIsFocusInClear(bool clears) { m_isFocusInClear = clears; }

private:
    template <class T>
    void change(T engine::TextStyle::*part, T value) {
        engine::TextStyle changed = style();
        changed.*part = value;
        setStyle(std::move(changed));
    }
    void liftAboveKeyboard();
    void onFocusIn();
    void onFocusOut();

    bool m_isFocusInClear = false;
    std::string m_prompt;
};

} // namespace client
