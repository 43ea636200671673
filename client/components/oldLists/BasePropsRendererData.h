#pragma once

#include <string>

#include "client/configs/datas/CardConfigInfo.h"

namespace client::oldLists {

// One row of the older item list: a kind of card, and how many of it there are.
struct BasePropsRendererData final : engine::RefCounted {
    explicit BasePropsRendererData(std::string sourceId, int count = 1, bool isLocked = false);

    int index = 0; // From 1.
    std::string name;
    int price = 0; // For one.
    std::string country;
    bool lock = false;
    int num = 0;
    std::string id;
    Ref<CardConfigInfo> customData; // Null when the card table doesn't know the id.
};

} // namespace client::oldLists
