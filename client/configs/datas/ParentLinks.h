#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// Puts each record among the children of the one that its `parentID` names, in the table's order.
template <class T>
void linkToParents(const RecordTable<T>& records, std::vector<Ref<T>> T::*children,
                   std::string_view except = {}) {
    for (const Ref<T>& record : records) {
        Ref<T> parent = record->id == except ? nullptr : records.find(record->parentID);
        if (parent && parent != record)
            (parent.get()->*children).push_back(record);
    }
}

} // namespace client
