/*
 * Draws a track and, inside its rim, a fill whose width follows the share. Both are sliced
 * pictures, so they are resized rather than scaled.
 */
#include "client/components/FillBar.h"

#include <algorithm>

#include "client/components/Pictures.h"

namespace client {

namespace {

constexpr double kRim = 3;
constexpr engine::Rectangle kTrackMiddle{8, 8, 16, 8};
constexpr engine::Rectangle kFillMiddle{5, 4, 14, 10};
constexpr std::string_view kFills[] = {"bar/green", "bar/gold", "bar/blue", "bar/red"};
static_assert(std::size(kFills) == static_cast<int>(FillBar::Hue::Red) + 1);

} // namespace

FillBar::FillBar(engine::Size size, Hue hue) : m_inner{size.width - 2 * kRim, size.height - 2 * kRim} {
    add<engine::NineSlice>({}, kCommon["bar/track"], kTrackMiddle)->resize(size.width, size.height);
    m_fill = add<engine::NineSlice>({kRim, kRim}, kCommon[kFills[static_cast<int>(hue)]], kFillMiddle);
    setShare(0);
}

void FillBar::setShare(double share) {
    // Not-a-number fails the comparison and so becomes 0.
    share = share > 0 ? std::min(share, 1.0) : 0;
    m_fill->setVisible(share > 0);
    // A bar 206 wide has 200 inside its rims, so a share of 0.25 makes the fill 50 wide.
    m_fill->resize(m_inner.width * share, m_inner.height);
}

} // namespace client
