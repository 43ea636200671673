/*
 * Lets the opening and the building of the creation view run side by side. While m_opening is set,
 * the name, dice and button take no touches; updateControls applies this whenever either side
 * changes.
 */
#include "client/subsys/entry/MovieCreateUserPanel.h"

#include "client/subsys/entry/GuideUserModule.h"

namespace client::entry {

namespace {

constexpr std::string_view kFirstStep = "rollOperate";
constexpr std::string_view kDone = "-1";

} // namespace

MovieCreateUserPanel::MovieCreateUserPanel(int width, int height) : CreateUserPanel(width, height) {}

void MovieCreateUserPanel::playMovie() {
    m_opening = make<Opening>(whileAlive([this] {
        // Cleared first, because updateControls reads it.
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
    // Without a view there is nothing to lock yet; onCreated calls again once it is there.
    if (p_submit)
        p_submit->setTouchable(!m_opening);
}

void MovieCreateUserPanel::createUserServer(const std::string& cardId, const std::string& name,
                                            OnReply onReply) {
    GuideUserModule::instance().CreateUser(cardId, name, kFirstStep, kDone, std::move(onReply));
}

void MovieCreateUserPanel::onDispose() {
    CreateUserPanel::onDispose();
    // Still set only if the panel goes before the opening ends.
    if (m_opening)
        m_opening->dispose();
}

} // namespace client::entry
