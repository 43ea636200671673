/*
 * Plans the equipment screen: an atlas of small pieces and a large picture of the hall with six
 * sockets. Both come from the recipe at the end, which gives draw to the atlas and hall to the
 * picture. The sockets take their places from kSlots and their order round the ring from kRing,
 * which the animations of this screen use too. Most atlas pieces come from functions that return a
 * painter with its colour, words or symbol captured by value.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Places.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/growth/Parts.h"
#include "content/recipes/things/Slots.h"

namespace content::things {
namespace {

using namespace palette;

// Where the hall's picture has its corner in the coordinates of kSlots; hall subtracts it to paint
// the sockets in place.
constexpr Point kHallPos{10, 120};
// Goes by slot number, side by side with kSlots. The loop in hall runs over kSlots, so a slot
// added there needs an icon here.
constexpr Icon kSlotIcons[] = {Icon::Sword, Icon::Helmet, Icon::Armour,
                               Icon::Boots, Icon::Ring,   Icon::Necklace};
constexpr Icon kSeriesIcons[] = {Icon::Shell, Icon::Wind, Icon::Stone, Icon::Starfish};
constexpr int kStages = 10;
constexpr int kMostIngredients = 5;

void socket(Canvas& canvas, Point middle, Icon symbol) {
    golden(canvas, Path::box({middle.x - 54, middle.y - 54, 108, 108}, 18), {.outline = 2});
    // The opening is 96 by 96, the size of the label pictures that mark paints, and leaves 6 of
    // gold on each side.
    hollow(canvas, {middle.x - 48, middle.y - 48, 96, 96}, 13, {kNight, 0.97});
    canvas.layer({.alpha = 0.35}, [&] { icon(canvas, symbol, {middle.x - 34, middle.y - 38, 68, 68}); });
}

// A temple by night, with the ring of six sockets around the card's stand.
void hall(Canvas& canvas) {
    // The margin of 4 is half of the widest stroke below, which therefore just fits into the
    // picture.
    const Rectangle area{4, 4, canvas.width() - 8, canvas.height() - 8};
    const Path edge = Path::box(area, 22);
    canvas.inside(edge, [&] {
        paintPlace(canvas, canvas.area(), Place::Temple, {.hour = Hour::Night, .horizon = 0.55, .seed = 3});
        canvas.fill(Paint::round({310, 340}, 480, {kDeep, 0.25}, {kNight, 0.8}));
    });
    canvas.stroke(edge, kWoodDark, 8);
    canvas.stroke(edge, goldPaint(0, canvas.height()), 3);
    // From here on numbers are in the coordinates of kSlots: the stand at {320, 580} lands at
    // {310, 460} in the picture.
    canvas.placed({.at = Point{} - kHallPos}, [&] {
        std::vector<Point> ring;
        // kRing holds slot numbers in the order in which they follow each other round the ring, so
        // the line does not cross from one side to the other by slot number.
        for (int slot : kRing)
            ring.push_back(kSlots[slot]);
        canvas.stroke(Path::polygon(ring), Tone{kInk, 0.6}, 9);
        canvas.stroke(Path::polygon(ring), Tone{kGold, 0.6}, 3);
        solid(canvas, Path::oval({320, 590}, 160, 36), kDeep);
        solid(canvas, Path::oval({320, 580}, 144, 28), kLagoon, {.outline = 2});
        // The sockets come after the ring, whose lines would otherwise run across them.
        for (std::size_t slot = 0; slot < std::size(kSlots); ++slot)
            socket(canvas, kSlots[slot], kSlotIcons[slot]);
    });
}

// Lies over a socket, whose own sign stays in sight.
Draw mark(std::string words, Color color, bool isAtHand) {
    return [=](Canvas& canvas) {
        // The border and the plus belong to pieces the player can act on; without the flag just
        // the words are painted. The disc ends at 55, above the words, which begin at 62.
        if (isAtHand) {
            canvas.stroke(Path::box({3, 3, 90, 90}, 11), color, 3);
            solid(canvas, Path::circle({48, 36}, 19), color, {.outline = 1.5});
            icon(canvas, Icon::Plus, {35, 23, 26, 26});
        }
        canvas.write(
            words, {4, 62, 88, 28},
            {.size = 22, .paint = lit(color, 0.4), .face = Lettering::Face::Sans, .outlineWidth = 2});
    };
}

// With a number the symbol is ignored, so the stage badges pass Icon::None; with an empty number
// the symbol is painted.
Draw badge(Color color, Icon symbol, std::string number = {}) {
    return [=](Canvas& canvas) {
        golden(canvas, Path::circle({20, 20}, 18), {.outline = 1});
        solid(canvas, Path::circle({20, 20}, 15), color, {.outline = 1, .shadow = 0});
        if (number.empty())
            icon(canvas, symbol, {7, 7, 26, 26});
        else
            canvas.write(number, {6, 6, 28, 28}, numerals(20));
    };
}

// From the piece down to each of its ingredients.
void addConnector(AtlasPlan& atlas, int count) {
    // Two branches stand as far apart as the outer ones of three, so both pictures are 252 wide.
    // Five branches need 4 * 120 + 12 = 492.
    const double step = count == 2 ? 240 : 120;
    atlas.add("type/" + std::to_string(count), {step * (count - 1) + 12, 50}, [=](Canvas& canvas) {
        // The stem comes down the middle, a bar crosses at 24 and the branches go on from there.
        // For a count of 1 the width is 12, the bar has no length, and stem and branch meet at 6
        // as one straight line.
        Path lines = Path::lines({{canvas.width() / 2, 2}, {canvas.width() / 2, 24}});
        lines.add(Path::lines({{6, 24}, {canvas.width() - 6, 24}}));
        for (int i = 0; i < count; ++i)
            lines.add(Path::lines({{6 + step * i, 24}, {6 + step * i, 48}}));
        // The same lines twice, wide ink first, leave a dark rim of 1.75 on both sides of the
        // gold.
        canvas.stroke(lines, kInk, 7);
        canvas.stroke(lines, kGold, 3.5);
    });
}

void highlight(Canvas& canvas) {
    const Path edge = Path::box({8, 8, canvas.width() - 16, canvas.height() - 16}, 13);
    // The broad faint stroke has to come first, as a halo under the bright line. It reaches 5.5
    // outwards, within the margin of 8.
    canvas.stroke(edge, Tone{kGold, 0.35}, 11);
    canvas.stroke(edge, kGoldLight, 4);
}

void arrow(Canvas& canvas) {
    golden(canvas, Path::polygon({{4, 3}, {23, 16}, {4, 29}}), {.outline = 1.2});
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("装备"));
    atlas.add("equip_btn", {108, 100}, tile(Icon::Chest, "我的装备"));
    growth::addSelectButton(atlas);
    atlas.add("label1", {96, 96}, mark("可合成", kGold, true));
    atlas.add("label2", {96, 96}, mark("可穿戴", kLeaf, true));
    atlas.add("label3", {96, 96}, mark("未获得", kSteel, false));
    // The names count from 1 while the icons are walked in order, so moving an icon in the list
    // changes the number it is found under.
    for (int series = 1; Icon symbol : kSeriesIcons)
        atlas.add("card_type/" + std::to_string(series++), {40, 40}, badge(kDeep, symbol));
    for (int stage = 1; stage <= kStages; ++stage) {
        const std::string number = std::to_string(stage);
        // Two stages share a colour: 1 and 2 take kQuality[1], 3 and 4 take kQuality[2], up to 9
        // and 10 with kQuality[5].
        atlas.add("card_color/" + number, {40, 40},
                  badge(shaded(kQuality[(stage + 1) / 2], 0.3), Icon::None, number));
    }
    for (int count = 1; count <= kMostIngredients; ++count)
        addConnector(atlas, count);
    atlas.add("frame", {110, 110}, highlight);
    atlas.add("shine", {230, 230}, rays(kGoldLight));
    atlas.add("tri", {26, 32}, arrow);
    atlas.add("turn_left", {40, 40}, knob(ButtonStyle::Plain, Icon::Left));
    atlas.add("turn_right", {40, 40}, knob(ButtonStyle::Plain, Icon::Right));
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/equip/equip", draw, Plan::source("recipes/growth/Parts.cpp"));
    plan.picture("texture/equip/bg.png", {620, 770}, hall);
}};

} // namespace
} // namespace content::things
