#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What the cards of a series wear at an equipment colour, and what that gives.
struct NianConfigInfo final : Record {
    using Record::Record;

    int addStr = row["addStr"].toInt();
    int addCom = row["addCom"].toInt();
    int addInt = row["addInt"].toInt();
    int addOther = row["addOther"].toInt();
    int addSumStr = row["addSumStr"].toInt();
    int addSumCom = row["addSumCom"].toInt();
    int addSumInt = row["addSumInt"].toInt();
    int addSumOther = row["addSumOther"].toInt();
    std::string cardFieldColor = row["cardFieldColor"].toText(); // Colour number of the card's name.
    int color = row["color"].toInt();
    int gamepoint = row["gamepoint"].toInt();
    Value index = row["index"]; // The equipment ids to wear.
    int lv = row["lv"].toInt();
    std::string lvName = row["lvName"].toText(); // Appended to the card's name.
    int series = row["series"].toInt();
};

} // namespace client
