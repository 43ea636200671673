/*
 * Opens and closes the menu by a button and keeps the marquee out of its way. Opening covers the
 * marquee and shows the panel, whose callback then begins to listen for touches on the whole game
 * layer; the end of a touch there, or a choice in the panel, leads to close. Closing drops that
 * listener at once but uncovers the marquee only in the callback of hide.
 */
#include "client/subsys/main/MoreMenu.h"

#include "client/managers/LayerManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/main/HomePictures.h"
#include "client/subsys/mainMenu/MorePanel.h"
#include "client/subsys/menuBtns/MenuButton.h"
#include "engine/display/Touch.h"

namespace client::main {

namespace {

constexpr engine::Point kButtonPos{520, 810};
constexpr engine::Point kPanelPos{560, 900}; // The point from which it grows.
constexpr double kPanelRightOfIt = 110;

} // namespace

MoreMenu::MoreMenu(Ref<NoticeBar> marquee) : m_marquee(std::move(marquee)) {
    auto button = add<TipButton>(kButtonPos, kHome["more_btn"]);
    button->setName("more");
    button->tip->setListenedMessages(
        {menuBtns::waitingFor(MessageBCEnum::NO_TITLE, MessageBCEnum::CAN_UPDATE),
         menuBtns::waitingFor(MessageBCEnum::NO_TITLE, MessageBCEnum::IS_REWARD),
         menuBtns::waitingFor(MessageBCEnum::NO_MSG), menuBtns::waitingFor(MessageBCEnum::CAN_ENERGY)});
    button->onClick(whileAlive([this] { m_isOpen ? close() : open(); }));
}

MoreMenu::~MoreMenu() = default;

void MoreMenu::open() {
    m_isOpen = true;
    m_marquee->setCovered(true);
    if (!m_panel) {
        m_panel = make<mainMenu::MorePanel>();
        // The pivot lies 110 left of the right edge, on the bottom: a panel 400 wide has it at x =
        // 290 and so spans 270 to 670.
        m_panel->setPivot({m_panel->width() - kPanelRightOfIt, m_panel->height()});
        m_panel->setPosition(kPanelPos);
        m_panel->onChosen = whileAlive([this] { close(); });
    }
    addChild(m_panel);
    m_panel->show(whileAlive([this] { closeWithNextTouch(); }));
}

void MoreMenu::closeWithNextTouch() {
    stopListening();
    m_touches = LayerManager::instance().gameParent->on(
        engine::event::kTouch, whileAlive([this](const engine::Event& event) {
            if (event.data<engine::Touch>()->phase == engine::TouchPhase::Ended)
                close();
        }));
}

void MoreMenu::close() {
    // A choice can also end a touch, so one tap may call this twice; the second call does nothing.
    if (!std::exchange(m_isOpen, false))
        return;
    stopListening();
    m_panel->hide(whileAlive([this] { m_marquee->setCovered(false); }));
}

void MoreMenu::stopListening() {
    if (m_touches != 0)
        LayerManager::instance().gameParent->off(std::exchange(m_touches, 0));
}

void MoreMenu::onDispose() {
    // The listener sits on the game layer, which does not go away with this menu.
    stopListening();
    if (m_panel)
        m_panel->dispose();
}

} // namespace client::main
