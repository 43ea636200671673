/*
 * Shapes locks of hair and paints them in layers. A lock is a curve from root to tip, drawn
 * towards its middle point without reaching it; pathOf puts two edges around that curve, and
 * paintLocks draws many of them over a ground. Light comes from the upper left of the screen, so
 * sideways offsets flip on a mirrored canvas.
 */
#include "content/figures/Locks.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace content::figure {
namespace {

constexpr double kShinyLength = 46; // Shorter locks have no light of their own.

Point along(const Lock& lock, double t) {
    return lock.root * ((1 - t) * (1 - t)) + lock.over * (2 * t * (1 - t)) + lock.tip * (t * t);
}

// Full below the root, hollow towards the tip: a bow of two edges that meet sharply.
double fullest(const Lock& lock) {
    return lock.thickest * 0.62;
}
// Both shares come from thickest: 0.6 gives 0.372 and 0.86, while 0.7 gives 0.434 and hits the cap
// of 0.94, which keeps this point short of the tip.
double thinnest(const Lock& lock) {
    return std::min(0.94, lock.thickest + 0.26);
}

Point across(const Lock& lock, double t) {
    const Point way = (lock.over - lock.root) * (1 - t) + (lock.tip - lock.over) * t;
    return Point{-way.y, way.x} * (1 / std::max(1e-6, std::hypot(way.x, way.y)));
}

// The middle between a lock's edges.
Point middle(const Lock& lock, double t) {
    // The same cubic as the edges in pathOf, less swell and taper, which cancel out between them.
    // Change both together.
    const double u = 1 - t;
    return lock.root * (u * u * u) + along(lock, fullest(lock)) * (3 * u * u * t) +
           along(lock, thinnest(lock)) * (3 * u * t * t) + lock.tip * (t * t * t);
}

// Hair on the far side from the light is darker, lock by lock: that makes the head round.
Color toneOf(const Canvas& canvas, const Lock& lock, Color color) {
    const double x = (lock.over.x + lock.tip.x) / 2 * (canvas.isMirrored() ? -1 : 1);
    // The shade grows with x: none up to -10, half at 35, and from 44 on the cap of 0.6 holds.
    return mix(lit(color, 0.08), shadeOf(color), std::clamp((x + 10) / 90, 0.0, 0.6));
}

// A band of light crosses the hair on top of the head.
void glint(Canvas& canvas, const Lock& lock, Color tone) {
    const double length = std::hypot(lock.tip.x - lock.root.x, lock.tip.y - lock.root.y);
    if (length < kShinyLength || lock.tip.y < lock.root.y || lock.root.y > 0)
        return;
    const double at = std::clamp(36 / length, 0.28, 0.5);
    const Point way = middle(lock, at + 0.1) - middle(lock, at - 0.1);
    const Point centre = middle(lock, at) + Point{lock.width * (canvas.isMirrored() ? 0.1 : -0.1), 0};
    canvas.fill(Path::oval(centre, std::min(11.0, std::hypot(way.x, way.y) * 0.62), lock.width * 0.11)
                    .turned(std::atan2(way.y, way.x) / (2 * std::numbers::pi), centre),
                Tone{mix(tone, 0xFFFFFF, 0.55), 0.9});
}

void paintLock(Canvas& canvas, const Lock& lock, Color color) {
    const Color tone = toneOf(canvas, lock, color);
    // The root melts into the hair below.
    const auto growing = [&](Color of, double full) {
        // Clear up to 0.4 of full and solid from full on, so the outline fades in between 0.264
        // and 0.66 of the way from root to tip.
        return Paint::line(lock.root, lock.tip,
                           {{0, {of, 0}}, {full * 0.4, {of, 0}}, {full, {of, 1}}, {1, of}});
    };
    canvas.stroke(pathOf(lock), growing(mix(lineOf(color), color, 0.2), 0.66), 2.4);
    canvas.fill(pathOf(lock), growing(shadeOf(tone, 0.3), 0.4));
    // The narrower copy moves towards the light, by 4.8 for a width of 30, and leaves the darker
    // fill as a rim on the far side.
    const double aside = lock.width * (canvas.isMirrored() ? 0.16 : -0.16);
    canvas.fill(pathOf({lock.root, lock.over + Point{aside, -lock.width * 0.06}, lock.tip, lock.width * 0.72,
                        lock.thickest}),
                growing(tone, 0.4));
    glint(canvas, lock, tone);
}

} // namespace

Path pathOf(const Lock& lock) {
    const double full = fullest(lock);
    const double thin = thinnest(lock);
    // These move the controls, not the edge itself. On a straight lock of width 30 they lie 25.8
    // and 10.2 off the middle, the edges stray about 14, and the lock is nearly 30 across.
    const Point swell = across(lock, full) * (lock.width * 0.86);
    const Point taper = across(lock, thin) * (lock.width * 0.34);
    return Path()
        .move(lock.root)
        .curve(along(lock, full) + swell, along(lock, thin) + taper, lock.tip)
        .curve(along(lock, thin) - taper, along(lock, full) - swell, lock.root)
        .close();
}

Lock mirrored(const Lock& lock) {
    const auto other = [](Point point) { return Point{-point.x, point.y}; };
    return {other(lock.root), other(lock.over), other(lock.tip), lock.width, lock.thickest};
}

Locks paired(const Locks& locks) {
    Locks all;
    for (const Lock& lock : locks)
        all.insert(all.end(), {lock, mirrored(lock)});
    return all;
}

void paintLocks(Canvas& canvas, const Path& ground, const Locks& locks, Color color) {
    canvas.stroke(ground, lineOf(color), kLine * 2);
    // Outlines go down before any fill, so only the rim around the whole mass of hair survives.
    for (const Lock& lock : locks)
        canvas.stroke(pathOf(lock), lineOf(color), kLine * 2);
    const Rectangle area = ground.bounds();
    canvas.fill(ground, Paint::line({area.x, area.y}, {area.right(), area.bottom()},
                                    {{0, lit(color, 0.1)}, {0.5, color}, {1, shadeOf(color)}}));
    // Flat colour under each lock, because paintLock leaves the roots clear and the outlines would
    // show through there.
    for (const Lock& lock : locks)
        canvas.fill(pathOf(lock), toneOf(canvas, lock, color));
    for (const Lock& lock : locks)
        paintLock(canvas, lock, color);
}

} // namespace content::figure
