/*
 * Plans one atlas with the pieces of a goods panel: titles, a list row, a head's frame, an arrow,
 * a line of text with its ground, and buttons. The recipe passes draw, which adds the pieces by
 * name, each with a size and a painting function. The painters defined here measure their canvas,
 * so a size changed in draw reshapes the piece.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

using namespace palette;

// A row of the list: the head's frame stands in its left end.
void row(Canvas& canvas) {
    hollow(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, 14, {kNight, 0.7});
    canvas.stroke(Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 14), Tone{kGold, 0.45}, 1.5);
    // On a row 400 wide the line runs from 140 to 370, clear of a head's frame 115 wide at the
    // left and 30 short of the right end.
    canvas.fill(Path::box({140, canvas.height() / 2, canvas.width() - 170, 1.5}, 0.7), Tone{kGold, 0.3});
}

void headFrame(Canvas& canvas) {
    hollow(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, 12, {kNight, 0.8});
    canvas.stroke(Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 12), Tone{kGold, 0.8}, 2);
}

void arrow(Canvas& canvas) {
    // Points up: on a piece 34 wide the corners are (17, 2), (31, 14) and (3, 14). The base stays
    // at 14 whatever the canvas height.
    golden(canvas, Path::polygon({{canvas.width() / 2, 2}, {canvas.width() - 3, 14}, {3, 14}}),
           {.outline = 1});
}

void lineGround(Canvas& canvas) {
    // A corner radius of half the height, 13 for a height of 26, makes the ends fully round.
    canvas.fill(Path::box({0, 0, canvas.width(), canvas.height()}, canvas.height() / 2), Tone{kNight, 0.55});
}

void lineText(Canvas& canvas) {
    canvas.write("打开后可以获得", canvas.area(),
                 {.size = 19,
                  .paint = kGoldLight,
                  .face = Lettering::Face::Sans,
                  .outline = {kInk, 0.8},
                  .outlineWidth = 1});
}

void draw(AtlasPlan& atlas) {
    const struct {
        const char* name;
        const char* text;
    } kTitles[] = {{"title", "礼包内容"},
                   {"title1", "获得奖励"},
                   {"title2", "晋升奖励"},
                   {"title_online", "在线礼包"},
                   {"title_nextday", "次日礼包"}};
    for (const auto& [name, text] : kTitles)
        atlas.add(name, {240, 48}, title(text));
    atlas.add("itemBg", {400, 121}, row);
    atlas.add("frame", {115, 115}, headFrame);
    atlas.add("arrow", {34, 17}, arrow);
    atlas.add("ziBg", {250, 26}, lineGround);
    atlas.add("zi", {220, 24}, lineText);
    atlas.add("btn", {170, 60}, button(ButtonStyle::Accept));
    atlas.add("btn_quiet", {170, 60}, button(ButtonStyle::Quiet));
    atlas.add("btn1", {170, 60}, button(ButtonStyle::Off));
    atlas.add("close_btn", {90, 36}, caption("关闭"));
    atlas.add("get_reward_btn", {90, 36}, caption("领取"));
    atlas.add("close_btn1", {50, 50}, knob(ButtonStyle::Main, Icon::Close));
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/goods_panels/type0/goods_panels_type0", draw); }};

} // namespace
} // namespace content
