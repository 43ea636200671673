#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Texture.h"

namespace client {

// One line of a list of goods: picture, name and number.
struct GoodsItemData {
    GoodsItemData() = default;
    // From a server's entry {"icon", "desc", "num"}.
    explicit GoodsItemData(const Value& entry)
        : imageId(entry["icon"].toText()), name(entry["desc"].toText()), count(entry["num"].toInt()) {}

    std::string imageId;
    Ref<engine::Texture> imageTexture; // Shown in place of the head of `imageId`.
    std::string name;
    int count = 0;
};

} // namespace client
