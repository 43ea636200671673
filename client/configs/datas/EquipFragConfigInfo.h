#pragma once

#include "client/configs/datas/IdList.h"
#include "client/configs/datas/Record.h"

namespace client {

// A fragment of equipment.
struct EquipFragConfigInfo final : Record {
    using Record::Record;

    std::string equipId = row["equipId"].toText();
    int color = row["color"].toInt();
    std::string sourceID = row["id"].toText();
    std::string imageID = row["image"].toText();
    std::string name = row["name"].toText();
    int needNums = row["num"].toInt(); // How many of them make the equipment.
    int sellPrice = row["sellPrice"].toInt();
    std::vector<std::string> path = idList(row["fbid"]); // Dark-land battles where it can be won.
};

} // namespace client
