#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Logo.h"

namespace content {
namespace {

using namespace palette;

// The client takes these files as they are, not as textures.
constexpr const char* kFolder = "textureAndroid/texture/a_systemAssets/login/";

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

// A storm comes over the sea.
void storm(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Scene scene{.hour = Hour::Night, .horizon = 0.42, .seed = 5};
    paintSky(canvas, area, scene);
    paintSea(canvas, area, scene);
    for (int row = 0; row < 5; ++row) {
        const double size = 90 + row * 34;
        for (double x = -size * (row % 2 ? 0.3 : 0.7); x < area.width; x += size * 0.86) {
            const Path curl = waveCurl({x, 190.0 + row * 54}, size);
            canvas.stroke(curl, Tone{kInk, 0.7}, 4);
            canvas.fill(curl,
                        Paint::down(190 + row * 54, 190 + row * 54 + size, mix(kFoam, kShallows, row * 0.15),
                                    mix(kLagoon, kNight, row * 0.16)));
        }
    }
    const Path bolt =
        Path::polygon({{236, 12}, {180, 96}, {212, 98}, {166, 196}, {252, 82}, {218, 80}, {268, 12}});
    canvas.fill(Path::circle({214, 100}, 160), Paint::round({214, 100}, 160, {0xDCEBFF, 0.6}, {0xDCEBFF, 0}));
    canvas.stroke(bolt, kInk, 5);
    canvas.fill(bolt, Paint::down(10, 190, 0xFFFFFF, 0xFFE27A));
    edge(canvas, area);
}

void heroes(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Scene scene{.hour = Hour::Dusk, .horizon = 0.5, .seed = 9};
    paintSky(canvas, area, scene);
    paintSea(canvas, area, scene);
    const Point centre{148, 220};
    for (int i = 0; i < 14; ++i)
        canvas.fill(Path::polygon({centre, centre + Point{460, -34}, centre + Point{460, 34}})
                        .turned(i / 14.0, centre),
                    Paint::round(centre, 420, {0xFFE9A0, 0.55}, {0xFFB060, 0}));
    // A button covers the picture below y 337.
    Look knight = hero(Build::Man, Outfit::Armour, Mane::Short, Fringe::Spiky, 0x6E3F26, 0x3566A8, Icon::Sword);
    knight.isLeftHanded = true;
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
        canvas.write(text, {16, 0, canvas.width() - 32, canvas.height()},
                     {.size = canvas.height() * 0.44, .paint = color, .outlineWidth = 0, .spacing = 2});
    };
}

// One letter below the other, as old books are written.
void upright(Canvas& canvas) {
    parchment(canvas, canvas.area());
    const char* const kLetters[] = {"风", "暴", "将", "至"};
    for (int i = 0; i < 4; ++i)
        canvas.write(kLetters[i], {0, 10.0 + i * 44, canvas.width(), 44}, {.size = 38, .paint = kCrimson});
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string figures = Plan::sourcesOf("figures");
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
