#include "client/components/InputField.h"

#include "client/components/Labels.h"
#include "client/managers/LayerManager.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/display/Stage.h"

namespace client {

namespace {

constexpr engine::Point kPadding{10, 4};
constexpr engine::Color kPromptColor = 0x7F9AA8;
constexpr engine::Color kPromptColorOnPaper = 0x94744E;
constexpr engine::Color kLetterInk = 0x4B2A1A;
constexpr double kLetterLineSpacing = 12;
constexpr double kLetterIndent = 45;

engine::TextStyle styleOf(const InputField::Form& form) {
    if (form.isLetter)
        return InputField::letterStyle(form.fontSize);
    return {.size = static_cast<double>(form.fontSize),
            .color = ink::kPlain,
            .align = form.align,
            .vertical = engine::VAlign::Middle};
}

} // namespace

engine::TextStyle InputField::letterStyle(double fontSize) {
    return {
        .size = fontSize, .color = kLetterInk, .lineSpacing = kLetterLineSpacing, .indent = kLetterIndent};
}

InputField::InputField(const Form& form)
    : m_field(make<LayoutStageText>()),
      m_prompt(form.prompt),
      m_promptInk(form.isLetter ? kPromptColorOnPaper : kPromptColor),
      m_ink(styleOf(form).color) {
    if (form.isLetter)
        m_field->setParagraphs(kLetterLineSpacing, kLetterIndent);
    else
        addGround(*this, {0, 0, form.size.width, form.size.height}, Ground::Hollow);
    m_standIn = add<engine::TextField>(kPadding, form.size.width - 2 * kPadding.x,
                                       form.size.height - 2 * kPadding.y, "", styleOf(form));
    m_standIn->setShrinkToFit(true);
    m_field->setFontSize(form.fontSize);
    m_field->setColor(m_ink);
    m_field->setTextAlign(form.align);
    m_field->setVerticalAlign(styleOf(form).vertical);
    m_field->setMaxChars(form.maxChars);
    m_field->setRestrict(form.allowed);
    m_field->on(LayoutTextEvent::INPUT_TEXTCHANGE, whileAlive([this] {
                    showStandIn();
                    tell(onTyped);
                }));
    on(engine::event::kFrame, [this] { follow(); });
    on(engine::event::kRemovedFromStage, [this] {
        m_field->setStage(nullptr);
        m_place = {};
    });
    showStandIn();
}

InputField::~InputField() = default;

void InputField::setText(std::string text) {
    m_field->setText(std::move(text));
    showStandIn();
}

void InputField::onDispose() {
    m_field->dispose();
}

void InputField::follow() {
    LayerManager& layers = LayerManager::instance();
    input().setTouchable(layers.nativeParent->isTouchable());
    const engine::Rectangle place = m_standIn->bounds(layers.gameParent.get());
    const bool floats = std::exchange(m_place, place) == place && isInSight();
    if (floats == (input().parent() != nullptr))
        return;
    m_field->setViewPort(place);
    // The field is laid out in device pixels, so it belongs on the stage itself: the layers are scaled.
    m_field->setStage(floats ? &engine::App::instance().overlayStage() : nullptr);
    showStandIn();
}

bool InputField::isInSight() const {
    const engine::Container& popUps = *LayerManager::instance().messageParent;
    int firstAbove = 0;
    for (const DisplayObject* part = this; part; part = part->parent()) {
        if (!part->isVisible())
            return false;
        if (part->parent() == &popUps)
            firstAbove = popUps.indexOf(*part) + 1;
    }
    // The loading mask takes no touches, and must not take the keyboard from somebody who types.
    for (int i = firstAbove; i < popUps.childCount(); ++i) {
        if (popUps.childAt(i)->isVisible() && popUps.childAt(i)->isTouchable())
            return false;
    }
    return true;
}

void InputField::showStandIn() {
    m_standIn->setText(text().empty() ? m_prompt : text());
    m_standIn->setColor(text().empty() ? m_promptInk : m_ink);
    m_standIn->setVisible(text().empty() || !input().parent());
}

} // namespace client
