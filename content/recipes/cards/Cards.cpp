/*
 * Plans two pictures for each card that readCards returns, a whole one and a head. The card's id
 * decides who draws it: first the small table of friends here, then the beasts, and otherwise a
 * look worked out from id, series and color. All three ways end in addCard.
 */
#include <algorithm>
#include <iterator>

#include "content/bake/Recipe.h"
#include "content/figures/Beast.h"
#include "content/figures/Figure.h"
#include "content/recipes/cards/CardList.h"

namespace content {
namespace {

constexpr Size kCard{320, 420};
constexpr Size kHead{104, 104};

// The experience cards: small friends from the sea, from whom other cards learn.
struct Friend {
    std::string_view id;
    Icon icon;
    // Zero means that the icon keeps its own colors, so pure black cannot serve as a tint.
    Color tint = 0;
};
constexpr Friend kFriends[] = {
    {"21000001", Icon::Shell, palette::kSteel},    {"21000002", Icon::Shell},
    {"21000003", Icon::Shell, palette::kViolet},   {"21000004", Icon::Starfish},
    {"21000005", Icon::Starfish, palette::kGold},  {"21000006", Icon::Seahorse, palette::kShallows},
    {"21000007", Icon::Seahorse, palette::kSteel}, {"21000008", Icon::Seahorse},
    {"21000009", Icon::Seahorse, palette::kCoral},
};

// Gives a pointer into kFriends, which lives as long as the program, or null for a card that is no
// friend.
const Friend* findFriend(const std::string& id) {
    const auto found = std::find_if(std::begin(kFriends), std::end(kFriends),
                                    [&](const Friend& one) { return one.id == id; });
    return found == std::end(kFriends) ? nullptr : found;
}

Draw portrait(const Friend& friendly, int quality) {
    // Captures by value: the friend and the quality are copied, so the drawing may run after the
    // caller's variables are gone.
    return [=](Canvas& canvas) {
        const Rectangle area = canvas.area();
        const Color color = palette::kQuality[quality];
        canvas.inside(Path::box({4, 4, area.width - 8, area.height - 8}, area.width * 0.05 + 6), [&] {
            // Only the tall card gets a beach. The square head, 104 by 104, would be too small for
            // it and keeps just the glow.
            if (area.height > area.width)
                paintPlace(canvas, area, Place::Beach,
                           {.hour = Hour::Noon, .horizon = 0.42, .seed = quality});
            canvas.fill(Paint::round(
                {area.width / 2, area.height * 0.48}, area.height * 0.7,
                {{0, {lit(color, 0.8), 0.85}}, {0.5, {color, 0.4}}, {1, {palette::kDeep, 0.75}}}));
        });
        const double side = area.width * 0.72;
        // The icon has a layer of its own so that the tint colors it alone and not the ground
        // behind it.
        canvas.layer({}, [&] {
            icon(canvas, friendly.icon, {(area.width - side) / 2, (area.height - side) * 0.5, side, side});
            if (friendly.tint != 0)
                canvas.tint(friendly.tint, 0.75);
        });
        for (Point at : {Point{0.18, 0.26}, {0.82, 0.3}, {0.76, 0.72}})
            sparkle(canvas, {at.x * area.width, at.y * area.height}, area.width * 0.07);
        paintCardFrame(canvas, quality);
    };
}

// Files are named after the image and not the id, which is why readCards must list an image just
// once.
void addCard(Plan& plan, const CardRow& card, const Draw& whole, const Draw& head,
             const std::string& inputs) {
    plan.picture("texture/cards/normal/" + card.image + ".png", kCard, whole, inputs);
    plan.picture("texture/cards/heads/" + card.image + ".png", kHead, head, inputs);
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string sources = Plan::sourcesOf("figures");
    for (const CardRow& card : readCards()) {
        // Holds what the drawing follows from: the sources of the figures, then for instance
        // 13000001/1/1. The slashes keep series 1 with color 12 apart from series 11 with color 2.
        const std::string inputs =
            sources + card.id + "/" + std::to_string(card.series) + "/" + std::to_string(card.color);
        if (const Friend* friendly = findFriend(card.id)) {
            const Draw draw = portrait(*friendly, card.color);
            addCard(plan, card, draw, draw, inputs);
            continue;
        }
        if (const Beast* beast = findBeast(card.id)) {
            // Copies the pointer and not the beast, so what findBeast returns must outlive the
            // drawing.
            addCard(
                plan, card, [=](Canvas& canvas) { paintCard(canvas, *beast, card.color); },
                [=](Canvas& canvas) { paintHead(canvas, *beast, card.color); }, inputs);
            continue;
        }
        const Look look = lookOf(card.id, card.series, card.color);
        addCard(
            plan, card, [look](Canvas& canvas) { paintCard(canvas, look); },
            [look](Canvas& canvas) { paintHead(canvas, look); }, inputs);
    }
}};

} // namespace
} // namespace content
