#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextInput.h"

namespace client {

// A place to type into, as a child of any view. The scenes move up when a soft keyboard would hide it.
class InputField final : public engine::Container {
public:
    enum class Kind {
        Line,
        Bare,  // The same without padding, on a ground of the view's own.
        Count, // Digits; the first one typed takes the place of what stands there.
        Letter // Lines of ink on paper.
    };
    struct Form {
        engine::Size size;
        Kind kind = Kind::Line;
        int maxChars = 0;
        std::string prompt = {};  // Shown in a pale colour while the field is empty.
        std::string allowed = {}; // As `TextInput::setAllowed` takes it.
        int fontSize = 24;
        engine::HAlign align = engine::HAlign::Left;
    };
    static engine::TextStyle letterStyle(double fontSize); // Also for letters that are only read.

    explicit InputField(const Form& form);
    ~InputField() override;

    const std::string& text() const { return m_input->text(); }
    void setText(std::string text) { m_input->setText(std::move(text)); }
    engine::TextInput& input() const { return *m_input; }

    std::function<void()> onTyped; // Called when the player has changed the text.
    std::function<void()> onEnter; // Without it, the key ends the typing.

private:
    void liftAboveKeyboard();

    Ref<engine::TextInput> m_input;
};

} // namespace client
