/*
 * Lets the summon views look up their textures by name in one shared atlas.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::summon {

inline constexpr Pictures kSummon{"summon"};

} // namespace client::summon
