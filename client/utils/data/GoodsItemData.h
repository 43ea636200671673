#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

// One line of a list of goods: picture, name and number.
struct GoodsItemData {
    GoodsItemData() = default;
    // From a server's entry {"icon", "desc", "num"}.
    explicit GoodsItemData(const Value& entry)
        : imageId(entry["icon"].toText()), name(entry["desc"].toText()), count(entry["num"].toInt()) {}

    std::string imageId;
    std::string name;
    int count = 0;
};

} // namespace client
