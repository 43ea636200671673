/*
 * Gives the formation code one shared way to its pictures.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::formation {

inline constexpr Pictures kFormation{"formation"};

} // namespace client::formation
