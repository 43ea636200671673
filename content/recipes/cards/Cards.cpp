#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/recipes/cards/CardList.h"

namespace content {
namespace {

constexpr Size kCard{320, 420};
constexpr Size kHead{104, 104};

const Recipe kRecipe{[](Plan& plan) {
    const std::string sources = Plan::sourcesOf("figures");
    for (const CardRow& card : readCards()) {
        const Look look = lookOf(card.id, card.series, card.color);
        const std::string inputs = sources + card.id + "/" + std::to_string(card.series) + "/" + std::to_string(card.color);
        plan.picture("texture/cards/normal/" + card.image + ".png", kCard, [look](Canvas& canvas) { paintCard(canvas, look); }, inputs);
        plan.picture("texture/cards/heads/" + card.image + ".png", kHead, [look](Canvas& canvas) { paintHead(canvas, look); }, inputs);
    }
}};

}  // namespace
}  // namespace content
