/*
 * Fills the home screen's atlas with the controls and then the posters, naming "figures" as its
 * sources, and copies a JSON file beside it.
 */
#include "content/recipes/home/Parts.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas(
        "texture/mainui/mainui",
        [](AtlasPlan& atlas) {
            home::addControls(atlas);
            home::addPosters(atlas);
        },
        Plan::sourcesOf("figures"));
    plan.copy(Plan::assetFile("texture/mainui/role_notice.json"), "recipes/home/role_notice.json");
}};

} // namespace
} // namespace content
