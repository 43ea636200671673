#pragma once

#include <array>

namespace engine {

// Four rows (red, green, blue, alpha) of five: the shares of r, g, b, a, and a constant.
using ColorMatrix = std::array<float, 20>;

inline constexpr ColorMatrix kGrey{0.3086f, 0.6094f, 0.082f, 0, 0, 0.3086f, 0.6094f, 0.082f, 0, 0,
                                   0.3086f, 0.6094f, 0.082f, 0, 0, 0,       0,       0,      1, 0};

} // namespace engine
