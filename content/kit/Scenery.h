#pragma once

#include <optional>

#include "content/kit/Solid.h"

namespace content {

// The hour decides the colours of sky, sea and land.
enum class Hour { Dawn, Noon, Dusk, Night };

// Places of the island, painted over the whole area. `horizon` is a share of the height.
struct Scene {
    Hour hour = Hour::Noon;
    double horizon = 0.42;
    int seed = 1;
    std::optional<Point> sun = {}; // Shares of the sky, where the hour's own place doesn't suit.
};

void paintSky(Canvas& canvas, Rectangle area, const Scene& scene);
void paintSea(Canvas& canvas, Rectangle area, const Scene& scene);
// Distant land on the horizon.
void paintIslands(Canvas& canvas, Rectangle area, const Scene& scene);

void paintCloud(Canvas& canvas, Point at, double width, Color light, Color shade, int seed);
void paintPalm(Canvas& canvas, Point root, double height, double lean, Color trunk, Color leaf);
// A paper lantern that lights its surroundings, as far as `reach` times its size.
void paintLantern(Canvas& canvas, Point at, double size, Color color = palette::kCoral, double reach = 3);
void paintBoat(Canvas& canvas, Point at, double size); // From its upper left corner.
void paintSail(Canvas& canvas, Rectangle area, Hour hour);
void paintHut(Canvas& canvas, Point at, double size, Hour hour);
void paintSand(Canvas& canvas, Rectangle area, double top, Hour hour, int seed);

} // namespace content
