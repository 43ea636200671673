#pragma once

#include <string>

#include "engine/base/Run.h"

namespace client::trade {

// What the server has last told the hall. Kept for the whole run; empty before the first answer.
struct HallMemory {
    static HallMemory& instance() { return engine::service<HallMemory>(); }

    std::string note;
    std::string myOfficalRank;
};

} // namespace client::trade
