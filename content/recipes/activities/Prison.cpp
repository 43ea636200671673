/*
 * Plans the atlas for an activity of three towers. The recipe fills in a Levels value with texts,
 * themes and the card of the host, and addLevelParts makes the entries from it. It also hands over
 * tower, which is called back for each row's background with a level from 1 to 3.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/recipes/activities/Parts.h"

namespace content::activities {

namespace {

using namespace palette;

// A tower with a storey for each level.
void tower(Canvas& canvas, int level) {
    // One colour for each level, used for the glow and the windows. The level is an index here
    // after taking 1 off, so it must lie between 1 and 3.
    constexpr Color kLights[] = {0xFFE27A, 0xFF8A4A, 0xD98AFF};
    // The storeys share a height of 96, so the top stays at 50 whatever the level: level 1 stacks
    // two of 48, level 3 four of 24.
    const double storey = 96.0 / (level + 1);
    canvas.fill(Path::circle({80, 80}, 80),
                Paint::round({80, 80}, 80, {kLights[level - 1], 0.6}, {kLights[level - 1], 0}));
    // Built from the ground at 146 upwards, with each storey 12 narrower than the one below.
    for (int i = 0; i <= level; ++i) {
        const double half = 46 - i * 6;
        const double top = 146 - (i + 1) * storey;
        solid(canvas, Path::box({80 - half, top, 2 * half, storey}, 3), 0x6E7C94, {.outline = 2});
        for (const double x : {-half / 2, 0.0, half / 2})
            solid(canvas, Path::box({76 + x, top + storey * 0.3, 8, storey * 0.45}, 3), kLights[level - 1],
                  {.outline = 1.5, .shadow = 0});
    }
    // Follows the top storey, whose half width is 46 - 6 * level, and juts out 8 beyond it. The
    // roof's base at 52 overlaps the wall by 2, so no gap shows.
    const double eaves = 54 - level * 6;
    solid(canvas, Path::polygon({{80 - eaves, 52}, {80, 14}, {80 + eaves, 52}}), kCrimson, {.outline = 2});
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas(
        "texture/prison_escape/prison_escape",
        [](AtlasPlan& atlas) {
            // Designated initialisers must keep the order of the fields in Levels. The extra
            // braces around the themes belong to the array inside std::array; without them the
            // first theme would be taken for the whole array.
            addLevelParts(atlas, {.title = "逃离监狱",
                                  .motto = "休想从这里出去",
                                  .explanation = {"每座塔都要连续打赢所有守卫。",
                                                  "两场战斗之间只能稍作喘息。", "成功逃出才消耗体力。"},
                                  .theme = {Place::Grotto, Hour::Dusk, 0x34495E},
                                  .hostPicture = "warden",
                                  .hostCard = "15000012",
                                  .play = "挑战",
                                  .names = {"勇者之塔", "地狱之塔", "炼狱之塔"},
                                  .themes = {{{Place::Temple, Hour::Dawn, 0x1E5F7A},
                                              {Place::Grotto, Hour::Dusk, 0x8E2A3A},
                                              {Place::Temple, Hour::Night, 0x4A2A8E}}},
                                  .emblem = tower});
        },
        Plan::sourcesOf("figures"));
}};

} // namespace

} // namespace content::activities
