/*
 * Plans the atlas of a bag screen, in which ofTeam paints a small green sign and the other pieces
 * come from the shared kit.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

void ofTeam(Canvas& canvas) {
    // Leaves 2 free above and 4 below; the words use the same top and height, so they keep to the
    // sign.
    solid(canvas, Path::box({2, 2, canvas.width() - 4, canvas.height() - 6}, 14), palette::kLeafDark,
          {.outline = 1.5});
    canvas.write("队伍", {4, 2, canvas.width() - 8, canvas.height() - 6},
                 {.size = 19, .paint = palette::kGoldLight, .face = Lettering::Face::Sans});
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("背包"));
    atlas.add("selected_sign", {84, 34}, ofTeam);
    atlas.add("search_btn", {130, 44}, button(ButtonStyle::Plain, "排序"));
    atlas.add("filtrate", {130, 44}, button(ButtonStyle::Plain, "自动选择"));
    atlas.add("confirm_panel/cancel_btn", {40, 40}, knob(ButtonStyle::Main, Icon::Minus));
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/bag/bag", draw); }};

} // namespace
} // namespace content
