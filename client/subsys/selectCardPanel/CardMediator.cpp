/*
 * Turns a picking into the contents of the list and the frame, and passes the player's actions
 * back to the screen's hooks. `updateData` has to come first, since it stores both views and
 * starts the list's load; `buildData` then picks, marks and sorts the entries and has them drawn.
 * After that, changes of selection, page updates, the sort menu and the confirm button arrive
 * through callbacks bound during the build. `clear` lets go of both views, and later calls that
 * test `cardList` do nothing.
 */
#include "client/subsys/selectCardPanel/CardMediator.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"
#include "client/utils/Hooks.h"

namespace client::selectCardPanel {

void CardMediator::updateData(CardList& list, CardFrame& frame) {
    // Both views are stored before the load starts, because its completion can lead through
    // `onUpdateDataComplete` to `buildData`, which gives up while `cardList` is null.
    cardList = &list;
    cardFrame = &frame;
    list.updateData(whileAlive([this] { onCardListUpdateDataComplete(); }));
}

void CardMediator::buildData(const Picking& picking) {
    if (!cardList)
        return;
    CardList& list = *cardList;
    // This is a separate collection, so sorting it leaves the order of the list's stores alone.
    // The entries themselves are shared with the stores.
    list.itemDatas = entriesOf(picking.cardType);
    list.showedSelectedDatas = picking.selected;
    list.showedUnSelectedDatas = picking.locked;
    list.maxSelectCount = picking.maxSelectCount;
    list.onItemSelectStateChange =
        whileAlive([this](CardItem& row) { onCardListItemSelectStateChange(row); });
    list.onUpdateItems = whileAlive([this] { onCardListUpdateItems(); });
    list.hasLeader = hasLeader;
    list.hasExp = hasExp;
    list.hasEquip = hasEquip;
    list.markEntries(); // Before the sort: an order may ask what is chosen or locked.
    // Fragments have a fixed order, and `customSortField` is not asked for them. Without either
    // order the entries stay as `entriesOf` joined them.
    if (picking.cardType == CardType::Fragments)
        SortFields::of({SortFields::FRAG_QUALITY_1_0})->sort(list.itemDatas);
    else if (customSortField)
        customSortField->sort(list.itemDatas);
    buildFrame(picking.cardType);
    list.buildData();
    showCount();
}

void CardMediator::clear() {
    // The member becomes null before the list is emptied, while the local reference keeps the list
    // usable. A second `clear` therefore finds nothing to empty.
    if (const Ref<CardList> list = std::exchange(cardList, nullptr)) {
        list->itemDatas.clear();
        list->showedSelectedDatas.clear();
        list->showedUnSelectedDatas.clear();
        list->onItemSelectStateChange = nullptr;
    }
    if (const Ref<CardFrame> frame = std::exchange(cardFrame, nullptr))
        frame->searchList->onChanged = nullptr;
    onUpdateDataComplete = nullptr;
    onItemSelectStateChange = nullptr;
    onComfirm = nullptr;
    // The order goes too, so a mediator that is filled again needs a new one.
    customSortField = nullptr;
}

void CardMediator::onCardListUpdateDataComplete() {
    tell(onUpdateDataComplete);
}

void CardMediator::onCardListItemSelectStateChange(CardItem& row) {
    // The screen's hook runs first and may call `clear`; `showCount` then finds no list and leaves
    // the label alone.
    tell(onItemSelectStateChange, row);
    showCount();
}

void CardMediator::onCardListUpdateItems() {
    tell(onUpdateItems);
}

CardItemDatas CardMediator::entriesOf(CardType type) const {
    if (type == CardType::Fragments)
        return cardList->fragItemDatas;
    // Souls start from nothing, the other types from the raviks. Souls are appended behind them,
    // and as the sort is stable, raviks stay in front where an order sees a tie.
    CardItemDatas entries = type == CardType::Souls ? CardItemDatas() : cardList->ravikItemDatas;
    if (type == CardType::Cards)
        return entries;
    std::ranges::copy_if(cardList->soulItemDatas, std::back_inserter(entries), [type](const auto& soul) {
        return type != CardType::CardsAndPlainSouls || !CardConfigManager::isExpCard(soul->sourceId());
    });
    return entries;
}

void CardMediator::buildFrame(CardType type) {
    CardFrame& frame = *cardFrame;
    frame.confirmBtn->setVisible(true);
    frame.confirmBtn->off(engine::event::kTriggered); // Only the mediator that built last answers.
    frame.confirmBtn->onClick(whileAlive([this] { confirm(); }));
    frame.countLabel->setVisible(true);
    frame.leaderLabel->setVisible(hasLeader);
    frame.expLabel->setVisible(hasExp);
    // The other types get no sort menu, so they keep the order that `buildData` gave them.
    if (type == CardType::CardsAndSouls || type == CardType::Cards) {
        frame.showSearchList();
        frame.searchList->onChanged = whileAlive([this](int index) { onSearchChanged(index); });
    } else {
        frame.hideSearchList();
    }
}

void CardMediator::showCount() {
    if (cardList)
        cardFrame->countLabel->setText(std::to_string(cardList->selectedDatas().size()));
}

void CardMediator::onSearchChanged(int index) {
    // The menu's order replaces the one from `buildData` altogether. Choice and lock are fields of
    // the entries, so they move along with them.
    SortFields::forMenuEntry(index)->sort(cardList->itemDatas);
    cardList->updateItems();
}

void CardMediator::confirm() {
    // `clear` leaves this handler on the button, so a press after it must find no list and tell
    // nothing.
    if (cardList)
        tell(onComfirm, stillHeld(cardList->selectedDatas()));
}

} // namespace client::selectCardPanel
