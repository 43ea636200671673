/*
 * Paints an atlas and a background for each of two screens, and for the second one also a furnace
 * picture. The two atlas functions share the size kConfirm and the button factories, but fill
 * separate atlases. drawFurnace works from back to front: the channels first, then the handles,
 * the pot, its rim and its badge, so that later shapes cover the joints of earlier ones.
 */
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Solid.h"
#include "content/recipes/growth/Parts.h"

// Evolution and smelting.
namespace content::growth {
namespace {

using namespace palette;

constexpr Size kConfirm{180, 64};
constexpr Color kEmber = 0xFF9A3C;
constexpr Color kBronze = 0x8C5A36;

void drawEvolve(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("伙伴进化"));
    addSelectButton(atlas);
    atlas.add("confirm", kConfirm, button(ButtonStyle::Main, "进化"));
    atlas.add("confirm_off", kConfirm, button(ButtonStyle::Off, "进化"));
    atlas.add("topLabel", {520, 40}, [](Canvas& canvas) {
        hollow(canvas, {2, 2, 516, 36}, 18, {kNight, 0.85});
        canvas.write("部分紫色伙伴达到5星、65级后可以进化", canvas.area(), words(22));
    });
}

void drawAltar(Canvas& canvas) {
    dimmedPlace(canvas, Place::Temple, Hour::Night);
    sigil(canvas, {320, 476}, 252, 0xC08BFF);
}

void drawSmelting(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("熔炼"));
    addSelectButton(atlas);
    atlas.add("confirm", kConfirm, button(ButtonStyle::Main, "熔炼"));
    atlas.add("frame", {120, 120}, slotFrame);
    atlas.add("plus", {56, 56}, knob(ButtonStyle::Accept, Icon::Plus));
}

void drawCave(Canvas& canvas) {
    dimmedPlace(canvas, Place::Grotto, Hour::Dusk);
    // The glow fades to nothing exactly at the circle's radius of 360, so no rim shows.
    canvas.fill(Path::circle({320, 440}, 360), Paint::round({320, 440}, 360, {kEmber, 0.6}, {kEmber, 0}));
}

// The cauldron under the target card, with a channel from each of the four slots.
void drawFurnace(Canvas& canvas) {
    constexpr Point kMiddle{320, 140};
    const std::pair<Point, const char*> slots[] = {{{93, 140}, "伙伴或魂魄"},
                                                   {{239, 269}, "伙伴或魂魄"},
                                                   {{400, 269}, "伙伴或魂魄"},
                                                   {{546, 140}, "碎片"}};
    for (const auto& [slot, name] : slots) {
        const Path channel = Path::lines({slot, kMiddle});
        // Three strokes on one line, from wide to narrow: a dark bed of 22, a blurred glow of 11
        // and a bright core of 3. In another order the bed would hide the rest.
        canvas.stroke(channel, shaded(kBronze, 0.5), 22);
        canvas.layer({.blur = 3}, [&] { canvas.stroke(channel, kEmber, 11); });
        canvas.stroke(channel, kGoldLight, 3);
        // For the lower slots, at 269, the caption spans 330 to 356, just inside the picture's
        // height of 360.
        canvas.write(name, {slot.x - 60, slot.y + 61, 120, 26}, words(19));
    }
    // The handles come before the body, whose wall covers the side of the ring that faces it. The
    // gold runs from 95 to 129, which is 112 less and plus the radius of 17.
    for (double x : {196.0, 444.0})
        canvas.stroke(Path::circle({x, 112}, 17), goldPaint(95, 129), 8);
    solid(canvas, Path().move({208, 88}).curve({180, 226}, {460, 226}, {432, 88}).close(), kBronze);
    // The rim reaches 128 to either side against 112 for the mouth of the body, so it hides the
    // body's straight upper edge.
    golden(canvas, Path::oval({320, 86}, 128, 26));
    canvas.fill(Path::oval({320, 85}, 113, 17),
                Paint::round({320, 85}, 113, {{0, 0xFFF6C8}, {0.5, kEmber}, {1, kCrimson}}));
    golden(canvas, Path::circle({320, 148}, 27), {.outline = 2});
    icon(canvas, Icon::Shard, {300, 128, 40, 40});
    for (Point at : {Point{182, 40}, {166, 76}, {460, 28}, {476, 70}})
        sparkle(canvas, at, 11);
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/evolve/evolve", drawEvolve);
    plan.picture("texture/evolve/bg.png", kScreen, drawAltar);
    plan.atlas("texture/smelting/smelting", drawSmelting);
    plan.picture("texture/smelting/bg.png", kScreen, drawCave);
    plan.picture("texture/smelting/bg2.png", {640, 360}, drawFurnace);
}};

} // namespace
} // namespace content::growth
