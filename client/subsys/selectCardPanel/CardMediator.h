#pragma once

#include <functional>

#include "client/subsys/selectCardPanel/CardFrame.h"
#include "client/subsys/selectCardPanel/CardList.h"
#include "client/subsys/selectCardPanel/SortFields.h"

namespace client::selectCardPanel {

// Which entries a picking offers.
enum class CardType { CardsAndSouls, Cards, Souls, Fragments, CardsAndPlainSouls /* No experience cards. */ };

struct Picking {
    CardType cardType = CardType::CardsAndSouls;
    SourceIds selected = {};
    SourceIds locked = {};
    int maxSelectCount = 1;
    bool mayBeEmpty = true; // Else the picker stays open when the player confirms without a card.
};

// Stands between a screen and the picker: fills the list and the frame, and tells the screen what is chosen.
class CardMediator : public engine::Living {
public:
    // Called by the picker at each opening: reads the stores, and then calls `onUpdateDataComplete`.
    void updateData(CardList& list, CardFrame& frame);
    virtual void buildData(const Picking& picking);
    void clear();

    Ref<CardList> cardList;
    Ref<CardFrame> cardFrame;
    Ref<SortFields> customSortField;
    bool hasLeader = false;
    bool hasExp = false;
    bool hasEquip = false;

    std::function<void()> onUpdateDataComplete;
    std::function<void(CardItem& row)> onItemSelectStateChange;
    std::function<void()> onUpdateItems;
    std::function<void(const Choice& choice)> onComfirm;

protected:
    virtual void onCardListUpdateDataComplete();
    virtual void onCardListItemSelectStateChange(CardItem& row);
    virtual void onCardListUpdateItems();

private:
    CardItemDatas entriesOf(CardType type) const;
    void buildFrame(CardType type);
    void showCount();
    void onSearchChanged(int index);
    void confirm();
};

// For feeding: the frame tells how much experience the chosen entries give.
class ExpCardMediator final : public CardMediator {
public:
    ExpCardMediator() { hasExp = true; }
    void buildData(const Picking& picking) override;

protected:
    void onCardListItemSelectStateChange(CardItem& row) override;

private:
    void showExp();
};

// For the team: cards that would cost more leadership than is left are locked.
class LeaderCardMediator final : public CardMediator {
public:
    LeaderCardMediator() { hasLeader = true; }

    int maxLeader = 0;
    int leaderBase = 0; // Leadership that is used already, outside this picking,
    SourceIds leaders;  // by these cards: choosing one of them costs nothing more.

protected:
    void onCardListItemSelectStateChange(CardItem& row) override;
    void onCardListUpdateItems() override;

private:
    int costOf(const CardItemData& entry) const;
    void showLeadership();
};

// For equipping: rows show what their cards wear.
class EquipCardMediator final : public CardMediator {
public:
    EquipCardMediator() { hasEquip = true; }
};

} // namespace client::selectCardPanel
