/*
 * Blends packed 0xRRGGBB colours channel by channel; lightening and darkening are the same blend
 * towards two fixed tints.
 */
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
    // Without the clamp a channel could leave 0 to 255 and spill into its neighbour. White shaded
    // by 0.16 has red 255 * 0.84 + 30 * 0.16 = 219.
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

} // namespace content
