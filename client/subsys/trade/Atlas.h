#pragma once

#include "client/components/Pictures.h"

namespace client::trade {

inline constexpr Pictures kTrade{"trade"};

} // namespace client::trade
