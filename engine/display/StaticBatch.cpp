/*
 * Turns each added picture's position, pivot and scale into one matrix and widens the common
 * bounds at once, so that drawing only walks the finished list in the order of adding.
 */
#include "engine/display/StaticBatch.h"

#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {

StaticBatch::StaticBatch() = default;
StaticBatch::~StaticBatch() = default;

void StaticBatch::add(Picture picture) {
    if (!picture.texture)
        return;
    // The pivot lands on the position: with position 100, pivot 10 and scale 2 the left edge goes
    // to 80, and 80 + 10 * 2 is 100.
    const Matrix place{picture.scale.x,
                       0,
                       0,
                       picture.scale.y,
                       picture.position.x - picture.pivot.x * picture.scale.x,
                       picture.position.y - picture.pivot.y * picture.scale.y};
    const Rectangle bounds =
        place.apply(Rectangle{0, 0, picture.texture->width(), picture.texture->height()});
    // The first picture sets the bounds alone, so that the initial rectangle has no part in them.
    m_bounds = m_pictures.empty() ? bounds : around(m_bounds, bounds);
    m_pictures.push_back({std::move(picture.texture), place, picture.alpha});
    changed();
}

Rectangle StaticBatch::ownBounds() const {
    return m_bounds;
}

void StaticBatch::draw(Painter& painter) {
    for (const Placed& picture : m_pictures)
        painter.picture(*picture.texture, picture.place, kWhite, picture.alpha);
}

} // namespace engine
