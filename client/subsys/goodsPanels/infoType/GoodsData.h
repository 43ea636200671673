#pragma once

#include <string>

namespace client::goodsPanels::infoType {

// One thing that is offered, as its pop-up shows it.
struct GoodsData {
    std::string imageId;
    std::string name;
    std::string desc;
};

} // namespace client::goodsPanels::infoType
