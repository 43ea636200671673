/*
 * Paints the pages of the activity banner from one table. poster() turns a row into a painter,
 * which lays down the scenery, a tint, a glow, the portrait, the icon and then the words.
 * addPosters() names the pages by their place in the table, so moving a row changes which name it
 * gets.
 */
#include "content/figures/Figure.h"
#include "content/kit/Icons.h"
#include "content/kit/Scenery.h"
#include "content/recipes/home/Parts.h"

namespace content::home {
namespace {

using namespace palette;

constexpr Size kSize{291, 97};

struct Poster {
    const char* title;
    const char* text;
    Icon icon;
    Hour hour;
    Color color;
    const char* card; // Who invites.
};
constexpr Poster kPosters[] = {
    {"巨兽来袭", "齐心讨伐 共享宝藏", Icon::Axe, Hour::Dusk, 0x8E2A3A, "15000072"},
    {"试炼大会", "潜心修行 赢取魂魄", Icon::Soul, Hour::Night, 0x4A2A8E, "13000043"},
    {"猜拳盛会", "眼疾手快 金币滚滚", Icon::Dice, Hour::Noon, 0x1E7F92, "13000036"},
    {"神秘商船", "奇珍异宝 限时到港", Icon::Shop, Hour::Dawn, 0xA5641C, "merchant"},
    {"逃离监狱", "连闯高塔 夺回果实", Icon::Key, Hour::Dusk, 0x34495E, "15000012"},
    {"伙伴进化", "突破极限 焕然新生", Icon::Star, Hour::Dawn, 0x2C6B3F, "13000045"},
    {"伙伴熔炼", "闲置伙伴 熔成碎片", Icon::Soul, Hour::Night, 0xB0443A, "13000033"},
};

Draw poster(const Poster& poster, int seed) {
    return [=](Canvas& canvas) {
        const Rectangle area = canvas.area();
        // The page number goes into the seed, so each page has its own: 2 for the first, 8 for the
        // last.
        const Scene scene{.hour = poster.hour, .horizon = 0.68, .seed = seed + 2};
        paintSky(canvas, area, scene);
        paintIslands(canvas, area, scene);
        paintSea(canvas, area, scene);
        // The comparison relies on the order of Hour: from Dusk on, the leaves are darker.
        paintPalm(canvas, {20, 108}, 92, 0.12, 0x6A4644, poster.hour >= Hour::Dusk ? 0x2F6A60 : 0x3F9A4E);
        // The left end stays clear for the portrait. The 291 repeats the width in kSize and must
        // change with it.
        canvas.fill(Paint::line(
            {70, 0}, {291, 0},
            {{0, {poster.color, 0}}, {0.45, {poster.color, 0.6}}, {1, {shaded(poster.color, 0.3), 0.9}}}));
        canvas.fill(Path::circle({50, 44}, 64), Paint::round({50, 44}, 64, {0xFFF6D0, 0.8}, {0xFFF6D0, 0}));
        canvas.placed({.at = {50, 56}, .scale = 0.56}, [&] { paintPortrait(canvas, poster.card); });
        icon(canvas, poster.icon, {78, 50, 46, 46});
        canvas.write(poster.title, {114, 12, 172, 42},
                     {.size = 36,
                      .paint = Paint::down(-17, 17, {{0, 0xFFFFFF}, {0.5, 0xFFE27A}, {1, 0xFF9A3A}}),
                      .outline = {0x2A100C, 1},
                      .outlineWidth = 2.6,
                      .shadowAlpha = 0.7,
                      .spacing = 3});
        canvas.write(poster.text, {124, 62, 162, 22},
                     {.size = 17,
                      .paint = 0xFFF8E0,
                      .face = Lettering::Face::Sans,
                      .outline = {0x2A100C, 0.85},
                      .outlineWidth = 1.3});
        sparkle(canvas, {276, 14}, 9);
        sparkle(canvas, {120, 14}, 7);
    };
}

} // namespace

void addPosters(AtlasPlan& atlas) {
    int page = 0;
    for (const Poster& poster : kPosters) {
        // The loop variable hides the function of the same name, so the call needs `home::`. The
        // names run from "0" to "6".
        atlas.add(std::to_string(page), kSize, home::poster(poster, page));
        ++page;
    }
}

} // namespace content::home
