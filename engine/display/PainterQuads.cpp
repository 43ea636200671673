/*
 * Turns rectangles, letters and free quads into vertices on the painter's list. A shape wholly
 * within an upright clip is written straight away, one wholly outside is dropped, and the rest go
 * through `cutRectangle` or `cutQuad` to `cut`, which trims them and adds what remains as quads.
 * Everything reads `m_place`, so it works only while an object is being drawn. A quad's vertices
 * run top left, top right, bottom left, bottom right, with the colour already multiplied by its
 * alpha.
 */
#include <cmath>

#include "engine/display/Place.h"
#include "engine/display/Texture.h"

namespace engine {

// A corner of a shape that a clip cuts.
struct Painter::Corner {
    double x;
    double y;
    double u;
    double v;
};

namespace {
// Left and right are both `kPlain`, so u has this value at all corners and marks the quad as a
// plain colour.
constexpr Sides kNoTexture{DrawList::kPlain, 0, DrawList::kPlain, 0};

Vertex vertex(double x, double y, double u, double v, std::uint32_t color) {
    return {static_cast<float>(x), static_cast<float>(y), static_cast<float>(u), static_cast<float>(v),
            color};
}

// Four numbers that the processor takes at once.
using Four = float __attribute__((ext_vector_type(4)));

// Puts the corners of letters where their object stands. A corner's place and its place in the page are
// worked out together, as they lie in a `Vertex`.
struct LetterPlacer {
    // The four lanes are x, y, u and v. `across` times {left, left, uLeft, uLeft} gives {a * left,
    // b * left, uLeft, 0}, and `down` fills in v the same way. Adding both and `start` yields the
    // finished corner.
    Four across, down, start;
    std::uint32_t color;

    LetterPlacer(const Matrix& m, float uShift, std::uint32_t color)
        : across{static_cast<float>(m.a), static_cast<float>(m.b), 1, 0},
          down{static_cast<float>(m.c), static_cast<float>(m.d), 0, 1},
          start{static_cast<float>(m.x), static_cast<float>(m.y), uShift, 0},
          color(color) {}

    Vertex corner(Four at) const { return {at.x, at.y, at.z, at.w, color}; }
    void write(const LetterQuad& q, Vertex* out) const {
        // Each corner is the sum of one of these two and one of the next two. `start` is added
        // here alone, so that it enters each corner once.
        const Four left = across * Four{q.left, q.left, q.uLeft, q.uLeft} + start;
        const Four right = across * Four{q.right, q.right, q.uRight, q.uRight} + start;
        const Four top = down * Four{q.top, q.top, q.vTop, q.vTop};
        const Four bottom = down * Four{q.bottom, q.bottom, q.vBottom, q.vBottom};
        out[0] = corner(left + top);
        out[1] = corner(right + top);
        out[2] = corner(left + bottom);
        out[3] = corner(right + bottom);
    }
};

Rectangle boundsOf(std::span<const LetterQuad> quads) {
    // Starts from the first quad, so `quads` must not be empty.
    Sides all{quads[0].left, quads[0].top, quads[0].right, quads[0].bottom};
    for (const LetterQuad& quad : quads)
        all = {std::min(all.left, quad.left), std::min(all.top, quad.top), std::max(all.right, quad.right),
               std::max(all.bottom, quad.bottom)};
    return {all.left, all.top, all.right - all.left, all.bottom - all.top};
}

bool holds(const Clip& clip, const Rectangle& box) {
    // A slanted clip is narrower than its box, so the comparison would prove nothing for it.
    // Touching an edge counts as inside.
    return clip.isUpright() && box.x >= clip.box.x && box.y >= clip.box.y &&
           box.right() <= clip.box.right() && box.bottom() <= clip.box.bottom();
}

// Keeps the part of a convex shape on which `distance` is not negative.
template <class Corner, class Distance>
void keep(std::vector<Corner>& corners, Distance distance) {
    std::vector<Corner> kept;
    // A straight cut through a convex shape adds at most one corner.
    kept.reserve(corners.size() + 1);
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Corner& a = corners[i];
        const Corner& b = corners[(i + 1) % corners.size()];
        const double fromA = distance(a);
        const double fromB = distance(b);
        if (fromA >= 0)
            kept.push_back(a);
        // The side from a to b crosses the line. With distances 3 and -1 the crossing lies at t =
        // 3 / 4 of the way. The signs differ, so the divisor can't be 0. u and v are cut in the
        // same proportion, which keeps the picture in place on the shape.
        if ((fromA < 0) != (fromB < 0)) {
            const double t = fromA / (fromA - fromB);
            kept.push_back(
                {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t, a.u + (b.u - a.u) * t, a.v + (b.v - a.v) * t});
        }
    }
    corners = std::move(kept);
}
} // namespace

void Painter::rectangle(const Texture* texture, const Rectangle& place, Color color, double alpha) {
    fill(texture, place, m_place->matrix, mixed(color, alpha));
}

void Painter::picture(const Texture& texture, const Matrix& place, Color color, double alpha) {
    // `place` leads from the picture's units to the drawing object's, so it has to apply before
    // the object's matrix.
    fill(&texture, {0, 0, texture.width(), texture.height()}, m_place->matrix * place, mixed(color, alpha));
}

// Nearly everything is drawn by this function, thousands of times a frame.
void Painter::fill(const Texture* texture, const Rectangle& place, const Matrix& m, std::uint32_t color) {
    if (place.isEmpty())
        return;
    Rectangle r = place;
    // The texture's pixels fill only a share of its frame, and the rectangle stands for the frame.
    // With x 0.25 and width 0.5, a rectangle from 0 to 100 shrinks to 25 to 75.
    if (texture && texture->m_isFramed) {
        const Texture::Share& part = texture->m_inFrame;
        r = {r.x + part.x * r.width, r.y + part.y * r.height, part.width * r.width, part.height * r.height};
    }
    TexturePage* page = texture ? texture->m_page.get() : nullptr;
    const Sides& uv = texture ? texture->m_inPage : kNoTexture;

    // One corner, and the two sides that begin there.
    const float x = static_cast<float>(m.a * r.x + m.c * r.y + m.x);
    const float y = static_cast<float>(m.b * r.x + m.d * r.y + m.y);
    // The fourth corner is the first plus both sides, so one corner and two sides are enough for
    // any turned or slanted rectangle.
    const float acrossX = static_cast<float>(m.a * r.width);
    const float acrossY = static_cast<float>(m.b * r.width);
    const float downX = static_cast<float>(m.c * r.height);
    const float downY = static_cast<float>(m.d * r.height);
    const Vertex corners[] = {{x, y, uv.left, uv.top, color},
                              {x + acrossX, y + acrossY, uv.right, uv.top, color},
                              {x + downX, y + downY, uv.left, uv.bottom, color},
                              {x + acrossX + downX, y + acrossY + downY, uv.right, uv.bottom, color}};

    // The upright box around the shape, as its middle and half its extent. With x 100, acrossX -40
    // and downX 10 the middle is 85 and the reach 25, so it spans 60 to 110, whichever way the
    // shape is turned or mirrored.
    const float middleX = x + (acrossX + downX) / 2;
    const float middleY = y + (acrossY + downY) / 2;
    const float reachX = (std::abs(acrossX) + std::abs(downX)) / 2;
    const float reachY = (std::abs(acrossY) + std::abs(downY)) / 2;
    const Sides& seen = m_place->clip->sides;
    // Inside an upright clip the corners go out unchanged. A shape that merely overlaps the box is
    // cut, and one beyond it adds nothing. With a slanted clip even a shape inside the box is cut,
    // as an edge may still cross it.
    if (middleX - reachX >= seen.left && middleX + reachX <= seen.right && middleY - reachY >= seen.top &&
        middleY + reachY <= seen.bottom && m_place->clip->isUpright())
        std::copy_n(corners, 4, m_list.addQuad(page, m_place->colors));
    else if (middleX + reachX > seen.left && middleX - reachX < seen.right && middleY + reachY > seen.top &&
             middleY - reachY < seen.bottom)
        cutRectangle(page, corners);
}

void Painter::letters(LetterPage& page, std::span<const LetterQuad> quads, Layer layer, Color color,
                      double alpha) {
    if (quads.empty())
        return;
    const Rectangle box = m_place->matrix.apply(boundsOf(quads));
    // A letter and its rim share one place in the page; the shift of u alone tells which of the
    // two is meant.
    const LetterPlacer placer(m_place->matrix, layer == Layer::Rims ? DrawList::kRim : DrawList::kLetter,
                              mixed(color, alpha));
    // One test for the whole run of letters spares testing them singly in the usual case.
    if (holds(*m_place->clip, box)) {
        Vertex* out = m_list.addLetters(page, m_place->colors, static_cast<int>(quads.size()));
        for (const LetterQuad& quad : quads) {
            placer.write(quad, out);
            out += 4;
        }
    } else if (common(box, m_place->clip->box).isEmpty()) {
        return;
    } else if (quads.size() > 1) {
        // Each letter goes through the tests again by itself, so that just those on the clip's
        // edge pay for the cutting.
        for (const LetterQuad& quad : quads)
            letters(page, {&quad, 1}, layer, color, alpha);
    } else {
        Vertex corners[4];
        placer.write(quads[0], corners);
        // `cutRectangle` takes a `TexturePage`, which a letter page is not. So the page is named
        // here with 0 letters, and the cut quads follow without a page of their own.
        m_list.addLetters(page, m_place->colors, 0);
        cutRectangle(nullptr, corners);
    }
}

void Painter::cutRectangle(TexturePage* page, const Vertex* corners) {
    std::vector<Corner> round;
    // `keep` needs the corners in order around the shape. In the order of the vertices the sides
    // would cross like an hourglass.
    for (int i : {0, 1, 3, 2})
        round.push_back({corners[i].x, corners[i].y, corners[i].u, corners[i].v});
    cut(page, round, corners->color);
}

void Painter::quad(const Texture* texture, const QuadShape& shape) {
    const std::uint32_t mix = mixed(shape.color, shape.alpha);
    const Clip& clip = *m_place->clip;
    std::array<Point, 4> at;
    // A framed texture takes the longer way even in full view, because the part of the quad that
    // shows the empty frame has to be cut off.
    bool isWhole = clip.isUpright() && !(texture && texture->m_isFramed);
    for (int i = 0; i < 4; ++i) {
        at[i] = m_place->matrix.apply(shape.corners[i]);
        isWhole &= at[i].x >= clip.box.x && at[i].y >= clip.box.y && at[i].x <= clip.box.right() &&
                   at[i].y <= clip.box.bottom();
    }
    if (!isWhole) {
        const auto [left, right] = std::minmax({at[0].x, at[1].x, at[2].x, at[3].x});
        const auto [top, bottom] = std::minmax({at[0].y, at[1].y, at[2].y, at[3].y});
        if (right <= clip.box.x || bottom <= clip.box.y || left >= clip.box.right() ||
            top >= clip.box.bottom())
            return;
        cutQuad(texture, shape, mix);
        return;
    }
    const Sides& uv = texture ? texture->m_inPage : kNoTexture;
    Vertex* out = m_list.addQuad(texture ? texture->m_page.get() : nullptr, m_place->colors);
    // The shape's 0 to 1 is stretched over the picture's part of the page: if that runs from 0.5
    // to 0.75, then 0.5 becomes 0.625.
    for (int i = 0; i < 4; ++i)
        out[i] = vertex(at[i].x, at[i].y, std::lerp(uv.left, uv.right, shape.texture[i].x),
                        std::lerp(uv.top, uv.bottom, shape.texture[i].y), mix);
}

void Painter::cutQuad(const Texture* texture, const QuadShape& shape, std::uint32_t color) {
    // The two halves may be distorted differently, so each is cut by itself.
    constexpr int kHalves[2][3] = {{0, 1, 2}, {1, 3, 2}};
    // The halves meet along the line from top right to bottom left.
    for (const auto& half : kHalves) {
        std::vector<Corner> corners;
        for (int i : half) {
            const Point at = m_place->matrix.apply(shape.corners[i]);
            corners.push_back({at.x, at.y, shape.texture[i].x, shape.texture[i].y});
        }
        if (!texture) {
            // Here u is a mark and not a position, so whatever the shape gives for it is replaced.
            for (Corner& corner : corners)
                corner.u = DrawList::kPlain;
            cut(nullptr, corners, color);
            continue;
        }
        const Texture::Share part = texture->m_inFrame;
        if (texture->m_isFramed) {
            // Done while u and v still count over the frame. Past these limits they would reach
            // beyond the picture's part of the page.
            keep(corners, [&](const Corner& c) { return c.u - part.x; });
            keep(corners, [&](const Corner& c) { return part.x + part.width - c.u; });
            keep(corners, [&](const Corner& c) { return c.v - part.y; });
            keep(corners, [&](const Corner& c) { return part.y + part.height - c.v; });
        }
        const Sides& uv = texture->m_inPage;
        for (Corner& corner : corners) {
            // First from the frame to the picture, then to the page. With part.x 0.25 and
            // part.width 0.5, a u of 0.5 lies halfway across the picture.
            corner.u = std::lerp(uv.left, uv.right, (corner.u - part.x) / part.width);
            corner.v = std::lerp(uv.top, uv.bottom, (corner.v - part.y) / part.height);
        }
        cut(texture->m_page.get(), corners, color);
    }
}

void Painter::cut(TexturePage* page, std::vector<Corner>& corners, std::uint32_t color) {
    const Clip& clip = *m_place->clip;
    // First the four sides of the clip's box, then its further edges. Each distance grows evenly
    // with x and y, which `keep` relies on to find the crossing.
    keep(corners, [&](const Corner& c) { return c.x - clip.box.x; });
    keep(corners, [&](const Corner& c) { return clip.box.right() - c.x; });
    keep(corners, [&](const Corner& c) { return c.y - clip.box.y; });
    keep(corners, [&](const Corner& c) { return clip.box.bottom() - c.y; });
    for (const Clip::Edge& edge : clip.edges)
        keep(corners, [&](const Corner& c) { return c.x * edge.across + c.y * edge.down - edge.from; });

    const int count = static_cast<int>(corners.size());
    const auto at = [&](int i) {
        // Five corners give the quads 0, 1, 3, 2 and 0, 3, 4, 4: the index past the end falls back
        // to the last corner and makes a triangle. With fewer than three corners the loop doesn't
        // run and nothing is added.
        const Corner& c = corners[std::min(i, count - 1)];
        return vertex(c.x, c.y, c.u, c.v, color);
    };
    // A fan of quads around the first corner; the last may be a triangle.
    for (int i = 1; i + 1 < count; i += 2) {
        Vertex* out = m_list.addQuad(page, m_place->colors);
        out[0] = at(0);
        out[1] = at(i);
        out[2] = at(i + 2);
        out[3] = at(i + 1);
    }
}

std::uint32_t Painter::mixed(Color color, double alpha) const {
    // Adding 0.5 rounds to the nearest step, so a half becomes 128.
    const auto share = static_cast<std::uint32_t>(std::clamp(m_place->alpha * alpha, 0.0, 1.0) * 255 + 0.5);
    // White times the share is the share in all four bytes: 128 gives 0x80808080.
    if (color == kWhite)
        return share * 0x01010101u;
    const auto part = [&](int shift) { return ((color >> shift & 255) * share + 127) / 255; };
    // Each part is multiplied by the share, and the lowest and third bytes change places. 0xFF8000
    // at a share of 128 gives the parts 128, 64 and 0, packed as 0x80004080.
    return part(16) | part(8) << 8 | part(0) << 16 | share << 24;
}

} // namespace engine
