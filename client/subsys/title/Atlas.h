/*
 * Names the picture set "title", shared by the title code.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::title {

inline constexpr Pictures kTitle{"title"};

} // namespace client::title
