#include "client/components/InputField.h"

#include "client/components/Labels.h"
#include "client/components/Motion.h"

namespace client {

namespace {

using Kind = InputField::Kind;

constexpr engine::Point kPadding{10, 4};
constexpr engine::Color kPromptColorOnPaper = 0x94744E;
constexpr engine::Color kLetterInk = 0x4B2A1A;
constexpr double kLetterLineSpacing = 12;
constexpr double kLetterIndent = 45;
constexpr int kCountSize = 30;
constexpr double kSecondTapSeconds = 1;

engine::TextStyle styleOf(const InputField::Form& form) {
    if (form.kind == Kind::Letter)
        return InputField::letterStyle(form.fontSize);
    const bool isCount = form.kind == Kind::Count;
    return {.size = static_cast<double>(isCount ? kCountSize : form.fontSize),
            .color = ink::kPlain,
            .align = isCount ? engine::HAlign::Center : form.align,
            .vertical = engine::VAlign::Middle};
}

} // namespace

engine::TextStyle InputField::letterStyle(double fontSize) {
    return {
        .size = fontSize, .color = kLetterInk, .lineSpacing = kLetterLineSpacing, .indent = kLetterIndent};
}

InputField::InputField(const Form& form) {
    const bool isLetter = form.kind == Kind::Letter;
    const bool isCount = form.kind == Kind::Count;
    if (!isLetter)
        addGround(*this, {0, 0, form.size.width, form.size.height}, Ground::Hollow);
    m_input = add<LayoutStageText>({});
    m_input->setViewPort(
        {kPadding.x, kPadding.y, form.size.width - 2 * kPadding.x, form.size.height - 2 * kPadding.y});
    m_input->setStyle(styleOf(form));
    m_input->setPrompt(form.prompt, isLetter ? kPromptColorOnPaper : ink::kPrompt);
    m_input->setMultiline(isLetter);
    m_input->setMaxChars(form.maxChars);
    m_input->setRestrict(isCount ? "0-9" : "");
    m_input->setSelectedAtFocus(isCount);
}

void InputField::setText(std::string text) {
    if (text.empty() && !this->text().empty())
        m_sent = later(*this, kSecondTapSeconds, [] {});
    m_input->setText(std::move(text));
}

} // namespace client
