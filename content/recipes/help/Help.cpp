#include "content/bake/ScreenParts.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/help/help", [](AtlasPlan& atlas) { addScreenParts(atlas, "游戏帮助"); });
}};

} // namespace
} // namespace content
