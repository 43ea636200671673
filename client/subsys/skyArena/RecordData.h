#pragma once

#include <string>

#include "client/Basics.h"

namespace client::skyArena {

// One of the player's latest fights.
struct RecordData {
    explicit RecordData(const Value& entry);

    bool isWin;
    std::string recid;
    std::string dec; // These two are markup.
    std::string time;
};

} // namespace client::skyArena
