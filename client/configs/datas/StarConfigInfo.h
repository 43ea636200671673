#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// One step from a star level to the next: its chances and its price.
struct StarConfigInfo final : Record {
    using Record::Record;

    double successRio = realOrZero(row[0]);
    double failedRio = realOrZero(row[1]);
    int failedDownStar = row[2].toInt();
    int successUpStar = row[3].toInt();
    int gamePoint = row[4].toInt();
    int goldPoint = row[5].toInt();
    int suit = row[6].toInt();      // Whose items it needs; 0 or less: none.
    int suitCount = row[7].toInt(); // Of each item.
    int cardCount = row[8].toInt(); // Copies of the card.
};

} // namespace client
