// The atlas of the dungeon screen, and the two animations that take their pictures from it.

#include <algorithm>

#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/recipes/dungeon/Parts.h"

namespace content::dungeon {
namespace {

using namespace palette;

// Figures are planned for twice their size; these two are shown as they are.
constexpr double kFullSize = 2;

void portal(ArmaturePlan& gate) {
    constexpr double kSeconds = 2.4;
    // The root bone has no picture and only carries the scale, which its children inherit. The
    // swirl's own 0.88 therefore comes on top of it: 2 * 0.88 = 1.76.
    gate.bone({.name = "gate", .scale = kFullSize});
    gate.bone({.name = "ring", .picture = "portal/ring", .parent = "gate"});
    gate.bone({.name = "swirl", .picture = "portal/swirl", .parent = "gate"});
    gate.animation("turn", kSeconds, 0);
    // A turn of 360 looks like 0 and the scale is back at 1, so the last key joins the first
    // without a jump when the animation repeats.
    gate.keys("swirl", {{.at = 0, .turn = 0, .scale = 1},
                        {.at = kSeconds / 2, .scale = 0.88},
                        {.at = kSeconds, .turn = 360, .scale = 1}});
}

// To the left of the speaker; the board mirrors it, so that two of them never meet.
void bubble(ArmaturePlan& shout) {
    constexpr double kSeconds = 0.5;
    shout.bone({.name = "shout", .scale = kFullSize});
    shout.bone(
        {.name = "bubble", .picture = "bubble", .parent = "shout", .at = {-30, -8}, .pivot = {0.9, 0.95}});
    shout.animation("talk", kSeconds, 0);
    shout.keys("bubble", {{.at = 0, .turn = 4, .scale = 0.85, .ease = "easeOutBack"},
                          {.at = kSeconds / 2, .turn = -4, .scale = 1.05},
                          {.at = kSeconds, .turn = 4, .scale = 0.85}});
}

void planSkeleton(Plan& plan, const std::string& name, void (*fill)(ArmaturePlan&)) {
    FigurePlan figure;
    fill(figure.armature(name));
    // The figure is gone once this function returns, so its description is made now and kept by
    // the lambda, to be handed out when the file is wanted.
    plan.file(Plan::assetFile("texture/fight_panel/" + name + ".json"),
              [description = figure.description()] { return description; });
}

const Recipe kRecipe{[](Plan& plan) {
    // This is the table's text, not its rows: addThings and planBuffPictures parse it anew for
    // each set of names they collect.
    const std::string mapTable = Plan::source("tables/mc.json");
    const auto fill = [&](AtlasPlan& atlas) {
        addCells(atlas);
        addControls(atlas);
        addPopUps(atlas);
        addThings(atlas, mapTable);
    };
    plan.atlas("texture/fight_panel/fightpanel", fill, mapTable);
    planBuffPictures(plan, mapTable);
    planSkeleton(plan, "cell_19", portal);
    planSkeleton(plan, "cell_dialog", bubble);
}};

} // namespace

// Takes the largest square that fits and centres it, so the painter is never stretched. An area of
// 130 by 104 gives a side of 104, a shift of 13 to the right and a scale of 1.04.
void paintIn(Canvas& canvas, Rectangle area, const Draw& painter) {
    const double side = std::min(area.width, area.height);
    const Point corner{area.x + (area.width - side) / 2, area.y + (area.height - side) / 2};
    canvas.placed({.at = corner, .scale = side / 100}, [&] { painter(canvas); });
}

// Leaves a margin of 3 all round: a picture of 54 by 54 gives a square of 48 and a scale of 0.48.
Draw fitted(Draw painter) {
    return [=](Canvas& canvas) { paintIn(canvas, {3, 3, canvas.width() - 6, canvas.height() - 6}, painter); };
}

Draw painterOf(Icon symbol) {
    return [=](Canvas& canvas) { icon(canvas, symbol, {0, 0, 100, 100}); };
}

// Takes 1 to 6. The single pip is larger than the others, and the faces 1 and 4 have red pips.
Draw dieFace(int pips) {
    return fitted([=](Canvas& canvas) {
        solid(canvas, Path::box({4, 8, 92, 88}, 20), 0xD2B184, {.outline = 3.5});
        solid(canvas, Path::box({4, 3, 92, 86}, 20), 0xFFF8E8, {.outline = 2, .shadow = 0, .depth = 0.18});
        const Point middle{50, 46};
        const auto pip = [&](Point offset) {
            const Path hole = Path::circle(middle + offset * 22, pips == 1 ? 17 : 9);
            canvas.fill(hole, pips == 1 || pips == 4 ? kCrimson : kDeep);
            canvas.innerShadow(hole, {.tone = {kInk, 0.6}, .blur = 2, .offset = {1, 2}});
        };
        if (pips % 2 == 1)
            pip({0, 0});
        // Each entry stands for a pip and its mirror image through the middle. Five is the middle
        // pip plus two pairs, which fill the corners; six has no middle pip and adds the third
        // pair, halfway up the sides.
        const Point pairs[] = {{1, -1}, {1, 1}, {1, 0}};
        for (int i = 0; i < pips / 2; ++i) {
            pip(pairs[i]);
            pip(pairs[i] * -1);
        }
    });
}

} // namespace content::dungeon
