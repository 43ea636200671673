#pragma once

#include <span>

#include "content/figures/Parts.h"

namespace content::figure {

using HatPainter = void (*)(Canvas&, const Look&);
struct HatParts {
    double top = 0; // How far it reaches above the middle of the face.
    HatPainter front = nullptr;
    HatPainter behind = nullptr; // What the head hides.
    bool coversHair = false;
};

struct HatRow {
    Hat hat;
    HatParts parts;
};
// The hats by what they are made of.
std::span<const HatRow> clothHats();
std::span<const HatRow> headdresses(); // Jewels, feathers, horns, a helmet.

// On hair and forehead below a hat.
void shadeBelow(Canvas& canvas, const Path& hat);
void feather(Canvas& canvas, Point from, Point over, Point to, Color color, double width = 20);
void flower(Canvas& canvas, Point at, double size, Color color);
// A dome of cloth or steel, down to the forehead.
Path dome(double height, double brow = -38);

} // namespace content::figure
