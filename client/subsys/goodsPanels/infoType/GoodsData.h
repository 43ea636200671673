#pragma once

#include <string>

#include "client/Basics.h"

namespace client::goodsPanels::infoType {

// One thing that is offered, as its pop-up shows it.
struct GoodsData {
    static GoodsData of(const Value& entry) {
        return {entry["img"].toText(), entry["name"].toText(), entry["desc"].toText()};
    }

    std::string imageId;
    std::string name;
    std::string desc;
};

} // namespace client::goodsPanels::infoType
