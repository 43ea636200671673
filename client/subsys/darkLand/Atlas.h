/*
 * Names the picture atlas that the dark land's screens share.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::darkLand {

inline constexpr Pictures kDark{"darkWorldMap"};

} // namespace client::darkLand
