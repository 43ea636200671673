/*
 * Carries one opening of the picker from the request to the player's answer. `open` hooks itself
 * to the panel and the mediator; when the list's data is loaded, the mediator calls back and the
 * rows are built from the kept picking. Confirming and the close button both end in `close`, and
 * hooks tell the start and end of showing and hiding.
 */
#include "client/subsys/selectCardPanel/CardPicker.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/Hooks.h"

namespace client::selectCardPanel {

CardPicker::CardPicker(Ref<CardMediator> mediator, Ref<SortFields> order) : m_mediator(std::move(mediator)) {
    m_mediator->customSortField = std::move(order);
}

void CardPicker::open(Picking picking, OnConfirm onConfirm) {
    // While the picker shows, a second request is dropped together with its `onConfirm`.
    if (isOpen())
        return;
    // Kept as a member because the rows may be built after `open` has returned.
    m_picking = std::move(picking);
    m_panel = Game::instance().getMenuAs<SelectCardPanel>(MenuBtnEnum::SELECT_CARD_PANEL);
    m_panel->onClose = whileAlive([this] { close(); });
    m_mediator->onComfirm = whileAlive([this, onConfirm = std::move(onConfirm)](const Choice& choice) {
        // The button can still be hit while the picker shrinks.
        if (!isOpen() || (choice.empty() && !m_picking.mayBeEmpty))
            return;
        // Closing first makes `isOpen` false, so another hit on the button is turned away above.
        close();
        onConfirm(choice);
    });
    // Has to be set before `updateData` below, which starts the load at once if the panel's view
    // exists already.
    m_mediator->onUpdateDataComplete = whileAlive([this] {
        m_mediator->buildData(m_picking);
        tell(onUpdateDataComplete);
    });
    m_panel->updateData(m_mediator);
    tell(onShow);
    MessageBoxManager::instance().AddObject(m_panel,
                                            {.onDone = whileAlive([this] { tell(onShowComplete); })});
}

void CardPicker::close() {
    if (!isOpen())
        return;
    tell(onHide);
    MessageBoxManager::instance().RemoveObject(*m_panel,
                                               {.onDone = whileAlive([this] { tell(onHideComplete); })});
}

bool CardPicker::isOpen() const {
    return m_panel && MessageBoxManager::instance().isShowing(*m_panel);
}

void CardPicker::onDispose() {
    // Goes round `close`: the pop-up vanishes without its effect, and neither `onHide` nor
    // `onHideComplete` is told.
    if (isOpen())
        MessageBoxManager::instance().RemoveObject(*m_panel, {.hasEffect = false});
    if (m_panel)
        m_panel->clear();
    m_mediator->clear();
}

} // namespace client::selectCardPanel
