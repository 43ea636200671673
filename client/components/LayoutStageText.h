#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextInput.h"

namespace client {

namespace LayoutTextEvent {
// Raised when the player, not the code, has changed the text; data: std::string, the new one.
inline constexpr std::string_view INPUT_TEXTCHANGE = "inputtextchange";
} // namespace LayoutTextEvent

// A field the player types into. It lies in the overlay scene, above all screens and boxes: hide it while one
// covers it. The scenes move up when the soft keyboard would hide it.
class LayoutStageText final : public engine::EventDispatcher {
public:
    LayoutStageText();
    ~LayoutStageText() override;

    void setViewPort(const engine::Rectangle& design); // On the 640 by 960 surface.
    // Puts it on top of a stage; null takes it off.
    void setStage(engine::Container* stage);

    const std::string& text() const { return m_input->text(); }
    void setText(std::string text) { m_input->setText(std::move(text)); }
    void setEditable(bool isEditable) { m_input->setEditable(isEditable); }
    void setFontSize(int size);
    void setColor(engine::Color color);
    void setTextAlign(engine::HAlign align);
    void setVerticalAlign(engine::VAlign align);
    void setParagraphs(double lineSpacing, double indent); // It then wraps, and takes more than one line.
    void setMaxChars(int count) { m_input->setMaxCharacters(count); }
    void setRestrict(std::string characters) { m_input->setAllowed(std::move(characters)); }
    bool isVisible() const { return m_input->isVisible(); }
    void setVisible(bool isVisible) { m_input->setVisible(isVisible); }
    // The text is a prompt: it goes when the player begins, and comes back when nothing was typed.
    void setIsFocusInClear(bool clears) { m_isFocusInClear = clears; }
    engine::TextInput& input() const { return *m_input; }

protected:
    void onDispose() override;

private:
    void liftAboveKeyboard();
    static void restoreStage();
    void onFocusIn();
    void onFocusOut();

    Ref<engine::TextInput> m_input;
    engine::TextStyle m_style;
    bool m_isFocusInClear = false;
    std::string m_prompt;
};

} // namespace client
