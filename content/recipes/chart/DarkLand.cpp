/*
 * Plans the pictures of the dark chart: an atlas of small parts, a frame, and one page for each
 * world read from the table. The pages come from paintWorld in its dark mood, with the world's
 * name on a banner above. The local helpers only return or perform drawings; planDarkLand hands
 * them to the plan.
 */
#include "content/recipes/chart/Parts.h"
#include "content/recipes/chart/Worlds.h"

namespace content::chart {

namespace {

using namespace palette;

constexpr Color kDusk = 0x5B3A9C;
constexpr Size kBranch{64, 64};
constexpr Size kButton{112, 52};

Draw branch(Color color, Icon sign) {
    return [=](Canvas& canvas) {
        const Point middle{32, 31};
        // The colored disc of 22 lies on a steel one of 26, which leaves a rim of 4. Only the
        // lower disc casts a shadow.
        solid(canvas, Path::circle(middle, 26), kSteel, {.outline = 1.4});
        solid(canvas, Path::circle(middle, 22), color, {.outline = 1, .shadow = 0});
        icon(canvas, sign, {16, 15, 32, 32});
    };
}

void pointer(Canvas& canvas) {
    golden(canvas, Path::polygon({{14, 4}, {34, 4}, {34, 26}, {45, 26}, {24, 54}, {3, 26}, {14, 26}}),
           {.outline = 1.6});
}

void drawAtlas(AtlasPlan& atlas) {
    addSharedParts(atlas, kDusk, kButton);
    atlas.add("man_up", kTab, button(ButtonStyle::Quiet, "冒险海图"));
    atlas.add("dark_down", kTab, button(ButtonStyle::Gold, "暗影之地"));
    atlas.add("normal", kBranch, branch(kCoral, Icon::Sword));
    atlas.add("normal2", kBranch, branch(0x3A4050, Icon::Lock));
    atlas.add("normal3", kBranch, branch(kDusk, Icon::Check));
    atlas.add("newOpen", {48, 60}, pointer);
    atlas.add("star", {28, 28}, picture(Icon::Star));
    atlas.add("star2", {36, 36}, picture(Icon::Star));
    atlas.add("starBg1", {28, 28}, [](Canvas& canvas) {
        solid(canvas, Path::star({14, 15}, 11.5), 0x262A40, {.outline = 1, .shadow = 0});
    });
    atlas.add("select/bg", {528, 370}, sheet());
    // Fills the upper of the cell's two pixel rows and leaves the lower one clear.
    atlas.add("select/line", {494, 2}, [](Canvas& canvas) {
        canvas.fill(Path::box({0, 0, 494, 1}), Tone{kGold, 0.4});
    });
    atlas.add("select/btn2", {320, 58}, [](Canvas& canvas) { ribbon(canvas, {2, 3, 316, 52}, kDusk); });
    atlas.add("select/enegy", {40, 40}, picture(Icon::Energy));
    atlas.add("select/wipe10", {92, 30}, caption("扫荡10次"));
    atlas.add("wipeTicket", {40, 40}, picture(Icon::Ticket));
}

void planDarkLand(Plan& plan) {
    plan.atlas("texture/darkWorldMap/darkWorldMap", drawAtlas);
    plan.picture("texture/darkWorldMap/world_bg.png", kChartFrame, chartFrame);
    for (const World& world : readWorlds("tables/ah.json", "BATTLEFIELD_INFO", '2', {0, 6})) {
        // Takes a copy of the world, because the loop's own ends before the drawing may be run.
        const auto page = [world](Canvas& canvas) {
            paintWorld(canvas, world, Mood::Dark);
            // Painted after the world so that it stays on top. It ends at y = 62, and paintWorld
            // sets no prop's foot above 100.
            banner(canvas, {137, 10, 280, 52}, world.name, kDusk);
        };
        // The world's rows go along as inputs, next to the drawing that was made from them.
        plan.picture("texture/darkWorldMap/ch" + std::to_string(world.number) + ".jpg", kPage, page,
                     world.rows);
    }
}

const Recipe kRecipe{planDarkLand};

} // namespace

} // namespace content::chart
