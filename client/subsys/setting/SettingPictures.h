/*
 * Names the picture set that the settings panel and its switches share.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::setting {

inline constexpr Pictures kSetting{"setting"};

} // namespace client::setting
