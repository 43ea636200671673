/*
 * Paints one glyph with its rim: the letter's cover goes into the first byte of each pixel, the
 * cover widened by the rim into the second. `paintGlyph` measures the ink, rounds it outwards to
 * whole pixels with a margin, has Cairo draw the glyph and then spreads that cover.
 */
#include "engine/text/GlyphPicture.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>

#include "engine/display/LetterPage.h"

namespace engine {
namespace {

using Cover = std::vector<std::uint8_t>;

// How much of each neighbour's cover reaches a pixel, for all places within the radius.
struct Tap {
    // The neighbour's place, counted from the pixel that takes its cover.
    int x;
    int y;
    unsigned weight; // 256 is all of it.
};

std::vector<Tap> discTaps(double radius) {
    std::vector<Tap> taps;
    const int reach = static_cast<int>(std::ceil(radius));
    for (int y = -reach; y <= reach; ++y) {
        for (int x = -reach; x <= reach; ++x) {
            // The disc fades out over one pixel. At a radius of 1.5, a neighbour at distance 1
            // counts fully, a diagonal one at 1.41 gets 150 of 256, and one at 2 nothing.
            const double weight = std::clamp(radius + 0.5 - std::hypot(x, y), 0.0, 1.0);
            if (weight > 0)
                taps.push_back({x, y, static_cast<unsigned>(std::lround(weight * 256))});
        }
    }
    return taps;
}

// Every pixel takes the strongest cover around it. The picture's edge is clear as far as the rim reaches,
// so all rows can be moved as one.
Cover rimOf(const Cover& cover, int stride, double radius) {
    Cover rim(cover.size());
    if (radius <= 0)
        return rim;
    for (const Tap tap : discTaps(radius)) {
        // The tap as one distance in the buffer. When it is negative, the target starts later
        // instead of the source earlier, so both stay inside: -17 reads from 0 and writes from 17.
        const int way = tap.y * stride + tap.x;
        const std::uint8_t* from = cover.data() + std::max(way, 0);
        std::uint8_t* to = rim.data() + std::max(-way, 0);
        const int count = static_cast<int>(cover.size()) - std::abs(way);
        // A cover of 200 with a weight of 150 gives 117. Taking the largest and not the sum keeps
        // overlapping taps within a byte.
        for (int i = 0; i < count; ++i)
            to[i] = std::max(to[i], static_cast<std::uint8_t>(from[i] * tap.weight >> 8));
    }
    return rim;
}

Cover coverOf(PangoFont* font, std::uint32_t glyph, double scale, const GlyphPicture& picture, int stride) {
    Cover cover(static_cast<std::size_t>(stride) * picture.height);
    // Cairo draws straight into `cover`, so the surface must be gone before the buffer is handed
    // on.
    cairo_surface_t* surface = cairo_image_surface_create_for_data(cover.data(), CAIRO_FORMAT_A8,
                                                                   picture.width, picture.height, stride);
    cairo_t* cairo = cairo_create(surface);
    // Moved before scaling, because `left` and `top` are already in pixels.
    cairo_translate(cairo, -picture.left, -picture.top);
    cairo_scale(cairo, scale, scale);
    cairo_move_to(cairo, 0, 0);
    PangoGlyphString* glyphs = pango_glyph_string_new();
    pango_glyph_string_set_size(glyphs, 1);
    PangoRectangle logical;
    pango_font_get_glyph_extents(font, glyph, nullptr, &logical);
    glyphs->glyphs[0] = {glyph, {logical.width, 0, 0}, {}}; // The box for an unknown letter is centred in it.
    pango_cairo_show_glyph_string(cairo, font, glyphs);
    pango_glyph_string_free(glyphs);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    return cover;
}

} // namespace

GlyphPicture paintGlyph(PangoFont* font, std::uint32_t glyph, double scale, double rim) {
    PangoRectangle ink;
    pango_font_get_glyph_extents(font, glyph, &ink, nullptr);
    // A glyph without ink, such as a space, gives a picture of width 0.
    if (ink.width <= 0 || ink.height <= 0)
        return {};
    GlyphPicture picture;
    picture.rimReach = static_cast<int>(std::ceil(rim * scale));
    // One pixel more than the rim needs, to keep the outermost pixels clear.
    const int margin = picture.rimReach + 1;
    // Rounds down here and up in `behind`, so no ink is cut off: at scale 1, ink from 1.5 to 2.5
    // pixels takes 1 to 3.
    const auto before = [&](int units) { return static_cast<int>(std::floor(units * scale / PANGO_SCALE)); };
    const auto behind = [&](int units) { return static_cast<int>(std::ceil(units * scale / PANGO_SCALE)); };
    picture.left = before(ink.x) - margin;
    picture.top = before(ink.y) - margin;
    picture.width = behind(ink.x + ink.width) + margin - picture.left;
    picture.height = behind(ink.y + ink.height) + margin - picture.top;

    const int stride = cairo_format_stride_for_width(CAIRO_FORMAT_A8, picture.width);
    const Cover cover = coverOf(font, glyph, scale, picture, stride);
    const Cover around = rimOf(cover, stride, rim * scale);
    picture.pixels.resize(static_cast<std::size_t>(picture.width) * picture.height * LetterPage::kPixelBytes);
    // Leaves out the outermost pixels, which stay 0. The picture's rows are `width` pixels apart,
    // those of the covers `stride` bytes.
    for (int y = 1; y < picture.height - 1; ++y) {
        for (int x = 1; x < picture.width - 1; ++x) {
            std::uint8_t* pixel = &picture.pixels[(y * picture.width + x) * LetterPage::kPixelBytes];
            pixel[0] = cover[y * stride + x];
            pixel[1] = around[y * stride + x];
        }
    }
    return picture;
}

} // namespace engine
