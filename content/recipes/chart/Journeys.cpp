/*
 * Turns the campaign table into pictures: a page for each world, a thumbnail and a wide view for
 * each of its battles, and one atlas of buttons, chapter titles and pop-up pieces. planJourneys
 * reads the worlds, plans their pictures while it walks them and plans the atlas last. The planned
 * painters hold copies of the table's data, so they need nothing from planJourneys once it has
 * returned.
 */
#include "content/kit/Places.h"
#include "content/recipes/chart/Parts.h"
#include "content/recipes/chart/Worlds.h"

namespace content::chart {

namespace {

using namespace palette;

constexpr Size kTile{160, 142};
constexpr Size kTilePicture{144, 126};
constexpr Size kVista{516, 126};
constexpr Size kRunBar{135, 16};
constexpr Size kSideTab{250, 54};

// What the list of all journeys shows of each, round and round.
constexpr std::pair<Place, Hour> kViews[] = {{Place::Beach, Hour::Noon},    {Place::Beach, Hour::Dawn},
                                             {Place::Village, Hour::Night}, {Place::Temple, Hour::Noon},
                                             {Place::Ship, Hour::Dusk},     {Place::Jungle, Hour::Noon},
                                             {Place::Temple, Hour::Dawn},   {Place::Village, Hour::Dusk},
                                             {Place::Jungle, Hour::Night},  {Place::Grotto, Hour::Night}};

void pill(Canvas& canvas) {
    // The radius is half the height left after the inset, so the ends are half circles at any
    // size: a canvas of 135 by 16 gives a box of 133 by 14 with radius 7.
    const Rectangle area{1, 1, canvas.width() - 2, canvas.height() - 2};
    hollow(canvas, area, area.height / 2, {0x0A1C30, 0.88});
    canvas.stroke(Path::box(area, area.height / 2), Tone{kGold, 0.8}, 1.2);
}

void sweeping(Canvas& canvas) {
    pill(canvas);
    icon(canvas, Icon::Clock, {4, 2, 28, 28});
    canvas.write("扫荡中", {32, 2, 64, 28}, plainLetters(18, 0x9BE564));
}

void tile(Canvas& canvas) {
    golden(canvas, Path::box({3, 3, kTile.width - 6, kTile.height - 6}, 8), {.outline = 1.2});
}

void lockedTile(Canvas& canvas) {
    const Rectangle area{3, 3, kTile.width - 6, kTile.height - 6};
    hollow(canvas, area);
    canvas.stroke(Path::box(area, 10), Tone{kSteel, 0.4}, 1.5);
    icon(canvas, Icon::Lock, {50, 38, 60, 60});
}

// Its caption stands at the left, which stays in sight while the other tab lies before it.
Draw sideTab(Color color) {
    return [=](Canvas& canvas) {
        golden(canvas, Path::box({3, 3, kSideTab.width - 6, kSideTab.height - 6}, 16), {.outline = 1.4});
        solid(canvas, Path::box({7, 7, kSideTab.width - 14, kSideTab.height - 14}, 13), color,
              {.outline = 1, .shadow = 0});
    };
}

// Only the tab in front has it: on the other it would be cut in half.
void switchHint(Canvas& canvas) {
    canvas.write("点击切换", {0, 0, 84, 30}, plainLetters(18, kFoam));
    icon(canvas, Icon::Swap, {86, 1, 28, 28});
}

void paintView(Canvas& canvas, int number, double scale, Size size) {
    // Numbers start at 1 and go round the ten views: 1 and 11 both show the beach at noon, but
    // with different seeds.
    const auto& [place, hour] = kViews[(number - 1) % std::size(kViews)];
    // The scale shrinks what is painted, so the area is enlarged by as much: a picture of 144 by
    // 126 at one third is painted as 432 by 378.
    canvas.placed({.scale = scale}, [&] {
        paintPlace(canvas, {0, 0, size.width / scale, size.height / scale}, place,
                   {.hour = hour, .seed = number});
    });
}

// The journey's land behind its name and its story, dark where they stand.
Draw vista(int number) {
    return [=](Canvas& canvas) {
        // The box reaches 20 below the canvas, which hides its lower round corners, so only the
        // upper two show.
        canvas.inside(Path::box({0, 0, kVista.width, kVista.height + 20}, 10), [&] {
            // Half as high again as the canvas, so the lowest third of the land is cut off.
            paintView(canvas, number, 0.5, {kVista.width, kVista.height * 1.5});
            canvas.fill(Paint::down(
                0, kVista.height,
                {{0, {kNight, 0}}, {0.3, {kNight, 0.15}}, {0.5, {kNight, 0.5}}, {1, {kNight, 0.7}}}));
            // Adds to the shade above from x = 200 rightwards, so the upper left stays clear.
            canvas.fill(Paint::line({200, 0}, {kVista.width, 0}, {{0, {kNight, 0}}, {1, {kNight, 0.5}}}));
        });
    };
}

void addMarks(AtlasPlan& atlas) {
    atlas.add("doing", {104, 32}, sweeping);
    atlas.add("progress_bar0", kRunBar, pill);
    // As large as the empty bar, so both can lie at the same spot; the inset of 2 leaves the
    // pill's gold line in sight around the fill.
    atlas.add("progress_bar1", kRunBar, [](Canvas& canvas) {
        solid(canvas, Path::box({2, 2, kRunBar.width - 4, kRunBar.height - 4}, 6), kLeaf,
              {.outline = 0.6, .shadow = 0});
    });
    atlas.add("file_bg", {150, 36}, pill);
    atlas.add("file_icon", {30, 30}, picture(Icon::Map));
    // They are set with negative gaps.
    atlas.addGlyphs("font/", "0123456789%", 24, numerals(20), 4);
    atlas.addGlyph("font/l", "/", 24, numerals(20), 5);
    atlas.addGlyph("font/g", "进度", 24, numerals(18), 6);
    atlas.addGlyph("font/c", "存档", 24, numerals(19), 7);
}

void addPopUps(AtlasPlan& atlas) {
    atlas.add("arrow", {30, 30}, picture(Icon::Up));
    atlas.add("preview/title", {220, 50}, title("副本一览"));
    atlas.add("preview/item_bg", kTile, tile);
    atlas.add("preview/lock", kTile, lockedTile);
    atlas.add("preview/item_label", {156, 32}, pill);
    atlas.add("select/bg", {528, 300}, [](Canvas& canvas) {
        sheet()(canvas);
        canvas.fill(Path::box({5, 130, canvas.width() - 10, 1}), Tone{kGold, 0.6});
    });
    atlas.add("select/frame", {92, 92}, [](Canvas& canvas) { hollow(canvas, canvas.area()); });
    atlas.add("select/btn2", kSideTab, sideTab(kLagoon));
    atlas.add("select/btn3", kSideTab, sideTab(kCrimson));
    atlas.add("select/switch", {116, 30}, switchHint);
    atlas.add("select/type_btn2", {84, 36}, caption("普通"));
    atlas.add("select/type_btn1", {84, 36}, caption("精英"));
}

void drawAtlas(AtlasPlan& atlas, const std::vector<World>& worlds) {
    addSharedParts(atlas, kLagoon, {112, 50});
    atlas.add("world_bg", kChartFrame, chartFrame);
    atlas.add("man_down", kTab, button(ButtonStyle::Gold, "冒险海图"));
    atlas.add("dark_up", kTab, button(ButtonStyle::Quiet, "暗影之地"));
    atlas.add("preview_btn", {132, 46}, button(ButtonStyle::Plain, "一览", Icon::Compass));
    for (const World& world : worlds) {
        const std::string text = "第" + std::to_string(world.number) + "章 " + world.name;
        // Piece names count from 0 and captions from 1: world 1 is world_title0. The painter
        // copies the text, because the string ends with this turn of the loop.
        atlas.add("world_title" + std::to_string(world.number - 1), {320, 58}, [text](Canvas& canvas) {
            banner(canvas, {2, 4, 316, 52}, text, kCrimson);
        });
    }
    addMarks(atlas);
    addPopUps(atlas);
}

void planJourneys(Plan& plan) {
    // Takes the battles whose id begins with 6. Adding kMedalMiddle leads to the button's middle:
    // a row at 100,200 becomes a spot at 148,244.
    const std::vector<World> worlds = readWorlds("tables/ba.json", "B", '6', kMedalMiddle);
    std::string names;
    for (const World& world : worlds) {
        names += world.name;
        // The rows go along as what the picture depends on: the world's name and the id and
        // position of each spot.
        plan.picture(
            "texture/world_map/ch" + std::to_string(world.number) + ".jpg", kPage,
            [world](Canvas& canvas) { paintWorld(canvas, world, Mood::Sunny); }, world.rows);
        for (const Spot& spot : world.spots) {
            // Keeps the last three digits: id 6012 gives 12, which shows the second view. An id
            // too large for an int makes stoi throw.
            const int number = std::stoi(spot.id) % 1000;
            plan.picture("texture/world_map/map_icons/" + spot.id + ".png", kTilePicture,
                         [number](Canvas& canvas) { paintView(canvas, number, 1 / 3.0, kTilePicture); });
            plan.picture("texture/world_map/vistas/" + spot.id + ".png", kVista, vista(number));
        }
    }
    // Planned after the loop, since names must hold every world's name by then; the chapter titles
    // are written from them.
    plan.atlas(
        "texture/world_map/world_map", [worlds](AtlasPlan& atlas) { drawAtlas(atlas, worlds); }, names);
}

const Recipe kRecipe{planJourneys};

} // namespace

} // namespace content::chart
