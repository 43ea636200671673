/*
 * Softens and tints raw pixels in place. `blurPixels` takes one channel at a time, its rows first
 * and then its columns; `blurLine` copies each into a spare buffer, where `meanLine` runs over it
 * several times. `tintPixels` works on each pixel by itself.
 */
#include "content/kit/Pixels.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace content {
namespace {

// Three running means in a row are as good as a bell curve, at a cost that does not grow with the radius.
constexpr int kPasses = 3;

// Slides a window of `2 * reach + 1` values along the line, adding the one that enters and taking
// off the one that leaves. `from` and `to` must not overlap, as old values are read again. What
// lies outside counts as 0: with reach 1, a line of 255 starts with 170.
void meanLine(const std::uint8_t* from, std::uint8_t* to, int count, int step, int reach) {
    const std::uint32_t width = 2 * reach + 1;
    // A multiplication and a shift replace a division for each value. The product stays at or
    // below 255 << 20, so it fits 32 bits.
    const std::uint32_t factor = (1u << 20) / width;
    std::uint32_t sum = 0;
    for (int i = 0; i <= reach && i < count; ++i)
        sum += from[i * step];
    for (int i = 0; i < count; ++i) {
        to[i * step] = static_cast<std::uint8_t>((sum * factor + (1u << 19)) >> 20);
        if (i + reach + 1 < count)
            sum += from[(i + reach + 1) * step];
        if (i - reach >= 0)
            sum -= from[(i - reach) * step];
    }
}

void blurLine(std::uint8_t* line, int count, int step, int reach, std::vector<std::uint8_t>& spare) {
    spare.resize(count * 2);
    std::uint8_t* first = spare.data();
    std::uint8_t* second = first + count;
    for (int i = 0; i < count; ++i)
        first[i] = line[i * step];
    for (int pass = 0; pass < kPasses; ++pass) {
        meanLine(first, second, count, 1, reach);
        // Leaves the latest result in `first`, whatever the number of passes.
        std::swap(first, second);
    }
    for (int i = 0; i < count; ++i)
        line[i * step] = first[i];
}

} // namespace

void blurPixels(std::uint8_t* pixels, int width, int height, int stride, int channels, double radius) {
    // A radius below 1 rounds to a reach of 0 and changes nothing.
    const int reach = static_cast<int>(std::lround(radius / 2));
    if (reach < 1)
        return;
    std::vector<std::uint8_t> spare;
    for (int channel = 0; channel < channels; ++channel) {
        for (int y = 0; y < height; ++y)
            blurLine(pixels + y * stride + channel, width, channels, reach, spare);
        for (int x = 0; x < width; ++x)
            blurLine(pixels + x * channels + channel, height, stride, reach, spare);
    }
}

void tintPixels(std::uint8_t* pixels, int width, int height, int stride, Color color, double share) {
    // Blue, green, red, as they lie in memory.
    constexpr double kBrightness[] = {0.11, 0.59, 0.3};
    const double tone[] = {(color & 0xFF) / 255.0, (color >> 8 & 0xFF) / 255.0, (color >> 16 & 0xFF) / 255.0};
    const double toneLight = tone[0] * kBrightness[0] + tone[1] * kBrightness[1] + tone[2] * kBrightness[2];
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            std::uint8_t* pixel = pixels + y * stride + x * 4;
            const double alpha = pixel[3];
            const double light =
                pixel[0] * kBrightness[0] + pixel[1] * kBrightness[1] + pixel[2] * kBrightness[2];
            for (int i = 0; i < 3; ++i) {
                // Colour bytes are taken as already multiplied by opacity, so none may exceed
                // `alpha`. The weights add up to 1, so the shift keeps the brightness unless the
                // clamp cuts it: opaque grey 100 with pure red gives 255 for red and 23.5 for the
                // others.
                const double tinted = std::clamp(light + (tone[i] - toneLight) * alpha, 0.0, alpha);
                pixel[i] = static_cast<std::uint8_t>(pixel[i] * (1 - share) + tinted * share);
            }
        }
    }
}

} // namespace content
