#include "client/components/LayoutStageText.h"

#include "client/Edition.h"
#include "client/managers/LayerManager.h"
#include "client/utils/DesignSurface.h"
#include "engine/display/Stage.h"

namespace client {

namespace {

constexpr double kRounding = 0.5;

} // namespace

LayoutStageText::LayoutStageText() : m_input(make<engine::TextInput>(0, 0)) {
    m_input->on(engine::event::kTriggered, whileAlive([this] { liftAboveKeyboard(); }));
    m_input->on(engine::event::kFocusIn, whileAlive([this] { onFocusIn(); }));
    m_input->on(engine::event::kFocusOut, whileAlive([this] { onFocusOut(); }));
    m_input->on(engine::event::kChange,
                whileAlive([this] { raise(LayoutTextEvent::INPUT_TEXTCHANGE, text()); }));
}

LayoutStageText::~LayoutStageText() = default;

void LayoutStageText::setViewPort(const engine::Rectangle& design) {
    engine::Rectangle device = DesignSurface::current().toDevice(design);
    m_input->setPosition({device.x, device.y});
    m_input->setWidth(device.width);
    m_input->setHeight(device.height);
}

void LayoutStageText::setStage(engine::Container* stage) {
    if (stage)
        stage->addChild(m_input);
    else
        m_input->removeFromParent();
}

void LayoutStageText::setFontSize(int size) {
    m_style.size = size * DesignSurface::current().scale;
    m_input->setStyle(m_style);
}

void LayoutStageText::setColor(engine::Color color) {
    m_style.color = color;
    m_input->setStyle(m_style);
}

void LayoutStageText::setTextAlign(engine::HAlign align) {
    m_style.align = align;
    m_input->setStyle(m_style);
}

void LayoutStageText::setVerticalAlign(engine::VAlign align) {
    m_style.vertical = align;
    m_input->setStyle(m_style);
}

void LayoutStageText::setParagraphs(double lineSpacing, double indent) {
    m_style.lineSpacing = lineSpacing * DesignSurface::current().scale;
    m_style.indent = indent * DesignSurface::current().scale;
    m_input->setMultiline(true);
    m_input->setStyle(m_style);
}

// The soft keyboard takes the lower half of the window; iOS moves the view by itself.
void LayoutStageText::liftAboveKeyboard() {
    if (Edition::instance().isIos || !Edition::instance().hasSoftKeyboard || !m_input->stage())
        return;
    double middle = m_input->stage()->height() / 2;
    double bottom = m_input->toStage({0, 0}).y + m_input->height();
    if (bottom > middle + kRounding) // When the view is lifted already, a second call would lower it.
        LayerManager::instance().upStage(bottom - middle);
}

void LayoutStageText::restoreStage() {
    if (!Edition::instance().isIos)
        LayerManager::instance().restoreStage();
}

void LayoutStageText::onFocusIn() {
    if (!m_isFocusInClear)
        return;
    m_prompt = text();
    setText("");
}

void LayoutStageText::onFocusOut() {
    if (text().empty())
        setText(std::exchange(m_prompt, {}));
    restoreStage();
}

void LayoutStageText::onDispose() {
    m_input->dispose();
    restoreStage();
}

} // namespace client
