/*
 * Common ground of the guild's lists: it turns server replies into pages of entries, hands each
 * entry to its row, and finds or removes entries over all loaded pages.
 */
#include "client/subsys/trade/panels/PanelType.h"

#include "client/components/Say.h"
#include "client/net/Codes.h"

namespace client::trade {

void PanelType::updateData(const Value& data) {
    if (data.isNull())
        reload();
    else
        showFirstPage(data);
}

ServerList::Entries PanelType::readPage(const Value& reply, int page) {
    if (page == 0)
        setTradeGold(reply["unionsGold"].toInt());
    return ServerList::readPage(reply, page);
}

void PanelType::fillRow(engine::DisplayObject& item, const Value& entry) {
    dynamic_cast<IItem&>(item).updateData(entry);
}

bool PanelType::isGranted(const Value& reply) {
    if (reply["r"] == Codes::ERR_NOT_ENOUGH_AUTHOR)
        reload();
    return succeeded(reply);
}

std::vector<Value> PanelType::entriesWith(std::string_view key, const Value& value) const {
    std::vector<Value> found;
    for (int page = 0; page < p_pageCount; ++page) {
        const Value entries = entriesOf(page);
        for (const Value& entry : entries.items()) {
            if (entry[key] == value)
                found.push_back(entry);
        }
    }
    return found;
}

void PanelType::dropEntries(std::string_view key, const Value& value) {
    for (int page = 0; page < p_pageCount; ++page) {
        Value entries = entriesOf(page);
        // Runs from the end, as a removal shifts what follows it: going forward with matches at 1
        // and 2, removing 1 would move the second match to 1 and the loop would step past it.
        for (int index = static_cast<int>(entries.size()) - 1; index >= 0; --index) {
            if (entries[index][key] == value)
                entries.remove(index);
        }
    }
    // One redraw after the last page is enough for all removals.
    updateItems();
}

} // namespace client::trade
