/*
 * Reads one row of the fragment table into plain fields once, while the record is built.
 */
#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A card fragment: enough of them become a card.
struct FragConfigInfo final : Record {
    using Record::Record;

    std::string cardId = row["cardId"].toText();
    int color = row["color"].toInt();
    std::string sourceID = row["id"].toText();
    std::string imageID = row["image"].toText();
    std::string name = row["name"].toText();
    int needNums = row["needNums"].toInt();
    int sellPrice = row["price"].toInt();
    // Read without `realOrZero`, so a missing value stays not-a-number here.
    double fragNum = row["fragNum"].toReal();
    double fragPoint = row["fragPoint"].toReal();
};

} // namespace client
