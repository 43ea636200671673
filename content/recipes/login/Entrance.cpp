/*
 * Paints the entrance screen: the bay with its logo, the lines and buttons over it, and the server
 * picker with its row buttons. The scene is built from back to front, so the order of the calls is
 * the depth of the picture. The smaller parts come from functions that return a drawer for an icon
 * or a flag, and addEntrance gives them names and sizes.
 */
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Logo.h"
#include "content/kit/Scenery.h"
#include "content/recipes/login/Parts.h"

namespace content::login {
namespace {

using namespace palette;

// The bay that every new player sails into.
void background(Canvas& canvas) {
    const Rectangle area = canvas.area();
    // The sun stands behind the logo, which shows it.
    const Scene scene{.hour = Hour::Noon, .horizon = 0.5, .seed = 31, .sun = Point{0.5, 0.34}};
    // Each call covers what was painted before it: sky, islands, sea, boats, sand, huts, and the
    // palms in front of all.
    paintSky(canvas, area, scene);
    paintIslands(canvas, area, scene);
    paintSea(canvas, area, scene);
    paintBoat(canvas, {280, 440}, 96);
    paintBoat(canvas, {452, 474}, 40);
    paintSand(canvas, area, 800, Hour::Noon, 5);
    paintHut(canvas, {516, 812}, 210, Hour::Noon);
    paintHut(canvas, {394, 800}, 120, Hour::Noon);
    paintPalm(canvas, {34, 880}, 540, 0.13, 0xA87850, 0x3F9A4E);
    paintPalm(canvas, {104, 860}, 330, 0.2, 0xA87850, 0x57B257);
    paintPalm(canvas, {612, 890}, 470, -0.1, 0xA87850, 0x3F9A4E);
    // Multiplying by white changes nothing, so the picture stays as it is down to about y 749.
    // From there it darkens towards the lower edge, palms and huts included.
    canvas.layer({.blend = Blend::Multiply}, [&] {
        canvas.fill(Paint::down(0, 960, {{0, 0xFFFFFF}, {0.78, 0xFFFFFF}, {1, 0xC89A8C}}));
    });
}

// One line of the entrance with a picture of what it says; the client writes on its middle.
Draw line(Icon symbol) {
    return [=](Canvas& canvas) {
        const Rectangle area{6, 5, canvas.width() - 12, canvas.height() - 12};
        plank(canvas, Path::box(area, 16), 0x8E5836);
        hollow(canvas, {area.x + 7, area.y + 7, area.width - 14, area.height - 14}, 11, {0x10263A, 0.86});
        canvas.stroke(Path::box(area, 16), Tone{kGold, 0.8}, 1.6);
        const double side = canvas.height() * 0.7;
        icon(canvas, symbol, {14, (canvas.height() - side) / 2 - 1, side, side});
    };
}

void serverPicker(Canvas& canvas) {
    panel(canvas, canvas.area());
    // The chart gets a canvas of its own, so that it is laid on the panel as one faint picture and
    // its strokes don't add up where they cross.
    Canvas chart({420, 315});
    seaChart(chart);
    canvas.draw(chart, {30, 182, 420, 315}, 0.28);
    canvas.write("选择服务器", {90, 22, 300, 44},
                 {.size = 32,
                  .paint = goldPaint(-16, 16),
                  .outline = {0x2A140C, 1},
                  .outlineWidth = 2,
                  .shadowAlpha = 0.6,
                  .spacing = 4});
    const struct {
        const char* text;
        double y;
    } kCaptions[] = {{"最近登录", 74}, {"全部服务器", 206}};
    for (const auto& [text, y] : kCaptions) {
        canvas.write(text, {26, y, 200, 28},
                     {.size = 20, .paint = kFoam, .outlineWidth = 1, .align = Lettering::Align::Left});
        canvas.fill(Path::box({24, y + 30, 432, 1.5}), Tone{kGold, 0.5});
    }
}

// The name is also the picture's name in the atlas, and the mark is the sign written on the
// coloured disc.
struct Flag {
    const char* name;
    const char* mark;
    Color color;
};
// By the "flag" of a game server's entry.
constexpr Flag kFlags[] = {
    {"new", "新", kLeaf}, {"hot", "火", kCoral}, {"full", "满", kCrimson}, {"stop", "维", 0x7C8A94}};

// Two of them stand in a row as wide as the window: the picture keeps them off its rim and apart.
constexpr double kServerGap = 6;

Draw serverButton(const Flag& flag) {
    // The flag is copied into the closure, so the drawer doesn't depend on the reference it was
    // given.
    return [=](Canvas& canvas) {
        // The button fills whatever canvas it gets, so it is drawn on a narrower one first. For a
        // picture 210 wide the face is 198, with 6 left free on both sides.
        Canvas face({canvas.width() - 2 * kServerGap, canvas.height()});
        button(ButtonStyle::Plain)(face);
        canvas.draw(face, {kServerGap, 0, face.width(), face.height()});
        // The disc and the box of the mark share the centre 29, 22. Move them together.
        solid(canvas, Path::circle({kServerGap + 23, 22}, 13), flag.color, {.outline = 1.5, .gloss = 0.6});
        canvas.write(
            flag.mark, {kServerGap + 11, 10, 24, 24},
            {.size = 15, .face = Lettering::Face::Sans, .outline = {kInk, 0.6}, .outlineWidth = 0.8});
    };
}

} // namespace

void addEntrance(AtlasPlan& atlas) {
    atlas.add("bg", {640, 960}, background);
    for (const char* name : {"zarnu_logo", "LOGO"})
        atlas.add(name, {600, 330}, [](Canvas& canvas) { paintLogo(canvas, {6, 10, 588, 315}); });
    atlas.add("platform", {420, 60}, line(Icon::Person));
    atlas.add("currserver", {420, 85}, line(Icon::Compass));
    atlas.add("changeserver", {96, 34}, button(ButtonStyle::Plain, "换服"));
    atlas.add("enterBtn_up", {240, 70}, button(ButtonStyle::Main));
    atlas.add("enterBtn_down", {240, 70}, pressedButton(ButtonStyle::Main));
    atlas.add("enter_txt", {170, 42}, caption("进入游戏"));
    atlas.add("serverbg", {480, 520}, serverPicker);
    for (const Flag& flag : kFlags)
        atlas.add(flag.name, {210, 45}, serverButton(flag));
}

} // namespace content::login
