/*
 * Draws the settings dialog's title, buttons and labels and the two states of its switch. Both
 * states come from one function with a flag, so track and knob keep the same measures and differ
 * in side, colour and word.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

using namespace palette;

// The knob lies on the side that it was pushed to.
Draw toggle(bool isOn) {
    return [=](Canvas& canvas) {
        const Rectangle area{4, 5, canvas.width() - 8, canvas.height() - 12};
        const double radius = area.height / 2;
        const Path track = Path::box(area, radius);
        // The ink is 6 wide and the fill then covers its inner half, which leaves a dark rim of 3
        // outside the track.
        canvas.stroke(track, kInk, 6);
        canvas.fill(track, isOn ? Paint::down(area.y, area.bottom(), 0x3C8A3A, 0x9BDB5C)
                                : Paint::down(area.y, area.bottom(), 0x39434E, 0x76828E));
        canvas.innerShadow(track, {.tone = {0x04100A, 0.6}, .blur = 6, .offset = {0, 4}});
        canvas.stroke(track, goldPaint(area.y, area.bottom()), 2.5);
        // The word takes the room that the knob leaves. At 112 by 50 the radius is 19: switched
        // on, the word has x 10 to 70 and the knob begins at 70; switched off, the knob ends at 42
        // and the word begins there.
        canvas.write(
            isOn ? "开" : "关",
            {isOn ? area.x + 6 : area.x + radius * 2, area.y, area.width - radius * 2 - 6, area.height},
            {.size = 24, .outline = {kInk, 0.8}, .outlineWidth = 1.4});
        const Point at{isOn ? area.right() - radius : area.x + radius, area.y + radius};
        golden(canvas, Path::circle(at, radius + 1), {.outline = 1.5, .gloss = 0.8});
        solid(canvas, Path::circle(at, radius * 0.45), isOn ? kLeaf : 0x8A949C, {.outline = 1, .shadow = 0});
    };
}

Draw label(Icon symbol, const char* text) {
    return [=](Canvas& canvas) {
        // The icon is 48 square, the full height of the label, and the text starts 12 to its
        // right.
        icon(canvas, symbol, {0, 0, 48, 48});
        canvas.write(text, {60, 0, canvas.width() - 60, 48},
                     {.size = 28,
                      .paint = kFoam,
                      .outline = {kInk, 0.9},
                      .outlineWidth = 1.6,
                      .spacing = 3,
                      .align = Lettering::Align::Left});
    };
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {200, 48}, title("设置"));
    atlas.add("btn", {150, 56}, button(ButtonStyle::Quiet));
    atlas.add("close_btn", {80, 34}, caption("关闭"));
    atlas.add("music_label", {210, 48}, label(Icon::Music, "背景音乐"));
    atlas.add("sound_label", {210, 48}, label(Icon::Sound, "游戏音效"));
    atlas.add("open", {112, 50}, toggle(true));
    atlas.add("close", {112, 50}, toggle(false));
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/setting/setting", draw); }};

} // namespace
} // namespace content
