/*
 * Lists the fragment store as rows that a tap ticks, and sells the ticked kinds. update() reads
 * the store into new records, sorts them and hands them to the base, which carries ticks over only
 * for Page::Same. The ticks live in the records, not in the rows, so chosen() also finds those
 * scrolled out of view. showSums() has to follow each change of the ticks. A completed sale leads
 * back to update().
 */
#include "client/subsys/bag/FragPanel.h"

#include <algorithm>

#include "client/configs/FragConfigManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/selectCardPanel/SortFields.h"

namespace client::bag {

namespace {

Ref<FragConfigInfo> rowOf(const FragItemData& kind) {
    return FragConfigManager::instance().getFragInfo(kind.sourceId);
}

std::int64_t priceOf(const FragItemData& kind) {
    // Widened to 64 bits before the multiplication. 300 pieces at 50 coins give 15000 for the
    // kind.
    return std::int64_t{rowOf(kind)->sellPrice} * kind.num;
}

} // namespace

void FragItem::updateData(Ref<FragItemData> kind) {
    m_kind = std::move(kind);
    const Ref<FragConfigInfo> row = rowOf(*m_kind);
    setHead(m_kind->sourceId, row->name);
    CardInfoTouchObject().setCount(std::to_string(m_kind->num) + "l" + std::to_string(row->needNums));
    showPrice(priceOf(*m_kind));
    showToggle(m_kind->isSelected);
}

FragPanel::FragPanel() : m_bar(add<SellBottomBar>({})) {
    reportTaps();
    m_bar->onSell = whileAlive([this] { askToSell(); });
}

FragPanel::~FragPanel() = default;

void FragPanel::update(CardItemDatas, Page page) {
    Records kinds;
    const Value store = FragInfoManager::instance().GetInfo();
    for (const auto& [id, count] : store.entries()) {
        kinds.push_back(make<FragItemData>());
        kinds.back()->sourceId = id;
        kinds.back()->num = count.toInt();
    }
    const auto order = selectCardPanel::SortFields::of({"fragquality>"});
    // A result below 0 puts `a` first. The sort is stable, so equals stay in the order of the
    // store.
    std::ranges::stable_sort(kinds, [&](const Ref<FragItemData>& a, const Ref<FragItemData>& b) {
        return order->FragSortFunction(*a, *b) < 0;
    });
    p_count->setText(std::to_string(kinds.size()));
    updateData(std::move(kinds), page);
    // Comes after updateData(), which may have carried ticks over from the old records.
    showSums();
}

void FragPanel::onHeadTapped(FragItem& row) {
    card::showCard(card::freshCard(rowOf(*row.getData())->imageID));
}

void FragPanel::onRowTapped(FragItem& row) {
    const Ref<FragItemData> kind = row.getData();
    kind->isSelected = !kind->isSelected;
    // Refills this one row so that its toggle follows the record; the list is not rebuilt.
    row.updateData(kind);
    showSums();
}

std::vector<Lot> FragPanel::chosen() const {
    std::vector<Lot> lots;
    for (const Ref<FragItemData>& kind : records()) {
        if (kind->isSelected)
            lots.push_back({.id = kind->sourceId, .count = kind->num, .coins = priceOf(*kind)});
    }
    return lots;
}

void FragPanel::showSums() {
    const std::vector<Lot> lots = chosen();
    m_bar->setPrice(lots.size());
    m_bar->setTotalPrice(coinsOf(lots));
}

void FragPanel::askToSell() {
    if (!m_confirm) {
        m_confirm = make<FragSellConfirmPanel>(Wares::Fragments);
        m_confirm->onSellSuccess = whileAlive([this] {
            SoundManager::instance().stream(kSaleSound);
            update({}, Page::First);
        });
    }
    // The panel is kept between sales, so it gets the present choice each time.
    m_confirm->update(chosen());
    m_confirm->show();
}

} // namespace client::bag
