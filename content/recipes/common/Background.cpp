/*
 * Paints one dusk seascape from back to front: sky, islands and sea, then the lanterns'
 * reflections, the beach with hut and palms, and last the rope with its lanterns. Reflections and
 * lanterns share kLanterns, so moving a point moves both.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Scenery.h"

namespace content {
namespace {

// Behind nearly every screen: quiet in the middle, where panels and white texts lie.
void drawBackground(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Scene scene{.hour = Hour::Dusk, .horizon = 0.46, .seed = 4};
    paintSky(canvas, area, scene);
    paintIslands(canvas, area, scene);
    paintSea(canvas, area, scene);
    constexpr Point kLanterns[] = {{160, 399}, {236, 426}, {316, 434}, {398, 423}, {474, 391}};
    for (Point lantern : kLanterns) { // Their light trembles on the water.
        for (int i = 0; i < 12; ++i) {
            // The remainders scatter width and place without chance, so each run gives the same
            // picture. For i = 1 the streak is 19.6 wide, 4 to the right of its lantern and at y =
            // 469.4. The last one still has an opacity of 0.125.
            const double width = 10 + i * 1.6 + i * 7 % 5 * 4;
            const Point at{lantern.x + i * 5 % 7 * 2.0 - 6, 460.0 + i * 9 + i * i * 0.4};
            canvas.fill(Path::oval(at, width / 2, 1.1 + i * 0.08), Tone{0xFFC27A, 0.62 - i * 0.045});
        }
    }
    paintSand(canvas, area, 770, Hour::Dusk, 3);
    paintHut(canvas, {128, 800}, 190, Hour::Dusk);
    paintPalm(canvas, {36, 862}, 520, 0.1, 0x6A4644, 0x2F7264);
    paintPalm(canvas, {566, 852}, 360, -0.12, 0x5E3F42, 0x347868);
    paintPalm(canvas, {618, 886}, 600, -0.06, 0x6A4644, 0x2A685E);
    const Path rope = Path().move({88, 346}).curve({200, 440}, {430, 440}, {582, 290});
    canvas.stroke(rope, Tone{palette::kInk, 0.8}, 2);
    for (Point lantern : kLanterns)
        paintLantern(canvas, lantern, 17, palette::kCoral, 4);
    // Laid over everything: dark at the top and bottom edges, almost clear at 0.7 of the height.
    canvas.fill(Paint::down(
        0, 960,
        {{0, {0x0A1430, 0.55}}, {0.22, {0x0A1430, 0.12}}, {0.7, {0x0A1430, 0.04}}, {1, {0x180E30, 0.6}}}));
}

const Recipe kRecipe{[](Plan& plan) { plan.picture("texture/common/bg1.png", {640, 960}, drawBackground); }};

} // namespace
} // namespace content
