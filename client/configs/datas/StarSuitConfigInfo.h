#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A suit: five items that some star steps need.
struct StarSuitConfigInfo final : Record {
    using Record::Record;

    int color = row[0].toInt();
    std::string name = row[1].toText();
    std::string item0Id = row[2].toText();
    std::string item1Id = row[3].toText();
    std::string item2Id = row[4].toText();
    std::string item3Id = row[5].toText();
    std::string item4Id = row[6].toText();
};

} // namespace client
