#pragma once

#include <functional>
#include <string>

#include "client/components/LayoutStageText.h"
#include "engine/text/TextField.h"

namespace client {

// A sunken place to type into, as a child of any view. The real field floats above everything, so this one
// puts it over its own place, and takes it away while it moves, is hidden, or lies under a pop-up.
class InputField final : public engine::Container {
public:
    struct Form {
        engine::Size size;
        int maxChars = 0;
        std::string prompt = {};  // Shown in a pale colour while the field is empty.
        std::string allowed = {}; // "0-9"; empty for everything.
        int fontSize = 24;
        engine::HAlign align = engine::HAlign::Left;
        bool isLetter = false; // Lines of ink without a ground, in place of one line in a hollow.
    };
    static engine::TextStyle letterStyle(double fontSize); // Also for letters that are only read.

    explicit InputField(const Form& form);
    ~InputField() override;

    const std::string& text() const { return m_field->text(); }
    void setText(std::string text);
    engine::TextInput& input() const { return m_field->input(); }

    std::function<void()> onTyped; // Called when the player has changed the text.

protected:
    void onDispose() override;

private:
    void follow();
    bool isInSight() const;
    void showStandIn();

    Ref<LayoutStageText> m_field;
    Ref<engine::TextField> m_standIn;
    std::string m_prompt;
    engine::Color m_promptInk;
    engine::Color m_ink;
    engine::Rectangle m_place; // On the design surface, in the last frame.
};

} // namespace client
