#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/PagedList.h"
#include "client/subsys/selectCardPanel/CardItem.h"

namespace client::selectCardPanel {

// One thing that the player has chosen.
struct Picked {
    std::string sourceId;
    Ref<CardInfo> card; // Null for souls, experience cards and fragments.
};
using Choice = std::vector<Picked>;
Choice stillHeld(const Choice& choice); // Without what has left the player's goods since.

// Source ids; each marks one entry, so an id that stands twice marks two copies.
using SourceIds = std::vector<std::string>;

// The picker's pages of rows, and which of them are chosen. Add it at (0, 0).
class CardList final : public PagedList {
public:
    CardList();
    ~CardList() override;

    // Reads the three kinds of entries from the stores; complete when every card's record is there.
    void updateData(std::function<void()> onComplete);
    void markEntries(); // Says in each of `itemDatas` whether it is chosen or locked, and what its row shows.
    void buildData();   // Shows their first page.
    void updateItems() override; // Draws the current page.

    Choice selectedDatas() const;
    std::vector<Ref<CardItem>> items() const; // The rows of the current page.

    CardItemDatas ravikItemDatas;
    CardItemDatas soulItemDatas; // One for each copy, experience cards included.
    CardItemDatas fragItemDatas;

    // What the next build shows.
    CardItemDatas itemDatas;
    SourceIds showedSelectedDatas;
    SourceIds showedUnSelectedDatas; // Locked.
    int maxSelectCount = 1;
    bool hasLeader = false;
    bool hasExp = false;
    bool hasEquip = false;

    std::function<void(CardItem& row)> onItemSelectStateChange;
    std::function<void()> onUpdateItems;

protected:
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillItem(engine::DisplayObject& item, int record) override;
    int rowCount() const override;
    void setPageIndex(int value) override;

private:
    void onPageDrawn();
    void onRowTapped(CardItem& row, const engine::Touch& touch);
    void onSelectChanged(CardItem& row);
    void keepOnly(const CardItem& row);
    int selectedCount() const;
    void UpdateSelectedDisplayStatus();

    bool m_isDrawing = false;
};

} // namespace client::selectCardPanel
