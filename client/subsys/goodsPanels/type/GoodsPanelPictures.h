/*
 * Gives the goods pop-up's sources one shared handle to their pictures.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::goodsPanels::type {

inline constexpr Pictures kGoodsPanel{"goods_panels_type0"};

} // namespace client::goodsPanels::type
