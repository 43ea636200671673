/*
 * Loads what the player holds, shows it in pages of rows and keeps track of what is chosen. The
 * lists filled by `updateData` are the supply; its user puts the entries to show into `itemDatas`,
 * sets the ids and limits, then calls `markEntries` and `buildData`, in that order. The entries
 * hold the choice across all pages, while rows only mirror those on the current one. A tap changes
 * a row, the row reports back, and `onSelectChanged` writes the entry, applies the limit and tells
 * the listener.
 */
#include "client/subsys/selectCardPanel/CardList.h"

#include <algorithm>
#include <map>
#include <memory>

#include "client/managers/CardInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/card/Cards.h"
#include "client/utils/Hooks.h"

namespace client::selectCardPanel {

namespace {

constexpr engine::Rectangle kArea{27, 135, 571, 588};
constexpr engine::Point kPageLabelPos{37, 80};
constexpr double kRowScale = 0.95;
constexpr double kRowGap = 10;
constexpr double kDimmed = 0.5;

// Removes just the first match, so each id in the list is used up by one entry: with "a" listed
// twice, two copies are marked and a third is not.
bool takeOne(SourceIds& ids, const std::string& id) {
    const auto found = std::ranges::find(ids, id);
    if (found == ids.end())
        return false;
    ids.erase(found);
    return true;
}

CardItemDatas heldSouls() {
    CardItemDatas souls;
    const Value bag = BagModule::instance().GetItems();
    for (const auto& [id, count] : bag.entries()) {
        // Owned cards in the bag are skipped here, as they are loaded with their records. A count
        // of 3 gives three separate entries, each of which can be chosen alone.
        for (int copy = 0; !CardInfoManager::IsRavikById(id) && copy < count.toInt(); ++copy)
            souls.push_back(make<CardItemData>(id));
    }
    return souls;
}

CardItemDatas heldFragments() {
    CardItemDatas kinds;
    const Value store = FragInfoManager::instance().GetInfo();
    for (const auto& [id, count] : store.entries()) {
        // One entry for each kind, whatever the count; the count is only shown as text.
        kinds.push_back(make<CardItemData>(id));
        kinds.back()->num = count.toText();
    }
    return kinds;
}

} // namespace

// Counts how often each id has come up so far and keeps a pick while the goods cover it. With 2
// held and the same id picked three times, the first two stay and the third is dropped.
Choice stillHeld(const Choice& choice) {
    Choice held;
    std::map<std::string, int> needed;
    for (const Picked& entry : choice) {
        const std::string& id = entry.sourceId;
        const int count = FragInfoManager::IsFragById(id) ? FragInfoManager::instance().getItem(id)
                                                          : BagModule::instance().getItem(id);
        if (++needed[id] <= count)
            held.push_back(entry);
    }
    return held;
}

CardList::CardList() : PagedList({.area = kArea, .gap = kRowGap}) {
    p_pageLabel->setPosition(kPageLabelPos);
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = [this](engine::DisplayObject& row, const engine::Touch& touch) {
        onRowTapped(dynamic_cast<CardItem&>(row), touch);
    };
}

CardList::~CardList() = default;

// Souls and fragments are replaced at once, owned cards only when the last record has arrived. If
// every record is already known, `onComplete` runs before this method returns. Records that had to
// be fetched are added as they arrive, so the order need not be that of the bag.
void CardList::updateData(std::function<void()> onComplete) {
    soulItemDatas = heldSouls();
    fragItemDatas = heldFragments();
    // Each load gathers its own: another may begin before this one is complete.
    struct Load {
        CardItemDatas cards;
        std::size_t missing = 0;
    };
    const auto load = std::make_shared<Load>();
    const auto show = [this, load, onComplete = std::move(onComplete)] {
        ravikItemDatas = std::move(load->cards);
        onComplete();
    };
    for (const std::string& id : BagModule::instance().GetRaviks()) {
        if (const Ref<CardInfo> known = CardInfoManager::GetCardInfo(id)) {
            load->cards.push_back(make<CardItemData>(known));
            continue;
        }
        ++load->missing;
        CardInfoManager::SyncGetCardInfo(id, whileAlive([load, show](const Ref<CardInfo>& card) {
                                             load->cards.push_back(make<CardItemData>(card));
                                             if (--load->missing == 0)
                                                 show();
                                         }));
    }
    if (load->missing == 0)
        show();
}

void CardList::markEntries() {
    // Working copies, since `takeOne` uses up the ids and the members must last for the next
    // build.
    SourceIds selected = showedSelectedDatas;
    SourceIds locked = showedUnSelectedDatas;
    for (const Ref<CardItemData>& entry : itemDatas) {
        entry->isSelected = takeOne(selected, entry->actualSourceId());
        entry->hasLeader = hasLeader;
        entry->hasExp = hasExp;
        entry->hasEquip = hasEquip;
    }
    // The copy to be kept is one that is not chosen, as long as there is one.
    for (bool isChosen : {false, true}) {
        for (const Ref<CardItemData>& entry : itemDatas) {
            // With two copies of one card, one chosen and one to be locked, the first pass locks
            // the unchosen copy. `takeOne` stands first so that an entry without a record still
            // uses up its id.
            if (entry->isSelected == isChosen)
                entry->isLocked = takeOne(locked, entry->actualSourceId()) || entry->lacksRecord();
        }
    }
}

void CardList::buildData() {
    // Only a negative limit becomes 1. Zero stays, and then any tapped row is turned back at once.
    if (maxSelectCount < 0)
        maxSelectCount = 1;
    showRecords(static_cast<int>(itemDatas.size()));
    onPageDrawn();
}

void CardList::updateItems() {
    PagedList::updateItems();
    onPageDrawn();
}

Choice CardList::selectedDatas() const {
    Choice choice;
    for (const Ref<CardItemData>& entry : itemDatas) {
        if (entry->isSelected)
            choice.push_back({entry->actualSourceId(), entry->isRavik() ? entry->cardInfo() : nullptr});
    }
    return choice;
}

std::vector<Ref<CardItem>> CardList::items() const {
    std::vector<Ref<CardItem>> rows;
    for (int slot = 0; slot < p_scrollContainer->itemCount(); ++slot) {
        // A row that has not been given an entry yet is left out, so callers may use `getData()`
        // without a check.
        if (auto* row = static_cast<CardItem*>(p_items[slot].get()); row->getData())
            rows.emplace_back(row);
    }
    return rows;
}

Ref<engine::DisplayObject> CardList::createItem(int) {
    Ref<CardItem> row = make<CardItem>();
    row->setScale(kRowScale);
    row->onSelectChanged = whileAlive([this](CardItem& changed) { onSelectChanged(changed); });
    return row;
}

void CardList::fillItem(engine::DisplayObject& item, int record) {
    // Filling a row can change its choice and so call `onSelectChanged`. The flag keeps the limit
    // from being applied then; the listener is still told.
    m_isDrawing = true;
    static_cast<CardItem&>(item).updateData(itemDatas[record]);
    m_isDrawing = false;
}

int CardList::rowCount() const {
    return itemDatas.empty() ? 0 : PagedList::rowCount(); // A mediator that leaves clears `itemDatas`.
}

void CardList::setPageIndex(int value) {
    PagedList::setPageIndex(value);
    onPageDrawn();
}

void CardList::onPageDrawn() {
    UpdateSelectedDisplayStatus();
    tell(onUpdateItems);
}

void CardList::onRowTapped(CardItem& row, const engine::Touch& touch) {
    // The head opens the card's details and leaves the choice alone, even on a locked row.
    if (touch.target == &row.head())
        card::showCard(row.getData()->cardInfo());
    else
        row.setSelected(!row.isSelected());
}

void CardList::onSelectChanged(CardItem& row) {
    // Written before the limit is checked, because `selectedCount` counts entries and must include
    // this one.
    row.getData()->isSelected = row.isSelected();
    // While a page is drawn, the rows further down still show entries that may be chosen elsewhere by now.
    if (row.isSelected() && !m_isDrawing) {
        if (maxSelectCount == 1) {
            keepOnly(row);
        } else if (selectedCount() > maxSelectCount) {
            // Calls this method again for the same row, and that inner call clears the entry,
            // tells the listener and refreshes the dimming; hence the plain return. With a limit
            // of 5, a sixth tap makes the count 6 and is undone here.
            row.setSelected(false);
            return;
        }
    }
    tell(onItemSelectStateChange, row);
    UpdateSelectedDisplayStatus();
}

// Clears the entries first, as the earlier choice may be on another page. Entries are compared by
// identity, so a second copy with the same id is cleared too. The rows that change then report
// themselves.
void CardList::keepOnly(const CardItem& row) {
    for (const Ref<CardItemData>& entry : itemDatas)
        entry->isSelected = entry == row.getData();
    for (const Ref<CardItem>& other : items())
        other->setSelected(other == &row);
}

int CardList::selectedCount() const {
    return static_cast<int>(
        std::ranges::count(itemDatas, true, [](const auto& entry) { return entry->isSelected; }));
}

void CardList::UpdateSelectedDisplayStatus() {
    // With a limit of 1 nothing is dimmed, because tapping another row replaces the choice. With a
    // limit of 3 and three chosen, the other rows go to half alpha, though they still take taps.
    const bool isFull = maxSelectCount > 1 && selectedCount() >= maxSelectCount;
    for (const Ref<CardItem>& row : items())
        row->setAlpha(isFull && !row->isSelected() ? kDimmed : 1);
}

} // namespace client::selectCardPanel
