/*
 * Paints the giants of the sea as cards and as heads: a table ties a card's id to a painting
 * function and a scale, and both pictures call that same function around a moved 0.
 */
#include "content/figures/Beast.h"

#include <algorithm>
#include <iterator>

#include "content/figures/Figure.h"
#include "content/figures/beasts/Parts.h"

namespace content {
namespace {

constexpr Beast kBeasts[] = {
    {"15000071", beast::paintCrab, 0.44},
    {"15000072", beast::paintKraken, 0.46},
    {"15000073", beast::paintSerpent, 0.44},
};

// The fixed seed and hour give all giants the same scene.
void paintStorm(Canvas& canvas) {
    const Scene scene{.hour = Hour::Night, .horizon = 0.66, .seed = 4};
    paintSky(canvas, canvas.area(), scene);
    paintSea(canvas, canvas.area(), scene);
}

} // namespace

// The result points into the constant table, so nobody has to free it.
const Beast* findBeast(std::string_view card) {
    const auto found = std::ranges::find(kBeasts, card, &Beast::card);
    return found == std::end(kBeasts) ? nullptr : found;
}

void paintCard(Canvas& canvas, const Beast& beast, int quality) {
    paintCardAround(canvas, quality, paintStorm, [&] {
        // Puts the face at {160, 188}, so the water begins at 188 + 150 = 338. The surf comes last
        // to cover the body's foot.
        canvas.placed({.at = {160, 188}}, [&] {
            beast.paintBody(canvas);
            beast::paintSurf(canvas);
        });
    });
}

void paintHead(Canvas& canvas, const Beast& beast, int quality) {
    const double side = canvas.width();
    // A side of 100 puts the face at {50, 42}.
    paintHeadAround(canvas, quality, [&] {
        canvas.placed({.at = {side / 2, side * 0.42}, .scale = beast.headScale},
                      [&] { beast.paintBody(canvas); });
    });
}

} // namespace content
