#pragma once

#include <string_view>

#include "content/boards/Lands.h"
#include "content/kit/Dice.h"
#include "content/kit/Solid.h"

namespace content::boards {

// Something that stands beside the road. It is painted around its foot, at (0, 0).
struct Prop {
    static constexpr double kBelowFoot = 30;

    std::string_view name;
    void (*paint)(Canvas&, const Land&);
    double halfWidth;
    double height;
    double room;           // Two props stand at least the sum of their rooms apart.
    bool isAfloat = false; // Of a landmark: it lies in the water.
};

const Prop& propNamed(std::string_view name); // Throws when there is none.

// For the files that paint them.
inline constexpr Relief kPropRelief{.outline = 1.1, .shadow = 0, .gloss = 0.3, .depth = 0.3};
void part(Canvas& canvas, const Path& path, Color color);
void footShadow(Canvas& canvas, double halfWidth);
void wake(Canvas& canvas, double halfWidth); // Around what stands in water.
void halo(Canvas& canvas, Point at, double radius, Color color);

const std::vector<Prop>& plants();
const std::vector<Prop>& minerals();
const std::vector<Prop>& buildings();

} // namespace content::boards
