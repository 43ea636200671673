/*
 * Paints the backdrops of battles and plans one 640 by 960 JPG for each entry of kLands. A land is
 * usually built from back to front: the distance down to the horizon, the floor over it, marks
 * such as the ring, then what stands at the sides. Each step paints over the last, so the order of
 * calls decides what hides what. Chance comes from fixed seeds, which keeps a land's look the same
 * from one bake to the next. The recipe at the end lays one shared darkening over the finished
 * land.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Places.h"
#include "content/recipes/battle/Floors.h"

// The backgrounds of battles. Cards stand on all of the middle: what tells the place lies along the edges.
namespace content::battle {
namespace {

using namespace palette;

// Reaches 20 below the horizon, so that the floor, painted later, overlaps its lower edge and no
// gap shows between them.
constexpr Rectangle kDistance{0, 0, 640, kHorizon + 20};
// The middle of the ring: half of the picture's 640 across, and well below the horizon.
constexpr Point kMiddle{320, 540};

// Sky, islands and sea share one rectangle and one scene so that they agree on hour and horizon.
// Callers paint their floor afterwards, over the lower strip.
void bay(Canvas& canvas, const Scene& scene) {
    paintSky(canvas, kDistance, scene);
    paintIslands(canvas, kDistance, scene);
    paintSea(canvas, kDistance, scene);
}

// The ring in which they fight.
void ring(Canvas& canvas, Tone tone) {
    // The outer oval spans x from 24 to 616, which leaves a narrow margin within the 640 of the
    // picture.
    canvas.stroke(Path::oval(kMiddle, 296, 170), tone, 7);
    canvas.stroke(Path::oval(kMiddle, 268, 150), tone, 2.5);
    // The star is built around the origin, flattened, and only then moved, since scaling it in
    // place would shift it as well. Its height of 250 * 0.56 = 140 keeps it inside the inner oval
    // of 268 by 150.
    canvas.stroke(Path::star({}, 250, 8, 0.42).scaled(1, 0.56).moved(kMiddle), tone, 2.5);
}

// Needs an area that begins at x = 0, because the bricks and the shadow count x from the canvas's
// left edge. The first fill is the mortar: bricks of 70 by 30 on a step of 72 by 32 leave joints 2
// wide.
void bricks(Canvas& canvas, Rectangle area, Color stone) {
    Dice dice(3);
    canvas.fill(Path::box(area), shaded(stone, 0.6));
    canvas.inside(Path::box(area), [&] {
        // A wall 250 high gets rows 0 to 7; the last begins at 224 and is cut off at 250 by the
        // clip. A wall of 96 takes exactly three rows.
        for (int row = 0; row * 32 < area.height; ++row) {
            // Odd rows start half a brick to the left, at -36, so that the joints are staggered.
            for (double x = -36.0 * (row % 2); x < area.width; x += 72)
                canvas.fill(Path::box({x + 1, area.y + row * 32 + 1, 70, 30}, 4),
                            mix(shaded(stone, 0.25), lit(stone, 0.1), dice.between(0, 1)));
        }
    });
    // The wall's shadow falls 46 below it, outside the clip, onto the ground. The floor therefore
    // has to be painted before the bricks, or it would cover the shadow.
    canvas.fill(Path::box({0, area.bottom(), area.width, 46}),
                Paint::down(area.bottom(), area.bottom() + 46, {0x100C20, 0.5}, {0x100C20, 0}));
}

// The foot is the middle of the threshold. With width 96 and height 90 the sides run straight up
// to 90 - 48 = 42; the curve's control points lie at 104.4, which brings its top to about 89, just
// under the height asked for.
void gate(Canvas& canvas, Point foot, double width, double height, Color light) {
    const Path arch = Path()
                          .move(foot + Point{-width / 2, 0})
                          .line(foot + Point{-width / 2, width / 2 - height})
                          .curve(foot + Point{-width / 2, -height - width * 0.15},
                                 foot + Point{width / 2, -height - width * 0.15},
                                 foot + Point{width / 2, width / 2 - height})
                          .line(foot + Point{width / 2, 0})
                          .close();
    canvas.fill(arch, Paint::down(foot.y - height, foot.y, kNight, light));
    canvas.inside(arch, [&] {
        // Bars and crossbar are drawn longer than needed and trimmed by the arch. For a width of
        // 96 the bars stand at -36, -20, -4, 12, 28 and 44 from the middle.
        for (double x = -width / 2 + 12; x < width / 2; x += 16)
            canvas.stroke(Path::lines({foot + Point{x, 0}, foot + Point{x, -height}}), 0x22222E, 5);
        canvas.stroke(
            Path::lines({foot + Point{-width, -height * 0.45}, foot + Point{width, -height * 0.45}}),
            0x22222E, 6);
    });
    // Stroked after the clip ends, so the frame keeps its full width and covers the cut ends of
    // the bars.
    canvas.stroke(arch, Tone{kInk, 0.8}, 6);
}

void beach(Canvas& canvas) {
    bay(canvas, {.horizon = 0.5});
    paintSand(canvas, canvas.area(), kHorizon, Hour::Noon, 2);
    ring(canvas, {kWood, 0.16});
    strew(canvas, 14, 1, [&](Point at, double size) { rock(canvas, at, 16 * size, 0xB8AE9C); });
    paintPalm(canvas, {26, 420}, 330, 0.06, 0xA87850, 0x4AA052);
    paintPalm(canvas, {622, 380}, 270, -0.06, 0xA87850, 0x4AA052);
    icon(canvas, Icon::Starfish, {26, 590, 54, 54});
    icon(canvas, Icon::Shell, {566, 620, 48, 48});
    rock(canvas, {606, 520}, 84, 0x8C9098);
    tuft(canvas, {40, 500}, 56, kLeaf);
}

void jungle(Canvas& canvas) {
    // The thicket reaches down to 400, far below the horizon, and the earth then covers its lower
    // part.
    paintPlace(canvas, {0, 0, 640, 400}, Place::Jungle, {.seed = 3});
    earth(canvas, 0x6FA44A, 0x2C6038, 2);
    // A trodden clearing, with a path that leads into the thicket.
    const Path clearing = Path::blob({{300, 236},
                                      {352, 238},
                                      {392, 330},
                                      {560, 440},
                                      {604, 600},
                                      {510, 760},
                                      {330, 800},
                                      {130, 770},
                                      {40, 610},
                                      {84, 440},
                                      {262, 330}});
    // Two soft layers make the trodden ground: a wide, strongly blurred one for the edge, and a
    // lighter one at 0.86 of the size, drawn in towards {326, 500}, for the worn middle. The tufts
    // come later and stand on top.
    canvas.layer({.alpha = 0.5, .blur = 34}, [&] { canvas.fill(clearing, 0xB09A58); });
    canvas.layer({.alpha = 0.5, .blur = 12}, [&] {
        canvas.fill(clearing.scaled(0.86, 0.86, {326, 500}), 0xCDB070);
    });
    strew(canvas, 60, 2, [&](Point at, double size) { tuft(canvas, at, 22 * size, kLeaf); });
    // The tufts at both sides grow towards the viewer: 70 + 330 / 10 = 103 at the top, 166 at the
    // bottom. The right side sits 24 lower so that the two do not mirror each other.
    for (double y : {330.0, 470.0, 610.0, 770.0, 960.0}) {
        tuft(canvas, {4, y}, 70 + y / 10, kLeafDark);
        tuft(canvas, {638, y + 24}, 70 + y / 10, 0x3C8A48);
    }
    rock(canvas, {50, 660}, 70, 0x7C8C78);
    rock(canvas, {606, 560}, 54, 0x7C8C78);
    Dice dice(12);
    for (int i = 0; i < 26; ++i) { // Flowers, where nobody stands.
        // Drawn first because it also sets the size: a flower at 280 has petals of about 2.5, one
        // at 940 about 4.7. Its x falls within 14 to 90 or 550 to 626, which leaves the middle
        // free.
        const double y = dice.between(280, 940);
        const Point at{dice.chance(0.5) ? dice.between(14, 90) : dice.between(550, 626), y};
        const Color petal = dice.chance(0.5) ? 0xFFF2D0 : 0xFF9AA8;
        const double size = 1.6 + y / 300;
        for (int leaf = 0; leaf < 5; ++leaf)
            canvas.fill(Path::circle(at - Point{0, size}, size).turned(leaf / 5.0, at), petal);
        canvas.fill(Path::circle(at, size * 0.7), kGold);
    }
}

void wreck(Canvas& canvas) {
    bay(canvas, {.hour = Hour::Dusk, .horizon = 0.5, .seed = 4});
    deck(canvas, 0x94603A);
    for (double x = 8; x < 640; x += 48) {
        // True for the posts at 392, 440 and 488. They are 30 high instead of 66 but start lower,
        // so whole and broken posts both end at 256. The two rails below leave the same gap, from
        // 380 to 520.
        const bool isBroken = x > 380 && x < 520;
        plank(canvas, Path::box({x, isBroken ? 226.0 : 190.0, 16, isBroken ? 30.0 : 66.0}, 3));
    }
    plank(canvas, Path::box({-10, 180, 390, 18}, 4), kWoodLight);
    plank(canvas, Path::box({520, 184, 140, 18}, 4).turned(-0.012, {640, 190}), kWoodLight);
    plank(canvas, Path::polygon({{22, 400}, {14, -10}, {50, -10}, {66, 400}}));
    const Path torn = Path::polygon({{50, -10},
                                     {262, -10},
                                     {244, 34},
                                     {222, 30},
                                     {206, 74},
                                     {170, 52},
                                     {134, 132},
                                     {104, 96},
                                     {56, 170}});
    // The shadow goes beneath the sail. The sail itself is painted as a larger rectangle and cut
    // to the torn outline, so its own edges do not show.
    canvas.shadow(torn, {.tone = {kNight, 0.5}, .blur = 6, .offset = {4, 5}});
    canvas.inside(torn, [&] { paintSail(canvas, {40, -40, 250, 260}, Hour::Dusk); });
    canvas.stroke(torn, kInk, 2);
    paintLantern(canvas, {84, 230}, 30);
    barrel(canvas, {596, 470}, 92);
    barrel(canvas, {606, 560}, 100);
    barrel(canvas, {40, 650}, 104);
}

void cave(Canvas& canvas) {
    paintPlace(canvas, {0, 0, 640, 380}, Place::Grotto, {});
    earth(canvas, 0x3C4680, 0x1A1C40, 4);
    // The glow lies on the floor, so it follows the earth and precedes the rocks and crystals that
    // stand in it.
    shine(canvas, kMiddle, 330, {0x5CE0E8, 0.25});
    strew(canvas, 26, 4, [&](Point at, double size) { rock(canvas, at, 26 * size, 0x4A5088); });
    crystal(canvas, {40, 440}, 110, 0x5CE0E8);
    crystal(canvas, {604, 520}, 130, 0xB48CFF);
    crystal(canvas, {44, 690}, 96, 0xB48CFF);
    crystal(canvas, {600, 720}, 80, 0x5CE0E8);
}

void temple(Canvas& canvas) {
    // Comes to about 320 high, some 70 past the horizon, where the flagstones then cover it.
    paintPlace(canvas, {0, 0, 640, kHorizon / 0.78}, Place::Temple, {.hour = Hour::Dawn, .horizon = 0.55});
    flagstones(canvas, 0xBFB090, 5);
    ring(canvas, {kGoldDeep, 0.5});
    strew(canvas, 16, 5, [&](Point at, double size) { tuft(canvas, at, 16 * size, kLeaf); });
    for (double x : {42.0, 598.0})
        brazier(canvas, {x, 570}, 100, 0x4CD8D0);
}

void arena(Canvas& canvas) {
    paintSky(canvas, kDistance, {.horizon = 1, .seed = 6});
    Dice dice(6);
    // Four rows of spectators, at 56, 80, 104 and 128, from back to front. The bench in front of
    // each row hides the lower bodies; the last bench ends at 159, and the wall, which starts at
    // 154, covers its edge.
    for (double y = 56; y < 150; y += 24) {
        // A random start and uneven gaps keep the heads of different rows from lining up.
        for (double x = dice.between(0, 14); x < 640; x += dice.between(17, 26)) {
            // Picks from entries 2 to 6 of kQuality, so that table must keep at least seven.
            canvas.fill(Path::oval({x, y + 17}, 9, 11), kQuality[2 + dice.below(5)]);
            canvas.fill(Path::circle({x, y + 2}, 6), dice.chance(0.6) ? 0xF2C8A0 : 0x6A4630);
        }
        canvas.fill(Path::box({0, y + 17, 640, 14}), 0xA8906C);
    }
    earth(canvas, 0xE8C890, 0xB88A52, 6);
    bricks(canvas, {0, 154, 640, 96}, 0xC8B088);
    gate(canvas, {320, kHorizon}, 96, 90, kWoodDark);
    // Mirrored around the middle: a banner 44 wide at 22 leaves as much room on the left as the
    // one at 574 does on the right.
    for (double x : {22.0, 130.0, 466.0, 574.0}) {
        solid(canvas, Path::polygon({{x, 150}, {x + 44, 150}, {x + 44, 236}, {x + 22, 220}, {x, 236}}),
              kCrimson);
        canvas.fill(waveCurl({x + 7, 168}, 30), kGold);
    }
    ring(canvas, {kCrimson, 0.45});
    for (double x : {42.0, 598.0})
        brazier(canvas, {x, 570}, 100, 0xFF8A30);
}

void prison(Canvas& canvas) {
    // The floor comes before the wall here, since the bricks cast their shadow onto it.
    flagstones(canvas, 0x565E70, 7);
    bricks(canvas, {0, 0, 640, kHorizon}, 0x4C566C);
    for (double x : {56.0, 320.0, 584.0})
        gate(canvas, {x, kHorizon}, 96, 190, 0x2E6C84);
    // A shaft of light that widens from 80 to 400 and fades out at 760. It is laid over the middle
    // gate but under the braziers, barrel and rock.
    canvas.fill(Path::polygon({{280, 80}, {360, 80}, {560, 760}, {160, 760}}),
                Paint::down(80, 760, {0xBFE6FF, 0.22}, {0xBFE6FF, 0}));
    for (double x : {40.0, 600.0})
        brazier(canvas, {x, 560}, 100, 0xFF8A30);
    barrel(canvas, {600, 720}, 90);
    rock(canvas, {36, 720}, 70, 0x565E70);
}

void darkLand(Canvas& canvas) {
    bay(canvas, {.hour = Hour::Night, .horizon = 0.7, .seed = 8});
    canvas.fill(Path::box(kDistance), Paint::down(0, kHorizon, {0x40106A, 0.3}, {0xE0407A, 0.5}));
    earth(canvas, 0x4A2C5C, 0x1E1230, 8);
    Dice dice(8);
    // Each crack wanders to the right in five steps, scaled by nearness, and is stroked twice: a
    // broad faint glow, then a thin bright core.
    strew(canvas, 16, 8, [&](Point at, double size) {
        std::vector<Point> way{at};
        for (int i = 0; i < 5; ++i)
            way.push_back(way.back() + Point{dice.between(10, 34), dice.between(-12, 12)} * size);
        canvas.stroke(Path::lines(way), Tone{0xFF4A7A, 0.2}, 8 * size);
        canvas.stroke(Path::lines(way), Tone{0xFF9A8A, 0.8}, 1.8 * size);
    });
    ring(canvas, {0xC070FF, 0.4});
    crystal(canvas, {30, 400}, 190, 0x3A2458);
    crystal(canvas, {616, 440}, 220, 0x3A2458);
    for (double x : {42.0, 598.0})
        brazier(canvas, {x, 640}, 100, 0xB060FF);
}

// By the names that the server puts into records.
constexpr std::pair<const char*, void (*)(Canvas&)> kLands[] = {
    {"bat01", beach},  {"bat02", jungle}, {"bat03", wreck},  {"bat04", cave},
    {"bat05", temple}, {"bat06", arena},  {"bat07", prison}, {"bat08", darkLand},
};

const Recipe kRecipe{[](Plan& plan) {
    for (const auto& [name, paint] : kLands) {
        // The name becomes the file, as in texture/fight_panel/bat01.jpg. The function pointer is
        // copied into the drawing, which thus does not depend on the loop's variables.
        plan.picture(
            std::string("texture/fight_panel/") + name + ".jpg", {640, 960}, [paint = paint](Canvas& canvas) {
                paint(canvas);
                // Darker towards the edges, so that cards and effects stand out.
                canvas.layer({.blend = Blend::Multiply}, [&] {
                    // Multiplying by white changes nothing, so the middle keeps its colors. The
                    // farthest corners are about 611 from the center, short of the radius of 660,
                    // and so do not quite reach the darkest tone.
                    canvas.fill(
                        Paint::round({320, 440}, 660, {{0, 0xFFFFFF}, {0.5, 0xF6EEF0}, {1, 0x8A7896}}));
                });
            });
    }
}};

} // namespace
} // namespace content::battle
