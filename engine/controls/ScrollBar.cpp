/*
 * Draws a slim bar along the far edge of a view: a faint track with a stronger thumb on it. Both
 * are stretched from the same small disc. show() works out the thumb's length and start from the
 * scroll axis, and stretch() turns them into place and size for either direction. The bar keeps no
 * scroll state, so it must be shown again whenever the axis changes.
 */
#include "engine/controls/ScrollBar.h"

#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Texture.h"

namespace engine {

namespace {

constexpr double kThickness = 6;
constexpr double kMargin = 3;
constexpr double kShortestThumb = 24;
constexpr double kTrackAlpha = 0.25;
constexpr double kThumbAlpha = 0.7;

// A white disc whose halves become the ends of tracks and thumbs. Drawn here: the engine ships no pictures.
class RoundEnds {
public:
    static constexpr int kSize = 6;

    RoundEnds() {
        Bitmap disc{.width = kSize, .height = kSize};
        double middle = (kSize - 1) / 2.0;
        for (int i = 0; i < kSize * kSize; ++i) {
            double distance = std::hypot(i % kSize - middle, i / kSize - middle);
            // Cover falls from 1 to 0 over one pixel around the rim, for a soft edge: 3 from the
            // middle it is 0.5.
            double cover = std::clamp(kSize / 2.0 + 0.5 - distance, 0.0, 1.0);
            disc.pixels.insert(disc.pixels.end(), 4, static_cast<std::uint8_t>(std::lround(255 * cover)));
        }
        picture = Texture::fromBitmap(std::move(disc));
    }

    Ref<Texture> picture;
};

Ref<NineSlice> pill(double alpha) {
    constexpr double kHalf = RoundEnds::kSize / 2.0;
    // The stretching centre runs from 2.5 to 3.5, which leaves the rounded parts on both sides as
    // ends.
    Ref<NineSlice> slice =
        make<NineSlice>(service<RoundEnds>().picture, Rectangle{kHalf - 0.5, kHalf - 0.5, 1, 1});
    slice->setAlpha(alpha);
    return slice;
}

void stretch(NineSlice& slice, Direction direction, double from, double length, double across) {
    bool isHorizontal = direction == Direction::Horizontal;
    // In a container 100 across, the bar starts at 91 and ends at 97, a margin short of the edge.
    double side = across - kMargin - kThickness;
    slice.setPosition(isHorizontal ? Point{from, side} : Point{side, from});
    slice.resize(isHorizontal ? length : kThickness, isHorizontal ? kThickness : length);
}

} // namespace

ScrollBar::ScrollBar(Direction direction)
    : m_direction(direction), m_track(pill(kTrackAlpha)), m_thumb(pill(kThumbAlpha)) {
    addChild(m_track);
    addChild(m_thumb);
    setTouchable(false);
}

void ScrollBar::show(const ScrollAxis& axis, double across, End end) {
    // Leaves the shared corner free, so that the two bars don't cross.
    double other = end == End::Shared ? kThickness + kMargin : 0;
    double track = std::max(0.0, axis.view - 2 * kMargin - other);
    double share = axis.content > axis.view ? axis.view / axis.content : 1;
    // The track's length has the last word: on a track shorter than 24 the thumb fills it instead
    // of sticking out. A view of 200 on content of 800 has a track of 194 and a thumb of 48.5.
    double thumb = std::min(track, std::max(kShortestThumb, track * share));
    // Spreads the scroll range over the way left to the thumb, so that at max() both end together.
    // Without a range it stays at the start, and nothing is divided by zero.
    double from = axis.max() > 0 ? (track - thumb) * axis.position / axis.max() : 0;
    stretch(*m_track, m_direction, kMargin, track, across);
    stretch(*m_thumb, m_direction, kMargin + from, thumb, across);
}

} // namespace engine
