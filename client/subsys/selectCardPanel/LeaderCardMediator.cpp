#include "client/subsys/selectCardPanel/CardMediator.h"

#include "client/managers/TeamInfoManager.h"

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

void LeaderCardMediator::showLeadership() {
    if (!cardList)
        return;
    int used = leaderBase;
    for (const Ref<CardItemData>& entry : cardList->itemDatas)
        used += entry->isSelected ? entry->leadership() : 0;
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    for (const Ref<CardItem>& row : cardList->items()) {
        const CardItemData& entry = *row->getData();
        if (entry.isSelected || entry.isLocked)
            continue;
        // Making a member the captain never costs more than the team does now.
        const bool isFree = cardList->maxSelectCount == 1 && team && team->checkInTeam(*entry.cardInfo());
        row->setLock(!isFree && used + entry.leadership() > maxLeader);
    }
    cardFrame->leaderLabel->setText(std::to_string(used) + "l" + std::to_string(maxLeader));
}

} // namespace client::selectCardPanel
