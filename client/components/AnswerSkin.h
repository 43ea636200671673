#pragma once

#include <string_view>

namespace client {

// The pictures of a box's small buttons. Both are in the atlas "common", and among the global textures for
// boxes that come before it is loaded.
inline constexpr std::string_view kAgreeSkin = "bagType_up";
inline constexpr std::string_view kDeclineSkin = "bagType_back";

// Wood for a caption that declines, else green. The caption is a language key or its text.
std::string_view answerSkin(std::string_view caption);

} // namespace client
