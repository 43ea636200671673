/*
 * Draws the pieces that the chart atlases share, together with their lettering and frames. medal()
 * paints a battle's button in one of three states, and addSharedParts() adds all three beside the
 * pop-up's buttons under fixed names. Functions that return a Draw only prepare it: the painting
 * happens when the closure gets its canvas, so it keeps colour and state by value.
 */
#include "content/recipes/chart/Parts.h"

namespace content::chart {

namespace {

using namespace palette;

constexpr Size kMedal{96, 104};
constexpr Rectangle kMedalBand{2, 72, 92, 30};

enum class Status { Locked, Open, Cleared };

Draw medal(Status status, Color color, Icon sign) {
    return [=](Canvas& canvas) {
        const Path rim = Path::circle(kMedalMiddle, 36);
        // The glow comes first and the rim of radius 36 covers its full part, which ends at 0.6 *
        // 48 = 28.8. Only the fading ring from 36 to 48 is seen.
        if (status == Status::Open)
            canvas.fill(Paint::round(kMedalMiddle, 48, {{0.6, {kGoldLight, 1}}, {1, {kGoldLight, 0}}}));
        if (status == Status::Locked)
            solid(canvas, rim, 0x8E949C, {.outline = 1.5});
        else
            golden(canvas, rim, {.outline = 1.5});
        solid(canvas, Path::circle(kMedalMiddle, 30), color, {.outline = 1.2, .shadow = 0});
        icon(canvas, sign, {kMedalMiddle.x - 23, kMedalMiddle.y - 24, 46, 46});
        if (status != Status::Locked)
            ribbon(canvas, kMedalBand, status == Status::Open ? kCrimson : kDeep);
        if (status == Status::Open)
            canvas.write("新开启", {18, 73, 60, 22}, plainLetters(16, kGoldLight));
    };
}

void dropsLabel(Canvas& canvas) {
    icon(canvas, Icon::Chest, {2, 1, 32, 32});
    canvas.write("可能获得", {38, 0, 92, 34}, plainLetters(21, kGoldLight));
}

} // namespace

Lettering plainLetters(double size, Color color) {
    return {.size = size, .paint = color, .face = Lettering::Face::Sans, .outlineWidth = 3};
}

void chartFrame(Canvas& canvas) {
    panel(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, 14);
}

void banner(Canvas& canvas, Rectangle area, const std::string& text, Color color) {
    ribbon(canvas, area, color);
    // The text keeps 40 away from both ends, so the area must be wider than 80: a banner 316 wide
    // leaves 236 for it.
    canvas.write(text, {area.x + 40, area.y, area.width - 80, area.height - 8},
                 {.size = 25, .paint = kGoldLight, .outlineWidth = 3.5});
}

Draw sheet() {
    return [](Canvas& canvas) {
        const Rectangle area{4, 2, canvas.width() - 8, canvas.height() - 4};
        hollow(canvas, area, 12);
        canvas.stroke(Path::box(area, 12), Tone{kGold, 0.6}, 1.2);
    };
}

// The last parameter is called button in the header, but that name would hide the function
// button() here.
void addSharedParts(AtlasPlan& atlas, Color cleared, Size size) {
    atlas.add("world_next", {50, 50}, knob(ButtonStyle::Gold, Icon::Right));
    atlas.add("close_btn", kKnob, knob(ButtonStyle::Main, Icon::Close));
    // The names follow the state: notset is locked, now is open and canset is cleared. Only the
    // cleared colour differs from chart to chart.
    atlas.add("world_notset_btn", kMedal, medal(Status::Locked, 0x4A5260, Icon::Lock));
    atlas.add("world_now_btn", kMedal, medal(Status::Open, kCoral, Icon::Sword));
    atlas.add("world_canset_btn", kMedal, medal(Status::Cleared, cleared, Icon::Flag));
    atlas.addGlyphs("font1/", "0123456789", 20, numerals(18), 1);
    atlas.addGlyph("font1/l", "关", 20, numerals(15), 2);
    atlas.add("select/label", {132, 34}, dropsLabel);
    atlas.add("select/btn", size, button(ButtonStyle::Main));
    atlas.add("select/btn_plain", size, button(ButtonStyle::Plain));
    atlas.add("select/btn_dis", size, button(ButtonStyle::Off));
    atlas.add("select/cha_btn", {80, 32}, caption("挑战"));
    atlas.add("select/wipe_btn", {80, 32}, caption("扫荡"));
}

} // namespace content::chart
