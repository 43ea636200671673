/*
 * Darkens the screen around a rectangular hole and points at it, so that the player sees what to
 * press. `updateByRect` does the whole job: it shapes the cover, fills the centre, places the
 * pointer and decides whether the cover is visible. The other methods work from the `m_hole` that
 * `setMask` stores, so `setMask` has to come first. The rim is rebuilt whenever the hole or the
 * cover's visibility changes.
 */
#include "client/managers/guide/control/MutualMasker.h"

#include "client/managers/LayerManager.h"
#include "client/managers/guide/control/Atlas.h"
#include "client/utils/DesignSurface.h"

#include <numbers>
#include <utility>

namespace client::guide {

namespace {

using std::numbers::pi;

constexpr engine::Size kScreen = DesignSurface::kSize;
constexpr engine::Point kMiddle{kScreen.width / 2, kScreen.height / 2};
constexpr double kCoverAlpha = 0.7;
constexpr double kPointerGap = 20;
// In the pointer's own coordinates; `target` turns it into the mask's.
constexpr engine::Point kFingertip{0, -68};
constexpr engine::Rectangle kRimMiddle{24, 24, 16, 16};
constexpr double kRimWidth = 14;

} // namespace

MutualMasker::MutualMasker() {
    for (Ref<engine::Quad>& quad : m_quads) {
        // The size is only provisional: `setMask` lays out the quads.
        quad = add<engine::Quad>({}, kMiddle.x, kMiddle.y, engine::kBlack);
        quad->setAlpha(kCoverAlpha);
    }
}

void MutualMasker::setMask(const engine::Rectangle& hole) {
    m_hole = hole;
    // Lets a caller find out later whether the hole is still the one it asked for.
    ++m_shapings;
    // Above, left, right and below, without overlap, since overlapping quads would look darker. A
    // hole {100, 200, 50, 60} leaves the full width down to y 200, strips up to x 100 and from x
    // 150 beside it, and the full width from y 260. `m_quads` may hold no more than these four.
    const engine::Rectangle parts[] = {{0, 0, kScreen.width, hole.y},
                                       {0, hole.y, hole.x, hole.height},
                                       {hole.right(), hole.y, kScreen.width - hole.right(), hole.height},
                                       {0, hole.bottom(), kScreen.width, kScreen.height - hole.bottom()}};
    for (std::size_t i = 0; i < m_quads.size(); ++i) {
        m_quads[i]->setPosition({parts[i].x, parts[i].y});
        m_quads[i]->resize(parts[i].width, parts[i].height);
    }
    placeRim();
}

void MutualMasker::setCenter(Centre centre) {
    if (m_circle)
        std::exchange(m_circle, nullptr)->dispose();
    if (centre == Centre::Clear)
        return;
    m_circle = add<engine::Image>({m_hole.x, m_hole.y}, kGuide["circle"]);
    m_circle->setWidth(m_hole.width);
    m_circle->setHeight(m_hole.height);
    // The picture lies over the hole, so it must not take the touches meant for what is beneath.
    m_circle->setTouchable(false);
}

void MutualMasker::setPointer() {
    setPointer(besideHole(m_hole));
}

void MutualMasker::setPointer(const PointerPlace& place) {
    m_pointer->setPosition(place.at);
    m_pointer->setRotation(place.rotation);
    m_pointer->setScale(place.scaleX, 1);
    // Placing the pointer always shows the cover, which is why `updateByRect` sets the visibility
    // last.
    setMaskVisible(true);
    addChild(m_pointer);
}

void MutualMasker::setMaskVisible(bool isVisible) {
    for (const Ref<engine::Quad>& quad : m_quads)
        quad->setVisible(isVisible);
    placeRim();
}

void MutualMasker::updateByObject(const engine::DisplayObject& target, const Fit& fit) {
    // Measured in the message layer, where `ShowMutualMasker` puts the mask.
    updateByRect(target.bounds(LayerManager::instance().messageParent.get()), fit);
}

void MutualMasker::updateByRect(const engine::Rectangle& rect, const Fit& fit) {
    // The offset is subtracted, so a positive one moves the hole left and up. A rect {100, 100,
    // 80, 40} with padding 5 and offset {2, 0} becomes {93, 95, 90, 50}.
    setMask({rect.x - fit.padding - fit.offset.x, rect.y - fit.padding - fit.offset.y,
             rect.width + 2 * fit.padding, rect.height + 2 * fit.padding});
    setCenter(fit.centre);
    setPointer();
    if (m_hole.isEmpty())
        removePointer();
    setMaskVisible(fit.darkens);
}

engine::Point MutualMasker::target() const {
    // Without the dark cover the hole can't be seen, so the place the finger touches counts
    // instead.
    return darkens() ? engine::Point{m_hole.x + m_hole.width / 2, m_hole.y + m_hole.height / 2}
                     : m_pointer->matrix().apply(kFingertip);
}

// On the side that faces the middle of the screen, where there is room.
PointerPlace MutualMasker::besideHole(const engine::Rectangle& hole) {
    // A hole {100, 100, 80, 60} in the upper left quarter has its centre at (140, 130). The
    // pointer goes to (200, 180), below and to the right, mirrored and turned by -0.2 pi. A hole
    // wider or taller than half the screen is pointed at along one axis only, and one that is both
    // gets the pointer on its centre.
    const engine::Point centre{hole.x + hole.width / 2, hole.y + hole.height / 2};
    const bool isWide = hole.width > kMiddle.x;
    const bool isTall = hole.height > kMiddle.y;
    const bool isLeft = centre.x < kMiddle.x;
    const bool isHigh = centre.y < kMiddle.y;
    const double x = isLeft ? hole.right() + kPointerGap : hole.x - kPointerGap;
    const double y = isHigh ? hole.bottom() + kPointerGap : hole.y - kPointerGap;
    const double mirror = isLeft ? -1 : 1;
    if (isWide && isTall)
        return {centre};
    if (isWide)
        return {{centre.x, y}, isHigh ? 0 : pi};
    if (isTall)
        return {{x, centre.y}, mirror * pi / 2, mirror};
    return {{x, y}, mirror * (isHigh ? 0.2 : 0.8) * pi, mirror};
}

void MutualMasker::placeRim() {
    // The old rim goes even if no new one follows, so a hidden cover or an empty hole has none.
    if (m_rim)
        std::exchange(m_rim, nullptr)->dispose();
    if (!darkens() || m_hole.width <= 0 || m_hole.height <= 0)
        return;
    m_rim = make<engine::NineSlice>(kGuide["spotlight"], kRimMiddle);
    m_rim->setPosition({m_hole.x - kRimWidth, m_hole.y - kRimWidth});
    m_rim->resize(m_hole.width + 2 * kRimWidth, m_hole.height + 2 * kRimWidth);
    m_rim->setTouchable(false);
    // Directly above the quads, and so beneath the circle and the pointer.
    addChild(m_rim, static_cast<int>(m_quads.size()));
}

} // namespace client::guide
