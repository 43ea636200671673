#pragma once

#include <string>

#include "engine/base/Run.h"

namespace client::trade {

// What the hall has last heard, for the whole run; empty before that.
struct HallMemory {
    static HallMemory& instance() { return engine::service<HallMemory>(); }

    std::string note;
    std::string myOfficalRank;
};

} // namespace client::trade
