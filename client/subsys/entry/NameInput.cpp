#include "client/subsys/entry/NameInput.h"

#include "client/managers/LayerManager.h"
#include "client/subsys/entry/LoginPictures.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"

namespace client::entry {

namespace {

// In coordinates of the surface: the input field doesn't move with the container.
constexpr engine::Rectangle kFieldPlace{211, 767, 218, 51};
constexpr engine::Point kFieldInPicture{6, 5};
const engine::TextStyle kTextStyle{
    .size = 30, .color = engine::kWhite, .align = engine::HAlign::Center, .vertical = engine::VAlign::Middle};

} // namespace

NameInput::NameInput() {
    add<engine::Image>({}, kLogin["name_input"]);
    m_standIn =
        add<engine::TextField>(kFieldInPicture, kFieldPlace.width, kFieldPlace.height, "", kTextStyle);
    m_field = make<LayoutStageText>();
    m_field->setEditable(true);
    engine::TextStyle onStage = kTextStyle;
    onStage.size *= DesignSurface::current().scale;
    m_field->input().setStyle(onStage);
    m_field->setViewPort(kFieldPlace);
    SetStage(&engine::App::instance().overlayStage());
    on(engine::event::kFrame, whileAlive([this] { update(); }));
}

NameInput::~NameInput() = default;

void NameInput::setText(std::string text) {
    m_field->setText(std::move(text));
    update();
}

void NameInput::SetStage(engine::Container* stage) {
    m_isOnStage = stage != nullptr;
    m_field->setStage(stage);
    update();
}

void NameInput::update() {
    const bool isCovered = LayerManager::instance().messageParent->childCount() > 0;
    m_field->setVisible(!isCovered);
    m_standIn->setVisible(isCovered || !m_isOnStage);
    if (m_standIn->isVisible())
        m_standIn->setText(m_field->text());
}

void NameInput::onDispose() {
    m_field->dispose();
}

} // namespace client::entry
