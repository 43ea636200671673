/*
 * Draws the buttons, frames, bubbles and dots of the home screen. addControls() gives each an
 * atlas name, a size and a painter. Painters without settings, such as rays(), take the canvas
 * directly, while gate() and dot() return one made for their arguments. They read the canvas size
 * for some edges but use fixed numbers for others, so a new size in addControls() has to be
 * checked against the painter.
 */
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Scenery.h"
#include "content/recipes/home/Parts.h"

namespace content::home {
namespace {

using namespace palette;

// `name` is the key in the atlas, while `caption` and `hint` are painted into the picture. `color`
// tints the scene behind them.
struct Gate {
    const char* name;
    const char* caption;
    const char* hint;
    Icon icon;
    Hour hour;
    Color color;
};
// The three ways out of the village.
constexpr Gate kGates[] = {
    {"fight_up", "冒险", "扬帆探索群岛", Icon::Compass, Hour::Noon, 0x1E7F92},
    {"pvp_up", "竞技场", "与高手一决胜负", Icon::Arena, Hour::Dusk, 0xB0443A},
    {"train_up", "训练", "提升伙伴的实力", Icon::Training, Hour::Dawn, 0x4A8A3A},
};

Draw gate(const Gate& way) {
    // The painter copies the whole row. Its texts are pointers to literals, which last as long as
    // the program.
    return [=](Canvas& canvas) {
        const Rectangle outer{5, 6, canvas.width() - 10, canvas.height() - 13};
        plank(canvas, Path::box(outer, 16));
        canvas.stroke(Path::box(outer, 16), Tone{kGold, 0.7}, 1.5);
        // The window sits 6 inside the wooden board on each side, with a smaller corner to match.
        const Rectangle inner{outer.x + 6, outer.y + 6, outer.width - 12, outer.height - 12};
        const Path window = Path::box(inner, 11);
        canvas.inside(window, [&] {
            const Scene scene{.hour = way.hour, .horizon = 0.62, .seed = 7};
            paintSky(canvas, inner, scene);
            paintIslands(canvas, inner, scene);
            paintSea(canvas, inner, scene);
            // The tint grows from 0.35 at the left to 0.95 at the right, so the scenery fades out
            // behind the words.
            canvas.fill(Paint::line(
                {inner.x, 0}, {inner.right(), 0},
                {{0, {way.color, 0.35}}, {0.4, {way.color, 0.75}}, {1, {shaded(way.color, 0.3), 0.95}}}));
        });
        canvas.innerShadow(window, {.tone = {0x040A14, 0.7}, .blur = 7, .offset = {0, 3}});
        canvas.stroke(window, goldPaint(inner.y, inner.bottom()), 2);
        // The text begins where the icon ends. At a height of 88 the icon is about 77 wide, the
        // text starts near 97, and some 131 of the 246 remain for it.
        const double side = canvas.height() * 0.88;
        icon(canvas, way.icon, {10, (canvas.height() - side) / 2 - 2, side, side});
        const double left = 20 + side;
        canvas.write(way.caption, {left, 12, canvas.width() - left - 18, 40},
                     {.size = 34,
                      .paint = Paint::down(-16, 16, 0xFFFFFF, 0xFFE49A),
                      .outline = {0x22100C, 0.95},
                      .outlineWidth = 2.4,
                      .shadowAlpha = 0.6,
                      .spacing = 6});
        canvas.write(way.hint, {left, 51, canvas.width() - left - 18, 20},
                     {.size = 15,
                      .paint = 0xFFF4D8,
                      .face = Lettering::Face::Sans,
                      .outline = {0x22100C, 0.8},
                      .outlineWidth = 1.2});
    };
}

// Turns over an icon whose gift is ready: clear in the middle, so that the icon stays to be seen.
void rays(Canvas& canvas) {
    const Point centre{canvas.width() / 2, canvas.height() / 2};
    const double radius = canvas.width() / 2;
    constexpr int kRays = 12;
    for (int i = 0; i < kRays; ++i) {
        // Wide and narrow rays take turns. Each widens from the centre, to 0.17 or 0.1 of the
        // radius on either side of its axis.
        const double half = i % 2 ? 0.1 : 0.17;
        const Path ray = Path::polygon(
            {centre, centre + Point{radius, -radius * half}, centre + Point{radius, radius * half}});
        canvas.fill(
            ray.turned(i / static_cast<double>(kRays), centre),
            Paint::round(
                centre, radius,
                {{0, {0xFFF6C4, 0}}, {0.5, {0xFFF6C4, 0}}, {0.68, {0xFFE27A, 0.75}}, {1, {0xFFD560, 0}}}));
    }
    // A fainter ring joins the rays. Like them it fades to nothing at the rim, so no edge shows
    // while the picture turns.
    canvas.fill(
        Path::circle(centre, radius),
        Paint::round(
            centre, radius,
            {{0, {0xFFF6C4, 0}}, {0.45, {0xFFF6C4, 0}}, {0.66, {0xFFE9A0, 0.4}}, {1, {0xFFD560, 0}}}));
}

// Numbers are written at (114, 17) and (114, 64).
void properties(Canvas& canvas) {
    // The rows lie 47 apart, like the two places for the numbers, so a row and its number must
    // move together.
    const struct {
        double y;
        Icon icon;
        const char* text;
    } kRows[] = {{4, Icon::Trophy, "战力"}, {51, Icon::Flag, "统御"}};
    for (const auto& [y, symbol, text] : kRows) {
        hollow(canvas, {18, y + 5, canvas.width() - 22, 35}, 16, {0x0A1C30, 0.78});
        canvas.stroke(Path::box({18, y + 5, canvas.width() - 22, 35}, 16), Tone{kGold, 0.85}, 1.5);
        icon(canvas, symbol, {0, y, 44, 44});
        canvas.write(text, {46, y + 5, 60, 35},
                     {.size = 21, .paint = kGoldLight, .outline = {kInk, 0.9}, .outlineWidth = 1.4});
    }
}

// The client writes from (10, 11) on, 76 rows high; the tail points at the speaker.
void bubble(Canvas& canvas) {
    // Only the right side follows the canvas; heights are fixed. The body spans 5 to 89, and the
    // tail leaves its lower edge at x = 64, runs to the tip at (16, 104) and returns at 33.
    const double right = canvas.width() - 3;
    const Path shape = Path()
                           .move({24, 5})
                           .line({right - 21, 5})
                           .curve({right - 7, 5}, {right, 12}, {right, 26})
                           .line({right, 68})
                           .curve({right, 82}, {right - 7, 89}, {right - 21, 89})
                           .line({64, 89})
                           .curve({50, 96}, {36, 102}, {16, 104})
                           .curve({26, 99}, {31, 94}, {33, 89})
                           .line({24, 89})
                           .curve({10, 89}, {3, 82}, {3, 68})
                           .line({3, 26})
                           .curve({3, 12}, {10, 5}, {24, 5})
                           .close();
    canvas.shadow(shape, {.blur = 4});
    // The dark line is wider than the gold one drawn over it later, 5 against 2.4, so a thin dark
    // rim remains outside the gold.
    canvas.stroke(shape, Tone{kInk, 0.9}, 5);
    canvas.fill(shape, Paint::down(5, 100, {0x2A7088, 0.96}, {0x123A54, 0.96}));
    canvas.stroke(shape, goldPaint(5, 104), 2.4);
    canvas.inside(shape, [&] { canvas.fill(waveCurl({250, 36}, 58), Tone{kShallows, 0.16}); });
}

void bubbleLight(Canvas& canvas) {
    const Path shape = Path::box({7, 7, canvas.width() - 14, canvas.height() - 18}, 10);
    // With no offset the shadow serves as an even glow. The erased box is 2 smaller on each side,
    // which leaves a bright border round a clear middle.
    canvas.shadow(shape, {.tone = {0xFFE27A, 0.9}, .blur = 6, .offset = {}});
    canvas.erase(Path::box({9, 9, canvas.width() - 18, canvas.height() - 22}, 8));
}

void bannerFrame(Canvas& canvas) {
    plank(canvas, Path::box({4, 4, 305, 110}, 10));
    canvas.stroke(Path::box({4, 4, 305, 110}, 10), Tone{kGold, 0.8}, 1.5);
    // The hollow is 295 by 101, so a poster of 291 by 97 fits with 2 to spare on each side.
    hollow(canvas, {9, 8, 295, 101}, 5, {kNight, 0.95});
    canvas.fill(Path::box({46, 124, 222, 28}, 14), Tone{kNight, 0.55});
}

Draw dot(bool isChosen) {
    return [=](Canvas& canvas) {
        const Point centre{canvas.width() / 2, canvas.height() / 2};
        if (isChosen) {
            // The glow fades to nothing at 11, half the width of the 22 wide picture, so the
            // canvas does not cut it.
            canvas.fill(Path::circle(centre, 11), Paint::round(centre, 11, {0xFFE27A, 0.8}, {0xFFE27A, 0}));
            golden(canvas, Path::circle(centre, 7), {.outline = 1.2});
        } else {
            solid(canvas, Path::circle(centre, 5.5), 0x4A6A80, {.outline = 1.2});
        }
    };
}

} // namespace

void addControls(AtlasPlan& atlas) {
    atlas.add("gift_bag", {75, 75}, tile(Icon::Gift, "礼包"));
    atlas.add("task", {75, 75}, tile(Icon::Task, "任务"));
    atlas.add("mail", {75, 75}, tile(Icon::Mail, "邮件"));
    atlas.add("onlineGift", {66, 66}, picture(Icon::Chest));
    atlas.add("login30", {84, 84}, tile(Icon::Calendar, "签到"));
    atlas.add("reward", {75, 75}, tile(Icon::Vip, "VIP奖励"));
    // Keep this square: rays() takes half the width as its radius in both directions.
    atlas.add("onlineAni", {110, 110}, rays);
    for (const Gate& way : kGates)
        atlas.add(way.name, {246, 88}, gate(way));
    // Ends where the badge of the menu bar's last button begins.
    atlas.add("more_btn", {80, 42}, button(ButtonStyle::Quiet, "更多", Icon::Up));
    atlas.add("property_frame", {236, 96}, properties);
    atlas.addGlyphs("fight/", "0123456789", 26, numerals(25));
    atlas.add("describe_frame", {330, 108}, bubble);
    atlas.add("describe_frame_light", {172, 62}, bubbleLight);
    atlas.add("activity_frame", {313, 156}, bannerFrame);
    // Both states have the same size, so exchanging one for the other does not shift the dot.
    atlas.add("toggle_btn", {22, 22}, dot(false));
    atlas.add("toggle_btn1", {22, 22}, dot(true));
}

} // namespace content::home
