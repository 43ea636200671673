#include "client/components/InputField.h"

#include "client/Edition.h"
#include "client/components/Labels.h"
#include "client/managers/LayerManager.h"
#include "client/utils/Hooks.h"
#include "engine/display/Stage.h"

namespace client {

namespace {

using Kind = InputField::Kind;

constexpr engine::Point kPadding{10, 4};
constexpr engine::Color kPromptColor = 0x7F9AA8;
constexpr engine::Color kPromptColorOnPaper = 0x94744E;
constexpr engine::Color kLetterInk = 0x4B2A1A;
constexpr double kLetterLineSpacing = 12;
constexpr double kLetterIndent = 45;
constexpr int kCountSize = 30;
constexpr double kRounding = 0.5;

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
    if (form.kind == Kind::Line || form.kind == Kind::Count)
        addGround(*this, {0, 0, form.size.width, form.size.height}, Ground::Hollow);
    const engine::Point padding = form.kind == Kind::Bare ? engine::Point() : kPadding;
    m_input = add<engine::TextInput>(padding, form.size.width - 2 * padding.x,
                                     form.size.height - 2 * padding.y, styleOf(form));
    m_input->setPrompt(form.prompt, isLetter ? kPromptColorOnPaper : kPromptColor);
    m_input->setMultiline(isLetter);
    m_input->setMaxCharacters(form.maxChars);
    m_input->setAllowed(form.kind == Kind::Count ? "0-9" : form.allowed);
    m_input->setSelectedAtFocus(form.kind == Kind::Count);
    m_input->on(engine::event::kChange, whileAlive([this] { tell(onTyped); }));
    m_input->on(engine::event::kEnter, whileAlive([this](engine::Event& event) {
                    if (!onEnter)
                        return;
                    event.preventDefault();
                    tell(onEnter);
                }));
    m_input->on(engine::event::kTriggered, whileAlive([this] { liftAboveKeyboard(); }));
    // Also when the field leaves with its view.
    m_input->on(engine::event::kFocusOut, [] {
        if (!Edition::instance().isIos)
            LayerManager::instance().restoreStage();
    });
}

InputField::~InputField() = default;

// The soft keyboard takes the lower half of the window; iOS moves the view by itself.
void InputField::liftAboveKeyboard() {
    if (Edition::instance().isIos || !Edition::instance().hasSoftKeyboard || !stage())
        return;
    const double middle = stage()->height() / 2;
    const double bottom = m_input->toStage({0, m_input->height()}).y;
    if (bottom > middle + kRounding) // When the view is lifted already, a second call would lower it.
        LayerManager::instance().upStage(bottom - middle);
}

} // namespace client
