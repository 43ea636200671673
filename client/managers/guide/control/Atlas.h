/*
 * Names the picture atlas and the dialogue file that the tutorial's controls share.
 */
#pragma once

#include "client/components/Pictures.h"

#include <string_view>

namespace client::guide {

inline constexpr Pictures kGuide{"guide"};
inline constexpr std::string_view kDialogFile = "texture/guide/dialog.json";

} // namespace client::guide
