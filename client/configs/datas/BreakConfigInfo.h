#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What the next break of a card costs, and what undoing it gives back.
struct BreakConfigInfo final : Record {
    using Record::Record;

    int color = row["color"].toInt();
    int breakTime = row["breakTime"].toInt();
    int gamepoint = row["gamepoint"].toInt();
    int soul = row["soul"].toInt();
    int cancelGoldPoint = row["cancelGoldPoint"].toInt();
    int returnGamePoint = row["returnGamePoint"].toInt();
    int returnSoul = row["returnSoul"].toInt();
};

} // namespace client
