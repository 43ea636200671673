#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/recipes/cards/CardList.h"

namespace content {
namespace {

constexpr Size kCard{320, 420};
constexpr Size kHead{104, 104};

// These are no people but books that others learn from.
bool isBook(const CardRow& card) {
    return card.id.starts_with("2");
}

Draw book(int quality) {
    return [=](Canvas& canvas) {
        const Rectangle area = canvas.area();
        const Color color = palette::kQuality[quality];
        canvas.fill(
            Path::box({4, 4, area.width - 8, area.height - 8}, area.width * 0.05 + 6),
            Paint::round(
                {area.width / 2, area.height * 0.45}, area.height * 0.75,
                {{0, lit(color, 0.7)}, {0.4, mix(color, palette::kLagoon, 0.5)}, {1, palette::kNight}}));
        const double side = area.width * 0.66;
        icon(canvas, Icon::Experience, {(area.width - side) / 2, (area.height - side) * 0.45, side, side});
        for (Point at : {Point{0.2, 0.24}, {0.8, 0.3}, {0.74, 0.7}})
            sparkle(canvas, {at.x * area.width, at.y * area.height}, area.width * 0.07);
        paintCardFrame(canvas, quality);
    };
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string sources = Plan::sourcesOf("figures");
    for (const CardRow& card : readCards()) {
        if (isBook(card)) {
            plan.picture("texture/cards/normal/" + card.image + ".png", kCard, book(card.color),
                         sources + std::to_string(card.color));
            plan.picture("texture/cards/heads/" + card.image + ".png", kHead, book(card.color),
                         sources + std::to_string(card.color));
            continue;
        }
        const Look look = lookOf(card.id, card.series, card.color);
        const std::string inputs =
            sources + card.id + "/" + std::to_string(card.series) + "/" + std::to_string(card.color);
        plan.picture(
            "texture/cards/normal/" + card.image + ".png", kCard,
            [look](Canvas& canvas) { paintCard(canvas, look); }, inputs);
        plan.picture(
            "texture/cards/heads/" + card.image + ".png", kHead,
            [look](Canvas& canvas) { paintHead(canvas, look); }, inputs);
    }
}};

} // namespace
} // namespace content
