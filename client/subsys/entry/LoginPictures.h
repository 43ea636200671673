#pragma once

#include "client/components/Pictures.h"

namespace client::entry {

inline constexpr Pictures kLogin{"login"};

} // namespace client::entry
