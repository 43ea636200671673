/*
 * Paints the pictures of the opening story: three framed scenes, the sayings that go with them and
 * a start button. Each scene is laid down from back to front and closed by edge, which has to come
 * last to cover the loose ends at the rim. The recipe at the end gives every picture its file name
 * and size, and the scenes use fixed coordinates that fit those sizes alone.
 */
#include <array>

#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Dice.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

using namespace palette;

// The client takes these files as they are, not as textures.
constexpr const char* kFolder = "textureAndroid/texture/a_systemAssets/login/";

// What isn't set here keeps the default of Look. A caller can still change the result before it is
// painted, as heroes does with the knight's hand.
Look hero(Build build, Outfit outfit, Mane mane, Fringe fringe, Color hair, Color cloth, Icon weapon) {
    Look look;
    look.build = build;
    look.outfit = outfit;
    look.mane = mane;
    look.fringe = fringe;
    look.hair = hair;
    look.cloth = cloth;
    look.weapon = weapon;
    look.mouth = Mouth::Laugh;
    return look;
}

void figureAt(Canvas& canvas, Point at, double scale, const Look& look) {
    canvas.layer({}, [&] { canvas.placed({.at = at, .scale = scale}, [&] { paintFigure(canvas, look); }); });
}

void edge(Canvas& canvas, const Rectangle& area) {
    // The ink reaches from the rim to 11 inside, and the gold on top of it from 3.5 to 8.5, so a
    // dark line stays on both sides of the gold.
    canvas.stroke(Path::box({area.x + 5, area.y + 5, area.width - 10, area.height - 10}), kInk, 12);
    canvas.stroke(Path::box({area.x + 6, area.y + 6, area.width - 12, area.height - 12}),
                  goldPaint(area.y, area.bottom()), 5);
}

// The island where it all begins.
void island(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Scene scene{.hour = Hour::Dawn, .horizon = 0.6, .seed = 21};
    paintSky(canvas, area, scene);
    paintIslands(canvas, area, scene);
    paintSea(canvas, area, scene);
    paintSand(canvas, area, 370, Hour::Dawn, 8);
    paintHut(canvas, {420, 384}, 170, Hour::Dawn);
    paintHut(canvas, {550, 392}, 120, Hour::Dawn);
    paintHut(canvas, {310, 378}, 96, Hour::Dawn);
    paintPalm(canvas, {70, 420}, 330, 0.12, 0xA87850, 0x4F9A52);
    paintPalm(canvas, {610, 430}, 280, -0.12, 0xA87850, 0x4F9A52);
    paintPalm(canvas, {150, 408}, 200, 0.2, 0xA87850, 0x63AE58);
    edge(canvas, area);
}

// Crests that lean to the right, over the whole width and down to the lower edge.
Path swell(const Canvas& canvas, double y, double length, double height, double start) {
    // The path starts and ends 10 below the canvas, which keeps its lower outline out of sight.
    // Each wave climbs slowly to a crest at 0.6 of its length and then drops steeply, which makes
    // it lean. The length must be above zero or the loop never ends. With start -30 and length 78
    // on a canvas 345 wide, waves begin at -30, 48, 126, 204 and 282, and the last one ends at
    // 360.
    Path water;
    water.move({start, canvas.height() + 10}).line({start, y});
    for (double x = start; x < canvas.width() + 10; x += length)
        water.bend({x + length * 0.42, y + height * 0.1}, {x + length * 0.6, y - height})
            .bend({x + length * 0.6, y - height * 0.1}, {x + length, y});
    return water.line({canvas.width() + length, canvas.height() + 10}).close();
}

// A storm comes over the sea.
void storm(Canvas& canvas) {
    // The horizon: the sky's colours end here and the box of water begins here.
    constexpr double kSea = 214;
    const Rectangle area = canvas.area();
    canvas.fill(Paint::down(0, kSea, {{0, 0x10163A}, {0.6, 0x2C3E6C}, {1, 0x7C8CB0}}));
    const Point strike{98, 104}; // A saying covers the middle.
    canvas.fill(Path::circle(strike, 190), Paint::round(strike, 190, {0xDCEBFF, 0.75}, {0xDCEBFF, 0}));
    // Each row holds x, y and width. The first one spells out its type, from which the others take
    // theirs. The x is also passed on as the last argument, so moving a cloud sideways changes
    // that value too.
    for (const auto& [x, y, width] : {std::array{60.0, 150.0, 220.0},
                                      {290.0, 136.0, 240.0},
                                      {170.0, 74.0, 380.0},
                                      {20.0, 40.0, 300.0},
                                      {330.0, 36.0, 300.0}})
        paintCloud(canvas, {x, y}, width, 0x6A7CA8, 0x222A52, static_cast<int>(x));
    // The corners are counted from the strike point. The lowest one lands at 60, 200, just above
    // the sea at 214.
    const Path bolt = Path::polygon({{12, -36}, {-24, 26}, {-6, 26}, {-38, 96}, {22, 10}, {2, 10}, {32, -36}})
                          .moved(strike);
    const Path branch =
        Path::polygon({{8, 8}, {48, 40}, {38, 44}, {70, 76}, {26, 46}, {36, 42}}).moved(strike);
    // The branch goes first, so that the bolt covers the place where they join. Each gets a
    // blurred glow and then its sharp shape.
    for (const Path& flash : {branch, bolt}) {
        canvas.layer({.blur = 7}, [&] { canvas.stroke(flash, 0xBFD8FF, 8); });
        canvas.fill(flash, Paint::down(strike.y - 36, strike.y + 96, 0xFFFFFF, 0xFFF0B0));
    }

    canvas.fill(Path::box({0, kSea, area.width, area.height - kSea}),
                Paint::down(kSea, area.bottom(), 0x5C84A0, 0x0E2446));
    // The top should lie just above the crests, which stand at the swell's y less its height. The
    // first swell has crests at 240 - 16 = 224 and a top of 222, so the foam colour falls on the
    // crests and is gone some 11 further down.
    const auto water = [&](const Path& wave, double top, double depth, Color color) {
        canvas.fill(
            wave,
            Paint::down(
                top, top + depth,
                {{0, kFoam}, {0.12, mix(kShallows, color, 0.35)}, {0.5, color}, {1, shaded(color, 0.5)}}));
        canvas.stroke(wave, Tone{kInk, 0.6}, 2);
    };
    // The swells go from far to near, each hiding the foot of the one before. The boat comes after
    // the second and the breaker after the third, so both sit in the water and not on top of it.
    water(swell(canvas, 240, 78, 16, -30), 222, 90, 0x3A7490);
    water(swell(canvas, 282, 118, 28, -90), 252, 130, 0x2C6686);
    // The boat is drawn around the origin, so that it tilts by 18 degrees about a point near its
    // foot and not about the corner of the canvas.
    canvas.placed({.at = {258, 304}, .turns = -0.05}, [&] { paintBoat(canvas, {-48, -78}, 98); });
    water(swell(canvas, 330, 150, 20, -112), 306, 130, 0x245E80);
    const Path breaker = waveCurl({-110, 176}, 330);
    canvas.shadow(breaker, {.tone = {kNight, 0.5}, .blur = 10, .offset = {6, 6}});
    canvas.stroke(breaker, kInk, 5);
    canvas.fill(breaker, Paint::down(196, 480, {{0, kFoam}, {0.14, kShallows}, {0.5, kLagoon}, {1, kDeep}}));
    // Only the inner half of the wide foam line shows, since the drawing is kept inside the
    // breaker. The two thin lines repeat its outline a little smaller, at about 0.91 and 0.86 of
    // its size.
    canvas.inside(breaker, [&] {
        canvas.stroke(breaker, Tone{kFoam, 0.85}, 15);
        for (double inset : {30.0, 46.0})
            canvas.stroke(breaker.scaled(1 - inset / 330, 1 - inset / 330, {120, 310}), Tone{kFoam, 0.3}, 3);
    });
    water(swell(canvas, 376, 190, 44, -120), 328, 160, 0x1F5878);
    water(swell(canvas, 446, 260, 50, -40), 392, 150, 0x17466A);
    Dice dice(3);
    for (int i = 0; i < 46; ++i) { // Spray and rain.
        const Point drop{dice.between(60, 210), dice.between(176, 300)};
        canvas.fill(Path::circle(drop, dice.between(0.8, 3)), Tone{kFoam, dice.between(0.4, 0.95)});
        // Rain may start beyond the right edge at 345, because each streak runs 11 to the left and
        // can still enter the picture.
        const Point rain{dice.between(0, 380), dice.between(20, 480)};
        canvas.stroke(Path::lines({rain, rain + Point{-11, 30}}), Tone{0xDCEBFF, 0.28}, 1.4);
    }
    edge(canvas, area);
}

void heroes(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Scene scene{.hour = Hour::Dusk, .horizon = 0.5, .seed = 9};
    paintSky(canvas, area, scene);
    paintSea(canvas, area, scene);
    const Point centre{148, 220};
    // Fourteen rays stand about 26 degrees apart. They are 460 long, but the light is gone at 420,
    // so their blunt ends stay unseen.
    for (int i = 0; i < 14; ++i)
        canvas.fill(Path::polygon({centre, centre + Point{460, -34}, centre + Point{460, 34}})
                        .turned(i / 14.0, centre),
                    Paint::round(centre, 420, {0xFFE9A0, 0.55}, {0xFFB060, 0}));
    // A button covers the picture below y 337.
    Look knight =
        hero(Build::Man, Outfit::Armour, Mane::Short, Fringe::Spiky, 0x6E3F26, 0x3566A8, Icon::Sword);
    knight.isLeftHanded = true;
    // The boy is painted after the two others and so stands in front of them. The rail has to
    // follow all three, since it hides their legs.
    figureAt(canvas, {98, 168}, 0.78, knight);
    figureAt(canvas, {204, 172}, 0.74,
             hero(Build::Woman, Outfit::Mage, Mane::Long, Fringe::Swept, 0xF28A9E, 0x7A4AA8, Icon::Staff));
    figureAt(canvas, {150, 262}, 0.8,
             hero(Build::Boy, Outfit::Sailor, Mane::Short, Fringe::Tufted, 0xE0A03A, 0x2E8494, Icon::None));
    plank(canvas, Path::box({-6, 386, 310, 120}), kWoodDark); // They stand at a ship's rail.
    plank(canvas, Path::box({-6, 366, 310, 28}, 4), kWoodLight);
    edge(canvas, area);
}

Draw saying(const char* text, Color color) {
    return [=](Canvas& canvas) {
        parchment(canvas, canvas.area());
        // The letters follow the height of the parchment: 60 gives a size of 26.4, and 70 gives
        // 30.8.
        canvas.write(text, {16, 0, canvas.width() - 32, canvas.height()},
                     {.size = canvas.height() * 0.44, .paint = color, .outlineWidth = 0, .spacing = 2});
    };
}

// One letter below the other, as old books are written.
void upright(Canvas& canvas) {
    parchment(canvas, canvas.area());
    const char* const kLetters[] = {"风", "暴", "将", "至"};
    // Four rows of 44 from y 10 end at 186, which leaves the same 10 free below on a parchment 196
    // high.
    for (int i = 0; i < 4; ++i)
        canvas.write(kLetters[i], {0, 10.0 + i * 44, canvas.width(), 44}, {.size = 38, .paint = kCrimson});
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string figures = Plan::sourcesOf("figures");
    // Puts the folder before the name and passes the same figure sources along with each picture.
    const auto add = [&](const char* name, Size size, Draw draw) {
        plan.plainPicture(std::string(kFolder) + name, size, std::move(draw), figures);
    };
    add("1.jpg", {640, 465}, island);
    add("2.jpg", {345, 495}, storm);
    add("3.jpg", {295, 495}, heroes);
    add("t0.png", {136, 60}, saying("宁静小岛", kWoodDark));
    add("t1.png", {76, 196}, upright);
    add("t2.png", {230, 70}, saying("勇者们，集合！", kCrimson));
    add("t3.png", {250, 96}, button(ButtonStyle::Main, "冒险开始"));
}};

} // namespace
} // namespace content
