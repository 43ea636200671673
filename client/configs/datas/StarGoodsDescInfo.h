#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What the item pop-up says about goods.
struct StarGoodsDescInfo final : Record {
    using Record::Record;

    std::string itemGet = row["get"].toText(); // How to obtain them.
    std::string itemUse = row["use"].toText(); // What they are for.
    int group = row["group"].toInt();
    int id = row["id"].toInt();
    std::string name = row["name"].toText();
    std::string viewId = row["viewId"].toText();
    std::string itemGetWay;
};

} // namespace client
