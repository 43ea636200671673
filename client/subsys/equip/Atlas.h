#pragma once

#include "client/components/Pictures.h"

namespace client::equip {

inline constexpr Pictures kEquip{"equip"};

} // namespace client::equip
