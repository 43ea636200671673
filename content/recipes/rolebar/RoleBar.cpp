/*
 * Draws the player's bar at the top, with its badges, icons and digits. The background has two
 * holes, and the coloured bars are separate pictures of just the size of those holes. Both take
 * their measures from the same two rectangles, so a window and its bar can't drift apart in size.
 * Digits go in as single glyphs, grouped by a prefix for each counter.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

using namespace palette;

constexpr Size kBar{640, 104};
// The two bars are drawn below the background and show through its windows: README.md gives their places.
constexpr Rectangle kExperienceWindow{44, 46, 144, 13};
// Same row and size as the experience window, and its mirror image about the middle at x 320: both
// stay 44 from their end of the bar.
constexpr Rectangle kEnergyWindow{452, 46, 144, 13};

void background(Canvas& canvas) {
    const double bottom = 84;
    canvas.layer({}, [&] {
        // The plank starts 8 outside the picture and ends 8 beyond its right side, so only its
        // lower rim can be seen.
        plank(canvas, Path::box({-8, -8, 656, bottom + 8}), 0x7E4A2D);
        canvas.fill(Path::box({0, bottom - 6, 640, 6}), goldPaint(bottom - 6, bottom));
        for (double y : {bottom - 6, bottom})
            canvas.stroke(Path::lines({{0, y}, {640, y}}), Tone{kInk, 0.8}, 1.2);
        // The middle bears title and name.
        const Path shield = Path()
                                .move({210, -6})
                                .line({430, -6})
                                .line({442, 58})
                                .curve({444, 90}, {410, 95}, {320, 98})
                                .curve({230, 95}, {196, 90}, {198, 58})
                                .close();
        golden(canvas, shield, {.outline = 1.5, .shadow = 0.6});
        // Shrinking the shield about 320, 40 leaves a golden rim of some 4 to 5 around the blue
        // field.
        const Path inner = shield.scaled(0.96, 0.93, {320, 40});
        solid(canvas, inner, 0x18506A, {.outline = 1.2, .shadow = 0, .gloss = 0.2, .depth = 0.6});
    });
    // The windows are cut after the layer is finished, so that they go through plank and gold
    // alike. The ink line is 5 wide and half of it falls into the hole, which is why the hole is
    // erased a second time. The thin gold line, the shadow and the shine come after that and
    // remain as a glass over the bar below.
    for (const Rectangle& window : {kExperienceWindow, kEnergyWindow}) {
        const Path hole = Path::box(window, 7);
        canvas.erase(hole);
        canvas.stroke(hole, Tone{kInk, 0.95}, 5);
        canvas.erase(hole);
        canvas.stroke(hole, goldPaint(window.y, window.bottom()), 2);
        canvas.innerShadow(hole, {.tone = {0, 0.5}, .blur = 3, .offset = {0, 2}});
        canvas.fill(Path::box({window.x + 3, window.y + 2, window.width - 6, 4}, 2), Tone{0xFFFFFF, 0.3});
    }
}

Draw bar(Color color) {
    return [=](Canvas& canvas) {
        canvas.fill(
            Path::box(canvas.area(), 3),
            Paint::down(0, canvas.height(), {{0, lit(color, 0.5)}, {0.5, color}, {1, shaded(color, 0.3)}}));
    };
}

void energyBadge(Canvas& canvas) {
    // The hollow begins at x 16, so the icon, 40 wide from x 0, overlaps its left end. The order
    // matters: the icon must come last.
    hollow(canvas, {16, 6, canvas.width() - 18, 28}, 14, {0x0A1C30, 0.8});
    canvas.stroke(Path::box({16, 6, canvas.width() - 18, 28}, 14), Tone{kGold, 0.8}, 1.2);
    icon(canvas, Icon::Energy, {0, 0, 40, 40});
}

void levelBadge(Canvas& canvas) {
    hollow(canvas, {18, 8, canvas.width() - 20, 30}, 14, {0x0A1C30, 0.8});
    canvas.stroke(Path::box({18, 8, canvas.width() - 20, 30}, 14), Tone{kGold, 0.8}, 1.2);
    icon(canvas, Icon::Experience, {0, 1, 43, 43});
}

void label(Canvas& canvas) {
    const Rectangle area{1, 2, canvas.width() - 2, canvas.height() - 5};
    hollow(canvas, area, 14, {0x0A1C30, 0.85});
    canvas.stroke(Path::box(area, 14), Tone{kGold, 0.85}, 1.4);
}

void draw(AtlasPlan& atlas) {
    atlas.add("bg1", kBar, background);
    atlas.add("expline", {kExperienceWindow.width, kExperienceWindow.height}, bar(0x4FC23A));
    atlas.add("energyline", {kEnergyWindow.width, kEnergyWindow.height}, bar(0xF08A2A));
    atlas.add("exp", {130, 46}, levelBadge);
    atlas.add("engry", {182, 42}, energyBadge);
    atlas.add("engry/体力", {40, 20}, [](Canvas& canvas) {
        canvas.write("体力", canvas.area(),
                     {.size = 17, .paint = kGoldLight, .outline = {kInk, 0.9}, .outlineWidth = 1.2});
    });
    atlas.add("label_frame", {150, 32}, label);
    atlas.add("coin_icon", {36, 36}, picture(Icon::Coin));
    atlas.add("diamond_icon", {36, 36}, picture(Icon::Diamond));
    atlas.add("money_icon", {36, 36}, picture(Icon::Pearl));
    atlas.add("plus", {32, 32}, knob(ButtonStyle::Accept, Icon::Plus));

    atlas.addGlyph("level/lv.", "Lv.", 26, numerals(22), 2);
    atlas.addGlyphs("level/", "0123456789", 26, numerals(22), 2);
    atlas.addGlyphs("engry/", "0123456789", 20, numerals(17), 2);
    // The slash is stored under the letter l, as a slash in these names already parts the group
    // from the glyph.
    atlas.addGlyph("engry/l", "/", 20, numerals(17), 2);
    atlas.addGlyphs("coin/", "0123456789", 20, numerals(18), 3);
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/role_panel/role_panel", draw); }};

} // namespace
} // namespace content
