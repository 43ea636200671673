/*
 * Holds the shared brushwork of the beasts. A Limb turns a few joints into a dense row of samples
 * once, in its constructor, and its points, radii and outlines are then looked up in that row.
 * hide, fang, throat and eye follow one pattern: ink is stroked first and the fill covers its
 * inner half, while details are clipped to the shape. Apart from the Limb's samples nothing is
 * kept between calls.
 */
#include "content/figures/beasts/Parts.h"

#include <algorithm>
#include <cmath>

#include "content/kit/Dice.h"

namespace content::beast {
namespace {

using namespace palette;

constexpr int kSamplesAJoint = 12;

// Smoothly from `from` to `to`, coming from `before` and going on to `after`.
template <class T>
T between(T before, T from, T to, T after, double t) {
    // A Catmull-Rom spline: it gives `from` at t = 0 and `to` at t = 1, and its slope at `from` is
    // half of `to - before`, so neighbouring spans join without a kink.
    return from + (to - before) * (t / 2) + (before * 2 - from * 5 + to * 4 - after) * (t * t / 2) +
           ((from - to) * 3 + after - before) * (t * t * t / 2);
}

Point normalOf(Point along) {
    // A quarter turn scaled to length 1; with y downwards, a heading to the right gives a normal
    // pointing down. `along` must not be zero, or the division yields no usable number.
    return Point{-along.y, along.x} * (1 / std::hypot(along.x, along.y));
}

void paintWave(Canvas& canvas, double top, double shift, Color color) {
    constexpr double kLength = 84;
    constexpr double kReach = 250;
    Path crest = Path().move({-kReach + shift, top + 14});
    // Each pass adds one breaker whose tip overhangs at x + 70 and curls back to x + 54. Only
    // whole waves are added, so the end depends on `shift`: with 14 it is x = 184. The closing
    // line therefore asks the crest for its end.
    for (double x = -kReach + shift; x < kReach - kLength; x += kLength) {
        crest.curve({x + 26, top + 14}, {x + 36, top - 20}, {x + 70, top - 10})
            .curve({x + 54, top - 2}, {x + 62, top + 14}, {x + kLength, top + 14});
    }
    // Closes a copy, because the open crest is stroked again below as foam, without the sides and
    // the bottom.
    const Path wave = Path(crest).line({crest.end().x, 260}).line({-kReach + shift, 260}).close();
    canvas.stroke(wave, kInk, figure::kLine * 1.6);
    canvas.fill(wave, Paint::down(top - 10, top + 60, lit(color, 0.2), shaded(color, 0.5)));
    canvas.inside(wave, [&] { canvas.stroke(crest, kFoam, 8); });
}

} // namespace

// Needs at least two joints: the last one is read unconditionally, and outline divides by the
// number of samples less one. Four joints give 3 * 12 + 1 = 37 samples. Each span gets an equal
// share of `along` whatever its length, so `along` does not measure distance.
Limb::Limb(const std::vector<Joint>& joints) {
    const int last = static_cast<int>(joints.size()) - 1;
    for (int i = 0; i < last; ++i) {
        // The end joints stand in for their missing neighbours.
        const Joint& before = joints[std::max(i - 1, 0)];
        const Joint& from = joints[i];
        const Joint& to = joints[i + 1];
        const Joint& after = joints[std::min(i + 2, last)];
        // Stops short of t = 1, since that point is the first sample of the next span; the very
        // last joint is added after the loop.
        for (int step = 0; step < kSamplesAJoint; ++step) {
            const double t = static_cast<double>(step) / kSamplesAJoint;
            m_samples.push_back({between(before.at, from.at, to.at, after.at, t),
                                 between(before.radius, from.radius, to.radius, after.radius, t)});
        }
    }
    m_samples.push_back(joints.back());
}

Point Limb::at(double along, double across) const {
    const std::size_t i = index(along);
    // The heading is taken from the sample before to the one after, or from one side only at the
    // ends. `across` is not clamped, so values beyond 1 lie outside the limb.
    const Point heading = m_samples[std::min(i + 1, m_samples.size() - 1)].at - m_samples[i ? i - 1 : 0].at;
    return m_samples[i].at + normalOf(heading) * (m_samples[i].radius * across);
}

double Limb::radius(double along) const {
    return m_samples[index(along)].radius;
}

Path Limb::outline(double from, double to) const {
    const int last = static_cast<int>(m_samples.size()) - 1;
    std::vector<Point> edge;
    // Down one edge and back along the other, which makes a single closed ring. Dividing by `last`
    // is undone by the rounding in index, so each sample is hit exactly once per edge.
    for (int i = 0; i <= last; ++i)
        edge.push_back(at(static_cast<double>(i) / last, from));
    for (int i = last; i >= 0; --i)
        edge.push_back(at(static_cast<double>(i) / last, to));
    return Path::polygon(edge);
}

std::size_t Limb::index(double along) const {
    // Clamped, so callers may step slightly past either end and get the end sample.
    return std::lround(std::clamp(along, 0.0, 1.0) * (m_samples.size() - 1));
}

void hide(Canvas& canvas, const Path& path, Color color, const Canvas::Painting& marks) {
    figure::part(canvas, path, color, 0.3);
    const Rectangle area = path.bounds();
    // The shadow is 9% of the shorter side, kept within 3 and 10: a side of 60 gives 5.4, one of
    // 166 gives 10.
    const double depth = std::clamp(std::min(area.width, area.height) * 0.09, 3.0, 10.0);
    canvas.inside(path, [&] {
        if (marks)
            marks();
        // Filling the shape and erasing a copy moved up and left leaves a crescent at the lower
        // right. It needs a layer of its own, or the erasing would eat into the part below. The
        // lit rim does the same the other way.
        canvas.layer({.alpha = 0.36}, [&] {
            canvas.fill(path, 0x1A1040);
            canvas.erase(path.moved({-depth * 0.8, -depth}));
        });
        canvas.layer({.alpha = 0.6}, [&] {
            canvas.fill(path, lit(color, 0.7));
            canvas.erase(path.moved({2.2, 2.8}));
        });
    });
}

std::vector<Point> symmetric(std::vector<Point> half) {
    // Walks back up, skipping the first and last points because they lie on the middle line and
    // would be doubled. Four points thus become six. `half` needs at least two points, as the
    // unsigned size less 2 would wrap round.
    for (std::size_t i = half.size() - 2; i > 0; --i)
        half.push_back({-half[i].x, half[i].y});
    return half;
}

void onBothSides(const std::function<void(double side)>& painting) {
    painting(1);
    painting(-1);
}

void fang(Canvas& canvas, Point root, Point tip, double width, Color color, double bow) {
    const Point along = tip - root;
    const Point half = normalOf(along) * (width / 2);
    // The bow is a share of the length: for a fang 32 long that points straight up, -0.2 moves the
    // middle 6.4 to the left.
    const Point middle = (root + tip) * 0.5 + Point{-along.y, along.x} * bow;
    const Path shape = Path()
                           .move(root + half)
                           .bend(middle + half * 0.8, tip)
                           .bend(middle - half * 0.8, root - half)
                           .close();
    canvas.stroke(shape, kInk, 3.4);
    canvas.fill(shape, Paint::line(root, tip, {{0, shaded(color, 0.3)}, {0.5, color}, {1, lit(color, 0.4)}}));
}

void throat(Canvas& canvas, const Path& path, const Canvas::Painting& within) {
    const Rectangle area = path.bounds();
    canvas.stroke(path, kInk, figure::kLine * 2);
    canvas.fill(path, Paint::round({area.x + area.width / 2, area.y + area.height / 2}, area.width * 0.6,
                                   0x1E0612, 0x8E1C34));
    if (within)
        canvas.inside(path, within);
}

void eye(Canvas& canvas, Point at, double size, double side, Color glow) {
    // Drawn at a fixed size of 20 and scaled as a whole, line widths included: a size of 25 gives
    // 1.25.
    canvas.placed({.at = at, .scale = size / 20, .isMirrored = side < 0}, [&] {
        const Path ball = Path().move({-20, 7}).line({21, -12}).curve({25, 10}, {2, 21}, {-20, 7}).close();
        canvas.fill(ball.scaled(1.36, 1.5, {2, 2}), Tone{0x1A1030, 0.55});
        canvas.stroke(ball, kInk, 5);
        canvas.fill(ball,
                    Paint::round({2, 3}, 22, {{0, 0xFFFDE8}, {0.45, glow}, {1, mix(glow, kCoral, 0.8)}}));
        canvas.inside(ball, [&] { canvas.fill(Path::blade({3, -12}, {3, 0}, {2, 14}, 7, 0.5), kInk); });
        canvas.fill(Path::blade({-27, 11}, {0, -3}, {30, -18}, 8, 0.5), kInk);
        canvas.fill(Path::circle({2, 3}, 34), Paint::round({2, 3}, 34, {glow, 0.3}, {glow, 0}));
    });
}

void paintSurf(Canvas& canvas) {
    Dice dice(7);
    for (int drop = 0; drop < 26; ++drop) {
        // x is rolled first because the height depends on it: drops rise at most 10 in the middle
        // but 43 at x = 150.
        const double x = dice.between(-150, 150);
        const Point at{x, 146 - dice.between(0, 10 + std::abs(x) * 0.22)};
        canvas.fill(Path::circle(at, dice.between(1.2, 3.4)), Tone{kFoam, 0.85});
    }
    // The farther wave comes first. The shifts differ by 38, nearly half a wavelength of 84, so
    // the crests do not line up.
    paintWave(canvas, 152, 14, mix(kLagoon, kShallows, 0.35));
    paintWave(canvas, 180, 52, kLagoon);
}

} // namespace content::beast
