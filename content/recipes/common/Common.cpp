/*
 * Fills the common atlas by calling one function for each group of pieces; a new group has to be
 * called here too.
 */
#include "content/recipes/common/Parts.h"

namespace content {
namespace {

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/common/common", [](AtlasPlan& atlas) {
        common::addFrames(atlas);
        common::addBars(atlas);
        common::addPortrait(atlas);
        common::addQualities(atlas);
        common::addRanks(atlas);
        common::addNumbers(atlas);
        common::addShared(atlas);
    });
}};

} // namespace
} // namespace content
