/*
 * Makes the shop's pictures available by name under one shared constant.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::mysteryShop {

inline constexpr Pictures kMystery{"mystery_shop"};

} // namespace client::mysteryShop
