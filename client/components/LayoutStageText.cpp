#include "client/components/LayoutStageText.h"

#include "client/Edition.h"
#include "client/managers/LayerManager.h"
#include "engine/display/Stage.h"

namespace client {

namespace {

constexpr double kRounding = 0.5;

} // namespace

LayoutStageText::LayoutStageText()
    : TextInput(0, 0, {.color = engine::kWhite, .vertical = engine::VAlign::Middle}) {
    on(engine::event::kTriggered, [this] { liftAboveKeyboard(); });
    on(engine::event::kChange, [this] { raise(LayoutTextEvent::INPUT_TEXTCHANGE, text()); });
    on(engine::event::kFocusIn, [this] { onFocusIn(); });
    on(engine::event::kFocusOut, [this] { onFocusOut(); }); // Also when the field ends with its view.
}

void LayoutStageText::setViewPort(const engine::Rectangle& place) {
    setPosition({place.x, place.y});
    setWidth(place.width);
    setHeight(place.height);
}

void LayoutStageText::setStage(engine::Container* view) {
    if (view)
        view->addChild(this);
    else
        removeFromParent();
}

// The soft keyboard takes the lower half of the window; iOS moves the view by itself.
void LayoutStageText::liftAboveKeyboard() {
    if (Edition::instance().isIos || !Edition::instance().hasSoftKeyboard || !hasFocus())
        return;
    const double middle = stage()->height() / 2;
    const double bottom = toStage({0, height()}).y;
    if (bottom > middle + kRounding) // When the view is lifted already, a second call would lower it.
        LayerManager::instance().upStage(bottom - middle);
}

void LayoutStageText::onFocusIn() {
    if (!m_isFocusInClear)
        return;
    m_prompt = text();
    setText({});
}

void LayoutStageText::onFocusOut() {
    LayerManager::instance().restoreStage();
    if (std::string prompt = std::exchange(m_prompt, {}); text().empty())
        setText(std::move(prompt));
}

} // namespace client
