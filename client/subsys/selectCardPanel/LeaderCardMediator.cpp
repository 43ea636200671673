#include "client/subsys/selectCardPanel/CardMediator.h"

#include <algorithm>

namespace client::selectCardPanel {

void LeaderCardMediator::onCardListItemSelectStateChange(CardItem& row) {
    CardMediator::onCardListItemSelectStateChange(row);
    showLeadership();
}

// Also called at the end of every build, which draws a page.
void LeaderCardMediator::onCardListUpdateItems() {
    CardMediator::onCardListUpdateItems();
    showLeadership();
}

int LeaderCardMediator::costOf(const CardItemData& entry) const {
    return std::ranges::count(leaders, entry.actualSourceId()) > 0 ? 0 : entry.leadership();
}

void LeaderCardMediator::showLeadership() {
    if (!cardList)
        return;
    int used = leaderBase;
    for (const Ref<CardItemData>& entry : cardList->itemDatas)
        used += entry->isSelected ? costOf(*entry) : 0;
    const int left = std::max(0, maxLeader - used);
    // Where one card takes the other's place, the way back to the first one stays open.
    const SourceIds before = cardList->maxSelectCount == 1 ? cardList->showedSelectedDatas : SourceIds();
    for (const Ref<CardItem>& row : cardList->items()) {
        const CardItemData& entry = *row->getData();
        if (!entry.isSelected && !entry.isLocked)
            row->setLock(costOf(entry) > left && std::ranges::count(before, entry.actualSourceId()) == 0);
    }
    cardFrame->leaderLabel->setText(std::to_string(used) + "l" + std::to_string(maxLeader));
}

} // namespace client::selectCardPanel
