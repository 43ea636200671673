#include "client/subsys/shop/PanelType0.h"

#include <algorithm>

namespace client::shop {

PanelType0::Entries PanelType0::readPage(const Value& reply, int page) {
    Entries entries = ServerList::readPage(reply, page);
    if (page != 0)
        return entries;
    std::vector<Value> wares(entries.list.items().begin(), entries.list.items().end());
    // Sorted as texts, as servers number their wares that way: 10 comes before 2.
    std::ranges::stable_sort(wares, {},
                             [](const Value& ware) { return std::to_string(ware["sort"].toInt()); });
    entries.list = Value::list();
    for (const Value& ware : wares)
        entries.list.append(ware);
    return entries;
}

} // namespace client::shop
