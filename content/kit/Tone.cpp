#include "content/kit/Tone.h"

#include <algorithm>
#include <cmath>

namespace content {
namespace {

constexpr Color kSunlight = 0xFFF6DC;
constexpr Color kDusk = 0x1E1B3A;

int channel(Color color, int shift) {
    return static_cast<int>(color >> shift & 0xFF);
}

} // namespace

Color mix(Color first, Color second, double share) {
    share = std::clamp(share, 0.0, 1.0);
    Color mixed = 0;
    for (int shift : {16, 8, 0}) {
        const double value = channel(first, shift) * (1 - share) + channel(second, shift) * share;
        mixed |= static_cast<Color>(std::lround(value)) << shift;
    }
    return mixed;
}

Color lit(Color color, double amount) {
    return mix(color, kSunlight, amount);
}
Color shaded(Color color, double amount) {
    return mix(color, kDusk, amount);
}

Color fromHue(double hue, double saturation, double value) {
    Color color = 0;
    for (const auto& [shift, offset] : {std::pair{16, 0.0}, {8, 2.0 / 3}, {0, 1.0 / 3}}) {
        const double turn = (hue + offset) - std::floor(hue + offset);
        const double pure = std::clamp(std::abs(turn * 6 - 3) - 1, 0.0, 1.0);
        color |= static_cast<Color>(std::lround(255 * value * (1 - saturation * (1 - pure)))) << shift;
    }
    return color;
}

} // namespace content
