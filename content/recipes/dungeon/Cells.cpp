// What stands on the tiles of a board.

#include <cmath>
#include <numbers>

#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/dungeon/Parts.h"

namespace content::dungeon {
namespace {

using namespace palette;

// Leaves 7 beside and 8 above the square of 94 in which standing paints, and 10 below for the
// shadow.
constexpr Size kCell{108, 112};
constexpr Color kStone = 0x9AA3AD;

// A thing on its own shadow; what is worth having has a shine behind it.
Draw standing(Draw painter, Color shine = 0) {
    // Shadow, shine, then the thing, each over the one before. The painters work in a square of
    // 100, which paintIn shrinks to 94.
    return [=](Canvas& canvas) {
        canvas.layer({.blur = 3}, [&] { canvas.fill(Path::oval({54, 96}, 38, 10), Tone{0x120C1E, 0.45}); });
        // 0 means no shine, so black cannot be used as one.
        if (shine != 0)
            canvas.fill(Path::circle({54, 54}, 54), Paint::round({54, 54}, 54, {shine, 0.85}, {shine, 0}));
        paintIn(canvas, {7, 8, 94, 94}, painter);
    };
}

void blessing(Canvas& c) {
    solid(c, Path::polygon({{34, 70}, {66, 70}, {76, 94}, {24, 94}}), kStone);
    solid(c, Path::box({26, 64, 48, 11}, 4), lit(kStone, 0.3));
    c.stroke(Path::circle({50, 36}, 30), kInk, 5);
    c.fill(Path::circle({50, 36}, 30),
           Paint::ball({50, 36}, 32, {40, 24}, {{0, 0xE6FFF8}, {0.5, kShallows}, {1, kLagoon}}));
    icon(c, Icon::Question, {30, 15, 40, 42});
}

void luckyCards(Canvas& c) {
    // Listed from back to front: the upright card comes last and covers the other two.
    for (const auto& [turns, color] : {std::pair{-0.06, kLagoon}, {0.06, kViolet}, {0.0, kCrimson}}) {
        // Turning about a point below the cards, which end at 82, spreads them like a hand; 0.06
        // of a turn is about 22 degrees.
        const Path card = Path::box({26, 12, 48, 70}, 7).turned(turns, {50, 104});
        solid(c, card, color);
        // Clipped to the card, the stroke of 7 shows its inner 3.5 and leaves the outline alone.
        c.inside(card, [&] { c.stroke(card, kGold, 7); });
    }
    golden(c, Path::star({50, 48}, 17), {.outline = 2});
    sparkle(c, {80, 14}, 12);
}

void spring(Canvas& c) {
    solid(c, Path().move({8, 72}).curve({10, 102}, {90, 102}, {92, 72}).close(), kStone);
    // Hides the straight top edge of the bowl; the water on it leaves 43 - 34 = 9 of rim at the
    // sides.
    solid(c, Path::oval({50, 72}, 43, 14), lit(kStone, 0.35));
    c.fill(Path::oval({50, 72}, 34, 9), Paint::down(62, 82, kLagoon, 0xA8F4EA));
    icon(c, Icon::Heart, {21, 4, 58, 58});
    sparkle(c, {82, 44}, 10);
}

void duel(Canvas& c) {
    for (bool isLeft : {true, false}) {
        // One set of numbers serves both flags, mirrored for the left. Leaning has to come before
        // mirroring, or both poles would lean the same way.
        const auto put = [&](const Path& path) {
            const Path leaning = path.turned(0.06, {50, 70});
            return isLeft ? leaning.mirrored(50) : leaning;
        };
        solid(c, put(Path::box({47, 4, 6, 92}, 3)), kWood, {.outline = 2});
        solid(c, put(Path::polygon({{53, 7}, {80, 7}, {72, 21}, {82, 36}, {53, 36}})),
              isLeft ? 0x2E9BFF : kCrimson, {.outline = 2.5});
    }
    golden(c, Path::circle({50, 68}, 24), {.outline = 3});
    c.write("VS", {28, 52, 44, 32},
            {.size = 28, .paint = kCrimson, .outline = {kGoldLight, 1}, .outlineWidth = 1.5});
}

void signpost(Canvas& c) {
    plank(c, Path::box({44, 10, 12, 86}, 3));
    plank(c, Path::polygon({{14, 16}, {76, 16}, {92, 30}, {76, 44}, {14, 44}}), kWoodLight);
    plank(c, Path::polygon({{84, 50}, {26, 50}, {12, 61}, {26, 72}, {84, 72}}), kWood);
    // The lower line is shorter. The test y == 26 is exact, as the value comes unchanged from the
    // list.
    for (double y : {26.0, 35.0})
        c.stroke(Path::lines({{24, y}, {y == 26 ? 70.0 : 56.0, y}}), Tone{kWoodDark, 0.8}, 3);
}

void hut(Canvas& c) {
    solid(c, Path::box({20, 46, 60, 48}, 4), kWoodLight);
    solid(c, Path().move({38, 94}).line({38, 70}).bend({50, 54}, {62, 70}).line({62, 94}).close(), 0xFFC85A,
          {.outline = 2, .shadow = 0});
    const Path roof =
        Path().move({50, 4}).bend({70, 34}, {97, 54}).bend({50, 66}, {3, 54}).bend({30, 34}, {50, 4});
    solid(c, roof, 0xE3B65A);
    c.inside(roof, [&] {
        // Straws from the ridge to x = 8, 20 and so on up to 92, drawn past the roof and cut off
        // by inside.
        for (double x = 8; x < 100; x += 12)
            c.stroke(Path::lines({{50, 4}, {x, 64}}), Tone{kGoldDeep, 0.5}, 1.8);
    });
}

void well(Canvas& c) {
    // The order hides the joints: the rim covers the feet of the posts, and the roof, painted
    // last, covers their tops and the start of the rope.
    for (double x : {20.0, 73.0})
        plank(c, Path::box({x, 22, 7, 48}, 2));
    solid(c, Path().move({14, 66}).line({14, 86}).bend({50, 104}, {86, 86}).line({86, 66}).close(), kStone);
    solid(c, Path::oval({50, 66}, 36, 11), lit(kStone, 0.35));
    c.fill(Path::oval({50, 66}, 27, 6.5), kDeep);
    c.stroke(Path::lines({{50, 30}, {50, 62}}), kParchmentShade, 2.5);
    solid(c, Path::polygon({{22, 6}, {78, 6}, {94, 32}, {6, 32}}), kCrimson);
}

void campfire(Canvas& c) {
    // {50, 83} is the middle of the box, so the two logs cross there.
    for (double turns : {-0.045, 0.045})
        plank(c, Path::box({12, 76, 76, 14}, 7).turned(turns, {50, 83}));
    const Path flame =
        Path::blob({{54, 4}, {62, 30}, {76, 40}, {78, 66}, {50, 82}, {22, 66}, {28, 36}, {38, 40}});
    solid(c, flame, kCoral, {.shadow = 0});
    c.fill(Path::blob({{50, 36}, {64, 62}, {50, 78}, {36, 64}}), Paint::down(36, 78, kGold, kGoldLight));
}

void statue(Canvas& c) {
    solid(c, Path::box({16, 80, 68, 16}, 4), shaded(kStone, 0.2));
    solid(c, Path::box({27, 4, 46, 80}, 14), kStone);
    solid(c, Path::box({27, 24, 46, 8}, 3), shaded(kStone, 0.15), {.outline = 1.5});
    for (double x : {38.0, 62.0})
        c.fill(Path::oval({x, 38}, 6, 3.5), Color{0x8FF3E2});
    solid(c, Path::polygon({{46, 30}, {54, 30}, {59, 57}, {41, 57}}), lit(kStone, 0.2), {.outline = 1.5});
    c.stroke(Path::lines({{39, 68}, {61, 68}}), Tone{kInk, 0.8}, 3.5);
    solid(c, Path::blob({{24, 12}, {40, 2}, {58, 6}, {42, 13}, {30, 22}}), kLeaf, {.outline = 1.5});
}

void boat(Canvas& c) {
    plank(c, Path::box({46, 4, 6, 70}, 2));
    solid(c, Path().move({55, 8}).bend({92, 34}, {86, 62}).line({55, 62}).close(), kParchment);
    solid(c, Path::polygon({{43, 20}, {43, 62}, {16, 62}}), kCoral);
    plank(
        c,
        Path().move({4, 68}).line({96, 68}).bend({86, 94}, {68, 94}).line({30, 94}).bend({12, 92}, {4, 68}));
}

void gate(Canvas& c) {
    // The control points at -8 lie outside the picture, but the arch itself goes up to (44 - 24 -
    // 24 + 44) / 8 = 5. The arch of the door reaches 21 in the same way, just above the gap drawn
    // from 22.
    solid(c, Path().move({8, 95}).line({8, 44}).curve({8, -8}, {92, -8}, {92, 44}).line({92, 95}).close(),
          kStone);
    plank(c, Path().move({24, 95}).line({24, 48}).curve({24, 12}, {76, 12}, {76, 48}).line({76, 95}).close());
    c.stroke(Path::lines({{50, 22}, {50, 95}}), Tone{kInk, 0.7}, 2);
    icon(c, Icon::Lock, {34, 46, 32, 32});
}

Draw pin(Color color) {
    return [=](Canvas& c) {
        // Symmetric about x = 34, half the width of 68: -22 and 10 on the left answer 90 and 58 on
        // the right, so the two sides must change together.
        solid(c,
              Path()
                  .move({34, 84})
                  .curve({-22, 30}, {10, 4}, {34, 4})
                  .curve({58, 4}, {90, 30}, {34, 84})
                  .close(),
              color, {.gloss = 0.7});
        icon(c, Icon::Question, {15, 12, 38, 40});
    };
}

void portalRing(Canvas& c) {
    // glow returns a painter, called here at once on the same canvas. It comes before the disc and
    // the ring, or its light would lie over them.
    glow(kViolet)(c);
    c.fill(Path::circle({60, 60}, 42),
           Paint::round({60, 60}, 42, {{0, 0xFFFFFF}, {0.35, 0xA98BFF}, {1, 0x2A1470}}));
    c.stroke(Path::circle({60, 60}, 44), kInk, 11);
    c.stroke(Path::circle({60, 60}, 44), goldPaint(12, 108), 7);
    // The first star sits on top of the ring, at 60 - 44 = 16; the others follow in sixths of a
    // turn.
    for (int i = 0; i < 6; ++i)
        solid(c, Path::star({60, 16}, 9, 4, 0.6).turned(i / 6.0, {60, 60}), kShallows, {.outline = 1.5});
}

void portalSwirl(Canvas& c) {
    for (int i = 0; i < 4; ++i)
        c.fill(Path::blade({40, 40}, {66, 46}, {66, 12}, 11).turned(i / 4.0, {40, 40}), Tone{0xE8FFFA, 0.8});
}

void bubble(Canvas& c) {
    // The tail goes first, so that the balloon covers its wide end.
    solid(c, Path::polygon({{44, 44}, {72, 68}, {62, 36}}), 0xFFFBEA, {.depth = 0});
    solid(c, Path::star({38, 34}, 33, 11, 0.76), 0xFFFBEA, {.depth = 0.1});
    c.fill(Path::polygon({{32, 15}, {44, 15}, {41, 39}, {35, 39}}), kCrimson);
    c.fill(Path::circle({38, 48}, 4.6), kCrimson);
}

Draw wayArrow(bool isMain) {
    return [=](Canvas& c) {
        const Path arrow = Path::polygon({{5, 17}, {26, 17}, {26, 5}, {51, 26}, {26, 47}, {26, 35}, {5, 35}});
        if (isMain)
            golden(c, arrow, {.outline = 2, .gloss = 0.7});
        else
            solid(c, arrow, kShallows, {.outline = 2, .gloss = 0.7});
    };
}

void bossLogo(Canvas& c) {
    solid(c, Path::circle({40, 40}, 33), kCrimson, {.gloss = 0.6});
    c.stroke(Path::circle({40, 40}, 30), goldPaint(8, 72), 3);
    icon(c, Icon::Crown, {18, 9, 44, 44});
    c.write("首领", {6, 48, 68, 26}, {.size = 22, .paint = kGoldLight, .outlineWidth = 2.5});
}

} // namespace

// Also the emblem of the desert figure in Animations.cpp, so a change here shows both on the tile
// and in the animation.
void paintDune(Canvas& c) {
    solid(c, Path::box({68, 14, 14, 52}, 7), kLeaf, {.outline = 2.5});
    const Path arm = Path().move({70, 44}).bend({56, 44}, {57, 28});
    // 13 of ink under 8 of leaf gives an outline of 2.5, as on the trunk. Since the arm starts at
    // x = 70, inside the trunk, its leaf stroke opens the outline where the two join.
    c.stroke(arm, kInk, 13);
    c.stroke(arm, kLeaf, 8);
    solid(c, Path::blob({{3, 80}, {22, 54}, {52, 50}, {84, 58}, {97, 82}, {50, 96}}), 0xEBBE6A);
    std::vector<Point> whirl;
    // Two and a half turns in steps of 0.5, up to the angle 15.5, where the spiral reaches about
    // 34 across and 15 in height. The smaller factor for y lays it flat on the sand.
    for (double angle = 0; angle < 5 * std::numbers::pi; angle += 0.5)
        whirl.push_back({48 + 2.2 * angle * std::cos(angle), 73 + 0.95 * angle * std::sin(angle)});
    c.stroke(Path::thread(whirl), Tone{0x8A5420, 0.85}, 3.2);
}

void paintMarsh(Canvas& c) {
    // The stems run down to 70, below the edge of the mud, which is painted afterwards and hides
    // their ends.
    for (const Point top : {Point{18, 22}, {32, 8}, {82, 24}}) {
        c.stroke(Path().move({top.x + 4, 70}).bend({top.x + 4, 40}, top), kLeafDark, 4);
        solid(c, Path::box({top.x - 4, top.y - 2, 9, 22}, 4.5), kWood, {.outline = 2, .shadow = 0});
    }
    solid(c, Path::blob({{3, 76}, {20, 56}, {56, 54}, {90, 60}, {96, 82}, {52, 96}, {18, 92}}), 0x55703A);
    c.fill(Path::oval({52, 76}, 34, 12), Tone{0x2A3A22, 0.7});
    for (const auto& [at, radius] : {std::pair{Point{42, 70}, 9.0}, {{64, 76}, 6.5}, {{58, 42}, 5.5}})
        solid(c, Path::circle(at, radius), 0xA9CF5E, {.outline = 1.5, .shadow = 0, .gloss = 0.9});
}

void paintCairn(Canvas& c) {
    solid(c, Path::oval({50, 82}, 30, 13), kStone);
    solid(c, Path::oval({53, 65}, 21, 11), lit(kStone, 0.2));
    solid(c, Path::oval({48, 50}, 13, 9), lit(kStone, 0.4));
}

void paintBomb(Canvas& c) {
    c.stroke(Path().move({60, 28}).bend({68, 8}, {82, 14}), kInk, 8);
    c.stroke(Path().move({60, 28}).bend({68, 8}, {82, 14}), kParchmentShade, 4);
    golden(c, Path::box({48, 22, 22, 14}, 3).turned(0.07, {59, 29}), {.outline = 2.5});
    solid(c, Path::circle({46, 62}, 34), 0x454C66, {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::oval({32, 46}, 10, 6).turned(-0.12, {32, 46}), Tone{0xFFFFFF, 0.55});
    solid(c, Path::star({84, 14}, 13, 7, 0.5), 0xFF9A3A, {.outline = 1.5, .shadow = 0});
}

void paintCrossedSwords(Canvas& c) {
    // Mirroring flips x to the left of the origin, and the shift by 100 brings the sword back into
    // the square: x becomes 100 - x.
    c.placed({.at = {100, 0}, .isMirrored = true}, [&] { icon(c, Icon::Sword, {0, 0, 100, 100}); });
    icon(c, Icon::Sword, {0, 0, 100, 100});
}

void paintCoinHeap(Canvas& c) {
    for (const Point at : {Point{26, 14}, {4, 42}, {48, 42}, {26, 50}})
        icon(c, Icon::Coin, {at.x, at.y, 48, 48});
    sparkle(c, {78, 28}, 12);
}

void paintHorn(Canvas& c) {
    solid(c, Path::box({30, 58, 14, 34}, 5).turned(0.02, {37, 60}), kWood);
    solid(c, Path::polygon({{10, 42}, {70, 12}, {74, 84}, {12, 64}}), kCoral, {.gloss = 0.6});
    golden(c, Path::box({3, 39, 15, 28}, 5));
    golden(c, Path::oval({73, 48}, 12, 38));
    c.fill(Path::oval({75, 48}, 6, 29), kWoodDark);
    // The angles are turns, about 29 degrees above and below the level, so the sound leaves the
    // mouth to the right.
    c.stroke(Path::arc({66, 48}, 30, -0.08, 0.08), kFoam, 4);
}

void addCells(AtlasPlan& atlas) {
    // Rows without a shine get 0, which standing takes as none. Names can share a painter, as 2,
    // 23 and sign do, so a change to signpost reaches the three.
    const struct {
        const char* name;
        Draw painter;
        Color shine = 0;
    } cells[] = {
        {"0", paintCairn},
        {"1", painterOf(Icon::Flag), kGoldLight},
        {"2", signpost},
        {"4", paintCrossedSwords, kCoral},
        {"5", paintBomb},
        {"7", blessing, kFoam},
        {"8", paintDune},
        {"9", hut},
        {"10", painterOf(Icon::Experience), kFoam},
        {"11", paintCoinHeap, kGoldLight},
        {"12", luckyCards, kGoldLight},
        {"13", painterOf(Icon::Summon), 0xD9B8FF},
        {"14", paintMarsh},
        {"16", duel},
        {"17", spring, 0xFFD0D8},
        {"18", painterOf(Icon::Chest), kGoldLight},
        {"21", painterOf(Icon::Wind), kLagoon},
        {"22", paintHorn},
        {"23", signpost},
        // What the icon of an event can name.
        {"hut", hut},
        {"sign", signpost},
        {"well", well},
        {"fire", campfire, kGold},
        {"statue", statue},
        {"boat", boat},
        {"gate", gate},
    };
    for (const auto& cell : cells)
        atlas.add(std::string("cell_") + cell.name, kCell, standing(cell.painter, cell.shine));

    // Counted up before use, so the names run from 1 to 6 in the order of the list; a new colour
    // belongs at its end.
    int colour = 0;
    for (Color color : {kCoral, Color{0x2E9BFF}, kLeaf, kViolet, kGold, kCrimson})
        atlas.add("tips/cell_24_" + std::to_string(++colour), {68, 90}, pin(color));

    atlas.add("portal/ring", {120, 120}, portalRing);
    atlas.add("portal/swirl", {80, 80}, portalSwirl);
    atlas.add("bubble", {78, 74}, bubble);
    atlas.add("main_arrow", {56, 52}, wayArrow(true));
    atlas.add("arrow", {56, 52}, wayArrow(false));
    atlas.add("boss_logo", {80, 80}, bossLogo);
    // Two painters share one picture: the rays first, the glow over them.
    atlas.add("itembg", {300, 300}, [](Canvas& canvas) {
        rays(0xD9B8FF)(canvas);
        glow(kViolet)(canvas);
    });
}

} // namespace content::dungeon
