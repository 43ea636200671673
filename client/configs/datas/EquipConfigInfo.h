#pragma once

#include "client/configs/datas/IdList.h"
#include "client/configs/datas/Record.h"

namespace client {

// A piece of equipment.
struct EquipConfigInfo final : Record {
    using Record::Record;

    std::string sourceID = row["id"].toText();
    std::string imageID = row["image"].toText();
    std::string name = row["name"].toText();
    int color = row["color"].toInt();
    std::string dec1 = row["property"].toText();
    std::string dec2 = row["desc"].toText();
    int add_str = row["str"].toInt();
    int add_com = row["com"].toInt();
    int add_int = row["int"].toInt();
    Value childEquip = row["comEquip"];       // Equipment ids and how many of each compose this one.
    int equipType = row["equipType"].toInt(); // Where it is worn, 1 to 6.
    // How many kinds of equipment it is composed from; 0: made from fragments; -1: neither.
    int type = static_cast<int>(childEquip.size());
    int price = row["price"].toInt();
    int sellPrice = row["sellPrice"].toInt();
    Value other = row["other"];
    std::vector<std::string> path = idList(row["fbid"]); // Dark-land battles where it can be won.
};

} // namespace client
