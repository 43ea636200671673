#include "client/subsys/entry/MovieCreateUserPanel.h"

#include "client/subsys/entry/GuideUserModule.h"
#include "client/subsys/entry/NameInput.h"
#include "engine/app/App.h"

namespace client::entry {

namespace {

constexpr std::string_view kFirstStep = "rollOperate";
constexpr std::string_view kDone = "-1";

} // namespace

MovieCreateUserPanel::MovieCreateUserPanel(int width, int height) : CreateUserPanel(width, height) {}
MovieCreateUserPanel::~MovieCreateUserPanel() = default;

void MovieCreateUserPanel::playMovie() {
    m_opening = make<Opening>(whileAlive([this] {
        m_opening = nullptr;
        updateControls();
    }));
    m_opening->start();
    updateControls();
}

void MovieCreateUserPanel::onCreated() {
    CreateUserPanel::onCreated();
    updateControls();
}

// The view may come before the opening ends or after it.
void MovieCreateUserPanel::updateControls() {
    if (!p_submit)
        return;
    p_submit->setTouchable(!m_opening);
    p_name->SetStage(m_opening ? nullptr : &engine::App::instance().overlayStage());
}

void MovieCreateUserPanel::createUserServer(const std::string& cardId, const std::string& name,
                                            OnReply onReply) {
    GuideUserModule::instance().CreateUser(cardId, name, kFirstStep, kDone, std::move(onReply));
}

void MovieCreateUserPanel::onDispose() {
    CreateUserPanel::onDispose();
    if (m_opening)
        m_opening->dispose();
}

} // namespace client::entry
