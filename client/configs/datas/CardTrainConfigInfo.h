#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What one training of a card costs.
struct CardTrainConfigInfo final : Record {
    using Record::Record;

    int needGamePoint = row["needpoint"].toInt(); // When 0, it is paid in gold points.
    int needGlodPoint = row["needmoney"].toInt();
    int train = row["train"].toInt(); // Training items.
};

} // namespace client
