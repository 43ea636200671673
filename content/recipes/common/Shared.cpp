/*
 * Paints plain controls and grounds: buttons, count keys, row plates, list arrows and the marks of
 * a claim. addShared registers them and leaves the buttons to addButtons. Colours and corners are
 * bound by copy into the painter that is registered. The plates and hollows measure their canvas
 * and so serve several sizes, while the arrows and the bottle have coordinates for one size and
 * must change together with it.
 */
#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

// Stretches between 24 and 72.
Draw rowPlate(Color above, Color below, Tone rim) {
    // The corners take 3 + 14 = 17 from the left and stay inside the first 24, so stretching the
    // middle leaves them round. The 5 free below the plate hold its shadow.
    return [=](Canvas& canvas) {
        const Path edge = Path::box({3, 2, canvas.width() - 6, canvas.height() - 7}, 14);
        canvas.shadow(edge, {.tone = {0x040A14, 0.6}, .blur = 2.5, .offset = {0, 2}});
        canvas.fill(edge, Paint::down(0, canvas.height(), above, below));
        canvas.stroke(edge, Tone{kInk, 0.9}, 3.5);
        canvas.stroke(edge, goldPaint(0, canvas.height()), 1.6);
        // Lies 4 inside the outer edge on all four sides, hence the radius of 10 where the edge
        // has 14.
        canvas.stroke(Path::box({7, 6, canvas.width() - 14, canvas.height() - 15}, 10), rim, 1);
    };
}

void readyLight(Canvas& canvas) {
    // Two shadows without a body: the 12 left around the box are where the light fades out.
    const Path edge = Path::box({12, 12, canvas.width() - 24, canvas.height() - 24}, 14);
    canvas.shadow(edge, {.tone = {kGold, 1}, .blur = 8, .offset = {0, 0}});
    canvas.shadow(edge, {.tone = {kGoldLight, 1}, .blur = 4, .offset = {0, 0}});
}

void stamp(Canvas& canvas) {
    const Point middle{canvas.width() / 2, canvas.height() / 2};
    // In turns, about 11 degrees. Frame and words turn about the same middle and so stay in line.
    constexpr double kSlant = -0.03;
    const Color red = lit(kCoral, 0.15);
    canvas.stroke(Path::box({middle.x - 54, middle.y - 23, 108, 46}, 8).turned(kSlant, middle), red, 4);
    const Path words = letters("已领取", {.size = 28});
    // Three characters of 28 are 84 wide, so starting 42 left of the middle centres them.
    canvas.fill(words.moved({middle.x - 42, middle.y}).turned(kSlant, middle), red);
}

void driftingBottle(Canvas& canvas) {
    canvas.fill(Paint::round({100, 62}, 62, {kShallows, 0.4}, {kShallows, 0}));
    icon(canvas, Icon::Bottle, {50, 6, 100, 100});
    // Waves of 52, placed end to end from 22 over 74 and 126 up to 178. Painted after the bottle,
    // they cover its lower part.
    for (const Point& from : {Point{22, 96}, Point{74, 110}, Point{126, 98}}) {
        canvas.stroke(Path()
                          .move(from)
                          .bend(from + Point{13, -11}, from + Point{26, 0})
                          .bend(from + Point{39, -11}, from + Point{52, 0}),
                      kShallows, 3.5);
    }
    sparkle(canvas, {152, 30}, 9);
}

Draw arrow(std::vector<Point> corners) {
    return [=](Canvas& canvas) { golden(canvas, Path::polygon(corners), {.outline = 1.8, .shadow = 0.6}); };
}

void sunken(Canvas& canvas) {
    hollow(canvas, {1, 1, canvas.width() - 2, canvas.height() - 2}, 10, {kNight, 0.85});
}

void addButtons(AtlasPlan& atlas) {
    constexpr std::pair<const char*, ButtonStyle> kStyles[] = {{"main", ButtonStyle::Main},
                                                               {"plain", ButtonStyle::Plain},
                                                               {"accept", ButtonStyle::Accept},
                                                               {"quiet", ButtonStyle::Quiet},
                                                               {"off", ButtonStyle::Off}};
    for (const auto& [name, style] : kStyles)
        atlas.add(std::string("button/") + name, {150, 56}, button(style));
    atlas.add("home_btn", {76, 64}, homeButton());
    atlas.add("tab/chosen", {142, 48}, button(ButtonStyle::Gold));
    atlas.add("tab/resting", {142, 48}, button(ButtonStyle::Quiet));
    atlas.add("claim/ready", {122, 54}, button(ButtonStyle::Accept, "领取"));
    atlas.add("claim/waiting", {122, 54}, button(ButtonStyle::Off, "领取"));
    atlas.add("count/minus10", {80, 54}, button(ButtonStyle::Plain, "-10"));
    atlas.add("count/minus1", {54, 54}, knob(ButtonStyle::Plain, Icon::Minus));
    atlas.add("count/plus1", {54, 54}, knob(ButtonStyle::Plain, Icon::Plus));
    atlas.add("count/plus10", {80, 54}, button(ButtonStyle::Plain, "+10"));
    atlas.add("count/all", {80, 54}, button(ButtonStyle::Plain, "最大"));
}

} // namespace

void addShared(AtlasPlan& atlas) {
    addButtons(atlas);
    addNumerals(atlas, "digits/", 24);
    atlas.add("coin_icon", {36, 36}, picture(Icon::Coin));
    atlas.add("diamond_icon", {36, 36}, picture(Icon::Diamond));
    atlas.add("money_icon", {36, 36}, picture(Icon::Pearl));
    atlas.add("ground/row", {96, 96}, rowPlate(0x1D5671, 0x123650, {kShallows, 0.3}));
    atlas.add("itemBG", {500, 100}, rowPlate(0x1D5671, 0x123650, {kShallows, 0.3}));
    atlas.add("ground/gold_row", {96, 96}, rowPlate(0x9A6A2A, 0x5A3718, {kGoldLight, 0.45}));
    atlas.add("ground/hollow", {48, 48}, sunken);
    atlas.add("ready_light", {72, 72}, readyLight);
    atlas.add("claim/got", {124, 76}, stamp);
    atlas.add("list/page", {120, 36}, sunken);
    atlas.add("list/empty", {200, 124}, driftingBottle);
    atlas.add("list/more", {44, 24}, arrow({{22, 3}, {40, 19}, {22, 14}, {4, 19}}));
    atlas.add("list/previousPage", {30, 84}, arrow({{3, 42}, {23, 16}, {17, 42}, {23, 68}}));
    // Mirrors previousPage at x = 15, so 3 becomes 27; the corners are listed backwards, which
    // keeps their sense of turning.
    atlas.add("list/nextPage", {30, 84}, arrow({{27, 42}, {7, 68}, {13, 42}, {7, 16}}));
}

} // namespace content::common
