#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// An item of a suit.
struct StarSuitItemConfigInfo final : Record {
    using Record::Record;

    int color = row["color"].toInt();
    std::string id = row["id"].toText();
    std::string name = row["name"].toText();
    std::string desc = row["desc"].toText();
};

} // namespace client
