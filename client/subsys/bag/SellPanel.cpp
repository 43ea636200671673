/*
 * Runs the page on which entries are picked for sale and priced. The choice lives in the
 * isSelected flag of the shared entries: a tap flips it, the filter button sets it, and chosen()
 * gathers the marked ones from records(). Whatever changes the flags or the list has to end in
 * showSums(), or the bar keeps an old count and total. The bar's sell button passes chosen() to
 * onSell.
 */
#include "client/subsys/bag/SellPanel.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/subsys/bag/Capacity.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/selectCardPanel/SortFields.h"
#include "client/utils/Hooks.h"

namespace client::bag {

namespace {

constexpr engine::Point kLockPos{524, 30};
constexpr engine::Point kFiltratePos{486, 852};
constexpr double kCoinsAnExperience = 0.8;
constexpr int kBestCheapGrade = 2;
constexpr std::string_view kMadeToBeSold = "21000003";

bool isLocked(const CardItemData& entry) {
    return entry.preview || entry.isRefine() || entry.lacksRecord();
}

// The one added to starLv keeps the base price for a card with no stars. A sellPrice of 100,
// starLv 2 and exp 52 give 100 * 3 + 41 = 341, the fraction of 41.6 being dropped. Widening comes
// before the product, so it is not worked out in int.
std::int64_t priceOf(const CardItemData& entry) {
    const CardInfo& card = *entry.cardInfo();
    return std::int64_t{card.statusConfig->sellPrice} * (card.starLv + 1) +
           static_cast<std::int64_t>(card.exp * kCoinsAnExperience);
}

// What the player has raised is worth more to him than its grade tells.
bool isCheap(const Ref<CardItemData>& entry) {
    const CardInfo& card = *entry->cardInfo();
    const bool isPlain = card.statusConfig->color <= kBestCheapGrade && !card.isRaised();
    return entry->actualSourceId() == kMadeToBeSold || (isPlain && !isLocked(*entry));
}

} // namespace

void SellListItem::updateData(Ref<CardItemData> entry) {
    m_entry = std::move(entry);
    showEntry(*m_entry);
    if (m_entry->isRavik())
        setSelectedSignVisible(false);
    showPrice(priceOf(*m_entry));
    showToggle(m_entry->isSelected);
    // Made once, then only shown or hidden, as a tap updates the same row again.
    if (!m_lock)
        m_lock = add<engine::Image>(kLockPos, kPicker["lock_icon"]);
    m_lock->setVisible(isLocked(*m_entry));
}

SellPanel::SellPanel() : m_bar(add<SellBottomBar>({})) {
    reportTaps();
    auto filtrate = add<GameButton>(kFiltratePos, kBag["filtrate"]);
    filtrate->setName("filtrate");
    filtrate->onClick(whileAlive([this] { chooseCheapOnes(); }));
    m_bar->onSell = whileAlive([this] { tell(onSell, chosen()); });
}

void SellPanel::update(CardItemDatas list, Page page) {
    selectCardPanel::SortFields::of({"isexp>", "quality<"})->sort(list);
    // The size must be read before the list is moved away.
    p_count->setText(ofCapacity(list.size()));
    updateData(std::move(list), page);
    showSums();
}

void SellPanel::onHeadTapped(SellListItem& row) {
    card::showCard(row.getData()->cardInfo());
}

void SellPanel::onRowTapped(SellListItem& row) {
    const Ref<CardItemData> entry = row.getData();
    if (isLocked(*entry))
        return;
    entry->isSelected = !entry->isSelected;
    row.updateData(entry);
    showSums();
}

void SellPanel::chooseCheapOnes() {
    CardItemDatas list = records();
    // Cheap entries go to the front with their order kept: dear A, cheap B, dear C, cheap D become
    // B, D, A, C, and `others` points to A.
    const auto others = std::stable_partition(list.begin(), list.end(), isCheap);
    if (others == list.begin()) {
        say::tip("BAG_NO_BC");
        return;
    }
    for (auto entry = list.begin(); entry != others; ++entry)
        (*entry)->isSelected = true;
    updateData(std::move(list));
    showSums();
}

CardItemDatas SellPanel::chosen() const {
    CardItemDatas entries = records();
    // Works on a copy, so the page keeps its unmarked entries.
    std::erase_if(entries, [](const Ref<CardItemData>& entry) { return !entry->isSelected; });
    return entries;
}

void SellPanel::showSums() {
    const CardItemDatas entries = chosen();
    std::int64_t total = 0;
    for (const Ref<CardItemData>& entry : entries)
        total += priceOf(*entry);
    m_bar->setPrice(entries.size());
    m_bar->setTotalPrice(total);
}

} // namespace client::bag
