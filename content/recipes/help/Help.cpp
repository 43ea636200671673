/*
 * Adds one picture to the help atlas, a title of 220 by 50.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/help/help", [](AtlasPlan& atlas) {
        atlas.add("title", {220, 50}, title("游戏帮助"));
    });
}};

} // namespace
} // namespace content
