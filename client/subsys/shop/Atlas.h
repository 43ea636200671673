#pragma once

#include "client/components/Pictures.h"

namespace client::shop {

inline constexpr Pictures kShop{"shop"};

// What lies behind every tab's page.
inline constexpr engine::Rectangle kPane{5, 174, 630, 718};

} // namespace client::shop
