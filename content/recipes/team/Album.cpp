/*
 * Draws the pictures of the card album into one atlas, mostly from the shared pieces of Parts,
 * with a blank slot and a corner rose of its own.
 */
#include "content/recipes/team/Parts.h"

namespace content::team {
namespace {

using namespace palette;

void blank(Canvas& canvas) {
    socket()(canvas);
    // The layer keeps the tint and the low alpha to the question mark; the socket below stays as
    // it is.
    canvas.layer({.alpha = 0.3}, [&] {
        icon(canvas, Icon::Question, {28, 28, 57, 57});
        canvas.tint(kShallows, 0.8);
    });
}

// A quarter of the compass rose behind the pages.
void rose(Canvas& canvas) {
    // Centred on the corner, so only the lower right quarter falls on the canvas; 280 stays within
    // its 284.
    canvas.fill(Path::star({0, 0}, 280, 8, 0.35), Tone{kShallows, 0.07});
    for (double radius : {170.0, 240.0})
        canvas.stroke(Path::circle({0, 0}, radius), Tone{kShallows, 0.1}, 3);
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("伙伴图鉴"));
    atlas.add("heading", {380, 56}, banner("岛上的每一次相遇", kLagoon));
    atlas.add("bgLogo", {284, 284}, rose);
    atlas.add("frame", {240, 48}, socket());
    atlas.add("met", {120, 32}, named(Icon::Album, "已收集"));
    atlas.add("frame1", {113, 113}, socket());
    atlas.add("frame2", {113, 113}, blank);
    addNumerals(atlas, "font/", 25);
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/card_help/card_help", draw); }};

} // namespace
} // namespace content::team
