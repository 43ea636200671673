#pragma once

#include <vector>

#include "content/figures/Parts.h"

// What the sea beasts are painted from, in the measures of Beast.h.
namespace content::beast {

constexpr Color kBone = 0xFFF3D6;

// A bent tube through its joints: an arm, a neck, a horn.
class Limb {
public:
    struct Joint {
        Point at;
        double radius;
    };

    explicit Limb(const std::vector<Joint>& joints);

    // `along` runs from 0 at the root to 1 at the tip, `across` from -1 to 1 between its two edges.
    Point at(double along, double across) const;
    double radius(double along) const;
    // The strip between two values of `across`.
    Path outline(double from = -1, double to = 1) const;

private:
    std::size_t index(double along) const;

    std::vector<Joint> m_samples;
};

// A large part with an ink line, a lit edge and a hard shadow. `marks` are painted on it, under the shadow.
void hide(Canvas& canvas, const Path& path, Color color, const Canvas::Painting& marks = {});
// A closed shape from its right half, which runs from the top of the middle line to the bottom.
std::vector<Point> symmetric(std::vector<Point> half);
// The right half, then its mirror image. `side` is 1 or -1, to multiply x with: the light stays on the left.
void onBothSides(const std::function<void(double side)>& painting);

// A tooth or a thorn. `bow` bends it sideways.
void fang(Canvas& canvas, Point root, Point tip, double width, Color color = kBone, double bow = 0.1);
void throat(Canvas& canvas, const Path& path, const Canvas::Painting& within = {});
// A glowing eye that scowls; its outer corner lies to the right for a `side` of 1.
void eye(Canvas& canvas, Point at, double size, double side, Color glow);
void paintSurf(Canvas& canvas);

void paintCrab(Canvas& canvas);
void paintKraken(Canvas& canvas);
void paintSerpent(Canvas& canvas);

} // namespace content::beast
