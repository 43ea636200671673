/*
 * Gathers the pictures of the three login views into one atlas, where they share one set of names.
 */
#include "content/recipes/login/Parts.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/login/login", [](AtlasPlan& atlas) {
        login::addEntrance(atlas);
        login::addCreation(atlas);
        login::addAccount(atlas);
    });
}};

} // namespace
} // namespace content
