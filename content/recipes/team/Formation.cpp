/*
 * Draws the atlas of the line-up screen: a wooden deck in perspective, the pedestal, a hint and
 * smaller parts. Deck and pedestal are built up from back to front, with fixed points that fit the
 * sizes given in draw. The rest comes mainly from Parts.
 */
#include "content/kit/Dice.h"
#include "content/recipes/team/Parts.h"

namespace content::team {
namespace {

using namespace palette;

// A deck of planks on the beach, which narrows towards the sea.
void deck(Canvas& canvas) {
    constexpr double kBack = 185;
    constexpr int kPlanks = 12;
    const double front = canvas.height();
    // Maps a share of the deck's breadth, 0 to 1, to a point at height y. The width grows from 610
    // at y 185 to 940 at 580, so the left edge runs from x 15 to -150 and the outer boards leave
    // the picture. The canvas must be taller than kBack, as the difference divides.
    const auto at = [&](double share, double y) {
        const double width = 610 + 330 * (y - kBack) / (front - kBack);
        return Point{320 + (share - 0.5) * width, y};
    };
    // A fixed seed, so the deck looks the same each time. Every board draws twice, colour then
    // joint, and one more draw would change the later boards.
    Dice dice(5);
    for (int index = 0; index < kPlanks; ++index) {
        const double left = static_cast<double>(index) / kPlanks;
        const double right = left + 1.0 / kPlanks;
        const Path board =
            Path::polygon({at(left, kBack), at(right, kBack), at(right, front), at(left, front)});
        const Color wood = mix(kWood, kWoodLight, dice.between(0.1, 0.5));
        canvas.fill(board, Paint::down(kBack, front, shaded(wood, 0.3), wood));
        canvas.stroke(board, Tone{kWoodDark, 0.8}, 2);
        const double joint = dice.between(kBack + 40, front - 40);
        canvas.stroke(Path::lines({at(left, joint), at(right, joint)}), Tone{kWoodDark, 0.6}, 1.5);
    }
    canvas.fill(Path::box({0, kBack, 640, front}),
                Paint::round({320, 370}, 330, {0xFFD890, 0.3}, {0xFFD890, 0}));
    // Comes last to cover the boards' far ends at y 185: it spans 173 to 189.
    plank(canvas, Path::box({8, kBack - 12, 624, 16}, 5), kWoodDark);
}

void pedestal(Canvas& canvas) {
    const Point top{canvas.width() / 2, 36};
    canvas.shadow(Path::oval(top + Point{0, 16}, 96, 28));
    solid(canvas, Path::oval(top + Point{0, 12}, 96, 29), kWoodDark, {.outline = 1.5, .shadow = 0});
    golden(canvas, Path::oval(top, 96, 29), {.outline = 1.5, .shadow = 0});
    canvas.fill(Path::oval(top, 88, 24), Paint::down(12, 60, kDeep, kLagoon));
    canvas.stroke(Path::oval(top, 66, 16), Tone{kShallows, 0.7}, 2);
    // Flattened to 0.3 about its own centre, close to the 29 to 96 of the top, so that it seems to
    // lie on it.
    canvas.fill(Path::star(top, 44, 4, 0.3).scaled(1, 0.3, top), Tone{kFoam, 0.6});
}

void hint(Canvas& canvas) {
    canvas.fill(Path::box(canvas.area(), canvas.height() / 2), Tone{kNight, 0.7});
    canvas.write("点击头像更换伙伴，拖动卡牌调整站位", canvas.area(), smallWords(19));
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("出战阵容"));
    atlas.add("floor", {640, 580}, deck);
    atlas.add("table", {204, 88}, pedestal);
    atlas.add("label1", {380, 32}, hint);
    atlas.add("frame1", {116, 116}, socket());
    atlas.add("frame2", {286, 50}, socket());
    atlas.add("select_btn", {70, 70}, knob(ButtonStyle::Plain, Icon::Plus));
    atlas.add("captain_icon", {64, 64}, captainMark);
    atlas.add("font/leader", {100, 34}, named(Icon::Flag, "统御"));
    atlas.add("font/str", {100, 34}, named(Icon::Trophy, "战力"));
    addNumerals(atlas, "font/", 28);
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/formation/formation", draw); }};

} // namespace
} // namespace content::team
