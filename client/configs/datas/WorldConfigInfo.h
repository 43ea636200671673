#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A world of the campaign.
struct WorldConfigInfo final : Record {
    using Record::Record;

    std::string id = row["id"].toText();
    std::string name = row["name"].toText();
    std::string pid = row["pid"].toText();
};

} // namespace client
