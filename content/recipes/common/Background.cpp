#include "content/bake/Recipe.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.picture("texture/common/bg1.png", {640, 960}, [](Canvas& canvas) {
        canvas.fill(Paint::down(0, 960, 0x2A4A6B, 0x14263C));
    });
}};

}  // namespace
}  // namespace content
