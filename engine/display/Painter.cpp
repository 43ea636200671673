/*
 * Walks the tree of display objects and collects what they draw in a list of quads. `begin` starts
 * a picture; then `child` works out an object's place from its parent's, and `special` and
 * `placed` lead on to `draw`, which calls `child` again for objects further down. The places live
 * on the stack, linked through `outer`, with `m_place` at the innermost. Containers that have not
 * changed are copied from the last picture's list instead of being drawn.
 */
#include "engine/display/Painter.h"

#include <cmath>
#include <exception>
#include <utility>

#include "engine/base/Trace.h"
#include "engine/display/Container.h"
#include "engine/display/Extras.h"
#include "engine/display/Place.h"

namespace engine {

namespace {
// Outlines of texts and the like reach this far beyond an object's bounds.
constexpr double kRim = 32;
constexpr double kLeastScale = 0.01;

double scaleOf(const Matrix& m) {
    // The root of the change in area: 2 across and 2 down give 2, while 2 across and 0.5 down give
    // 1. The lower limit keeps a flattened object from giving 0.
    return std::max(kLeastScale, std::sqrt(std::abs(m.a * m.d - m.b * m.c)));
}

// One matrix that applies `inner` first, then `outer`.
ColorMatrix joined(const ColorMatrix& outer, const ColorMatrix& inner) {
    ColorMatrix both{};
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 5; ++column) {
            // The fifth column is a constant that is added, so the outer matrix's own constant
            // enters just there, on top of the inner constants it has multiplied.
            float sum = column == 4 ? outer[row * 5 + 4] : 0;
            for (int i = 0; i < 4; ++i)
                sum += outer[row * 5 + i] * inner[i * 5 + column];
            both[row * 5 + column] = sum;
        }
    }
    return both;
}
} // namespace

std::uint64_t Painter::begin(Size pixels, double zoom) {
    m_zoom = zoom;
    // The list just finished becomes `m_last`, from which `copyFromLast` takes quads.
    std::swap(m_list, m_last);
    m_list.clear();
    m_place = nullptr;
    m_view = {0, 0, pixels.width, pixels.height};
    m_lastAt = m_startedAt;
    // The counter is shared with the display objects, so their time of change can be compared with
    // the start of a picture.
    m_startedAt = ++DisplayObject::s_now;
    return m_startedAt;
}

void Painter::child(DisplayObject& object) {
    if (!object.m_isVisible || object.m_alpha <= 0)
        return;
    // The first object has no parent. It gets a ground place with the zoom and the whole window as
    // clip, and is then handled like any other. `ground` and `view` are locals, so `m_place` must
    // be empty again before they go.
    if (!m_place) {
        const Clip view(m_view);
        const Place ground{.matrix = Matrix{.a = m_zoom, .d = m_zoom}, .clip = &view};
        m_place = &ground;
        child(object);
        m_place = nullptr;
        return;
    }
    Place place{m_place->matrix * object.matrix(), m_place->alpha * object.m_alpha, m_place->colors,
                m_place->clip, m_place};
    if (object.m_extras)
        special(object, place);
    else
        placed(object, place);
}

void Painter::alone(DisplayObject& object, const Matrix& matrix, double sceneScale) {
    const Clip view(m_view);
    // Stays set, so that `container` draws everything directly from here on and `scale` returns
    // this number.
    m_fixedScale = sceneScale > 0 ? sceneScale : scaleOf(matrix);
    Place place{.matrix = matrix, .alpha = object.m_alpha, .clip = &view};
    if (object.m_extras)
        special(object, place);
    else
        placed(object, place);
}

void Painter::special(DisplayObject& object, Place& place) {
    const DisplayObject::Extras& extras = *object.m_extras;
    if (extras.colors) {
        const bool isInner = place.colors != DrawList::kNoColors;
        // An object's own colours apply first, then those of the objects around it.
        place.colors =
            m_list.addColors(isInner ? joined(m_list.colors(place.colors), *extras.colors) : *extras.colors);
    }
    if (!extras.clip) {
        placed(object, place);
        return;
    }
    // `clip` must outlive the call of `placed`, as the place only points to it. If nothing is left
    // of the clip, the object and all within it are skipped.
    const Clip clip = place.clip->within(*extras.clip, place.matrix);
    place.clip = &clip;
    if (!clip.box.isEmpty())
        placed(object, place);
}

void Painter::placed(DisplayObject& object, const Place& place) {
    const Place* outer = std::exchange(m_place, &place);
    // An object that can't be drawn leaves a hole, not a blank window.
    try {
        if (object.m_isContainer)
            container(static_cast<Container&>(object));
        else
            object.draw(*this);
    } catch (const std::exception& error) {
        traceError("drawing " + object.name() + ": " + error.what());
    }
    // Reached after a caught exception too; otherwise the next objects would be placed inside the
    // broken one, through a pointer to a place that is gone.
    m_place = outer;
}

void Painter::container(Container& container) {
    if (m_fixedScale > 0) {
        container.draw(*this);
        return;
    }
    Drawn& drawn = container.m_drawn;
    // Copying is tried first. A container that is out of sight is skipped without a new record, so
    // its `at` grows old and `copyFromLast` refuses it until it has been drawn again.
    if (container.m_changedAt < m_lastAt) {
        if (copyFromLast(drawn) || !sees(container.ownBounds()))
            return;
    }
    const int first = m_list.quadCount();
    // The first new quads may join the run that is already open, so the record starts at the last
    // existing run: 2 if there are 3 runs, 0 if there are none.
    const int run = std::max(0, m_list.runCount() - 1);
    container.draw(*this);
    // The record keeps only the clip's box, which doesn't describe slanted edges. With such a clip
    // `at` is 0, so that the quads are not copied.
    drawn = {m_place->matrix,
             m_place->alpha,
             m_place->clip->box,
             m_place->colors,
             first,
             m_list.quadCount(),
             run,
             m_place->clip->isUpright() ? m_startedAt : 0};
}

bool Painter::hasColorsOf(const Drawn& drawn) const {
    if (drawn.colors == DrawList::kNoColors || m_place->colors == DrawList::kNoColors)
        return drawn.colors == m_place->colors;
    // The numbers count within their own lists and can mean different matrices in two pictures, so
    // the matrices themselves are compared.
    return m_last.colors(drawn.colors) == m_list.colors(m_place->colors);
}

bool Painter::copyFromLast(Drawn& drawn) {
    const Place& place = *m_place;
    if (drawn.at != m_lastAt || drawn.alpha != place.alpha || drawn.matrix != place.matrix ||
        !place.clip->isUpright() || drawn.clip != place.clip->box || !hasColorsOf(drawn))
        return false;
    const int first = m_list.quadCount();
    const int run = std::max(0, m_list.runCount() - 1);
    m_list.copy(m_last, drawn.first, drawn.end, drawn.run);
    // The record now points into the new list, ready for the next picture. Containers further
    // inside keep their old records, and are drawn afresh once this one can't be copied.
    drawn.first = first;
    drawn.end = m_list.quadCount();
    drawn.run = run;
    drawn.colors = place.colors;
    drawn.at = m_startedAt;
    return true;
}

double Painter::scale() const {
    if (m_fixedScale > 0)
        return m_fixedScale;
    // The stage's place is the first, that of the scene's root the second.
    const Place* place = m_place;
    // Climbs until just two places lie above, the ground and the stage's. From a text in a box in
    // a scene it stops at the scene's root.
    while (place->outer && place->outer->outer && place->outer->outer->outer)
        place = place->outer;
    m_sceneScale = scaleOf(place->matrix);
    return m_sceneScale;
}

const Matrix& Painter::matrix() const {
    return m_place->matrix;
}

bool Painter::sees(Rectangle own) const {
    // An object without bounds can't be judged by them, so it counts as seen.
    if (own.isEmpty())
        return true;
    const Rectangle box = m_place->matrix.apply(own);
    const Rectangle& seen = m_place->clip->box;
    return box.x < seen.right() + kRim && box.right() > seen.x - kRim && box.y < seen.bottom() + kRim &&
           box.bottom() > seen.y - kRim;
}

} // namespace engine
