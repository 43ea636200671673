/*
 * Reads one row of the shop's table into fields once, while the record is built.
 */
#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// Goods of the integral shop.
struct IntegralShopConfigInfo final : Record {
    using Record::Record;

    std::string id = row["id"].toText();
    std::string icon = row["icon"].toText();
    int point = row["point"].toInt();   // The price.
    // A missing limit reads as 0, which is not the same as none.
    int limits = row["limits"].toInt(); // -1: none.
    std::string title = row["remark"].toText();
    std::string desc = row["desc"].toText();
    std::string type = row["type"].toText();
    std::string parmas = row["parmas"].toText();
};

} // namespace client
