#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A player level.
struct RoleConfigInfo final : Record {
    using Record::Record;

    int ctl = row["ctl"].toInt();     // Leadership.
    int engry = row["engry"].toInt(); // Most energy.
    int lv = row["lv"].toInt();
    int needexp = row["needexp"].toInt(); // Where the level begins.
};

} // namespace client
