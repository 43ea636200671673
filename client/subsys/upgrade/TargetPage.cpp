/*
 * Gives a page its card in the middle and the picker that changes it. A tap on the table opens the
 * picker unless the page is busy, and the choice goes to the page's onSelectRoleCardConfirm. The
 * picker's events are passed on to virtual hooks, which derived pages override to follow the
 * picking.
 */
#include "client/subsys/upgrade/TargetPage.h"

#include "client/components/OnTap.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

using namespace selectCardPanel;

TargetPage::TargetPage() {
    // Added before everything else, so that it lies beneath the table and whatever derived pages
    // add.
    p_behind = add<engine::Container>({});
    p_behind->setTouchable(false);
    p_roleTable = add<RoleTable>(kTargetPos, kUpgrade);
    onTap(*p_roleTable, whileAlive([this] { pickTarget(); }));

    p_selectCardPanel = makePicker(make<CardMediator>(), p_sortField);
    p_selectCardPanel->onUpdateDataComplete = whileAlive([this] { updateDataCompleteHandler(); });
    p_selectCardPanel->mediator().onItemSelectStateChange =
        whileAlive([this](CardItem& row) { itemSelectStateChangeHandler(row); });
}

Ref<CardPicker> TargetPage::makePicker(Ref<CardMediator> mediator, Ref<SortFields> order) {
    const Ref<CardPicker> picker = make<CardPicker>(std::move(mediator), std::move(order));
    picker->onShow = whileAlive([this] { showSelectCardPanel(); });
    picker->onShowComplete = whileAlive([this] { onSelectCardPanelShown(); });
    picker->onHide = whileAlive([this] { hideSelectCardPanel(); });
    picker->onHideComplete = whileAlive([this] { onSelectCardPanelHidden(); });
    return picker;
}

Ref<GameButton> TargetPage::addAction(engine::Point position, std::string_view picture, std::string name) {
    const Ref<GameButton> button = add<GameButton>(position, kUpgrade[picture]);
    button->setName(std::move(name));
    return button;
}

void TargetPage::onDispose() {
    // The picker is made but not added as a child, so the page has to dispose of it itself.
    p_selectCardPanel->dispose();
}

void TargetPage::pickTarget() {
    if (isRunning() || p_selectCardPanel->isOpen())
        return;
    startSelectCard();
    p_selectCardPanel->open(
        {.cardType = CardType::Cards, .selected = p_roleTable->selectedIds(), .locked = lockedTargets()},
        whileAlive([this](const Choice& choice) {
            // A confirmed empty choice clears the page: null is passed on, and each page has to
            // cope with it.
            onSelectRoleCardConfirm(choice.empty() ? nullptr : choice[0].card);
        }));
}

} // namespace client::upgrade
