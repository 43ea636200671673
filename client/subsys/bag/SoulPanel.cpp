/*
 * Sorts the souls by quality, writes their number and hands the list on; the size is read before
 * the move.
 */
#include "client/subsys/bag/SoulPanel.h"

#include "client/subsys/bag/Capacity.h"
#include "client/subsys/selectCardPanel/SortFields.h"

namespace client::bag {

void SoulPanel::update(CardItemDatas list, Page page) {
    selectCardPanel::SortFields::of({"quality>"})->sort(list);
    p_count->setText(ofCapacity(list.size()));
    updateData(std::move(list), page);
}

} // namespace client::bag
