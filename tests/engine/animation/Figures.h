/*
 * Builds SkeletonData from a text in memory, so that the animation tests need no picture files.
 * Text that is not JSON comes back as a Failure with the parser's reason, and all other faults are
 * left to SkeletonData::read.
 */
#pragma once

#include <string_view>

#include "engine/animation/SkeletonData.h"
#include "engine/base/Json.h"
#include "engine/display/Bitmap.h"

// Reads a "skeleton.json" with two pictures to show: "small", 10 wide, and "big", 40 wide.
inline engine::Result<engine::Ref<engine::SkeletonData>> readFigures(std::string_view text) {
    using namespace engine;
    auto parts = parseJson(R"({"SubTexture": [
        {"name": "small", "x": 0, "y": 0, "width": 10, "height": 10},
        {"name": "big", "x": 10, "y": 0, "width": 40, "height": 40}]})");
    // Opaque white throughout; "big" ends at x 50, inside the 64.
    Ref<Texture> picture = Texture::fromBitmap(
        {.width = 64, .height = 64, .pixels = std::vector<std::uint8_t>(64 * 64 * 4, 255)});
    auto skeleton = parseJson(text, "test/skeleton.json");
    if (!skeleton)
        return Failure{skeleton.reason()};
    return SkeletonData::read(*skeleton, *SkeletonData::readAtlas(*parts, picture, "test/texture.json"),
                              "test/skeleton.json");
}
