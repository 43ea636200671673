/*
 * Names the picture set from which the home screen's parts draw.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::main {

inline constexpr Pictures kHome{"mainui"};

} // namespace client::main
