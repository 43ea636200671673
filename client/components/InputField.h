#pragma once

#include <string>

#include "client/components/LayoutStageText.h"
#include "engine/base/FrameClock.h"

namespace client {

// A place to type into, on a ground of its own.
class InputField final : public engine::Container {
public:
    enum class Kind {
        Line,
        Count, // Digits; the first one typed takes the place of what stands there.
        Letter // Lines of ink on paper, without the ground.
    };
    struct Form {
        engine::Size size;
        Kind kind = Kind::Line;
        int maxChars = 0;
        std::string prompt = {}; // Shown in a pale colour while the field is empty.
        int fontSize = 24;
        engine::HAlign align = engine::HAlign::Left;
    };
    static engine::TextStyle letterStyle(double fontSize); // Also for letters that are only read.

    explicit InputField(const Form& form);

    const std::string& text() const { return m_input->text(); }
    void setText(std::string text);
    // It was emptied a moment ago, as its text was sent: a second tap on the button asks for no words.
    bool wasJustSent() const { return text().empty() && m_sent && !m_sent->isDone(); }
    LayoutStageText& input() const { return *m_input; }

private:
    Ref<LayoutStageText> m_input;
    Ref<engine::DelayedCall> m_sent;
};

} // namespace client
