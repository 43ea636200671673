#pragma once

#include <string>
#include <string_view>

#include "client/managers/ItemStore.h"

namespace client {

// Goods that have a name of their own: souls, training items, dice, tickets.
class GoodsExpandInfoManager final : public ItemStore {
public:
    static GoodsExpandInfoManager& instance();
    GoodsExpandInfoManager();

    static std::string_view GetGoodsId(std::string_view key); // The picture, too.
    static std::string GetGoodsName(std::string_view key);
};

} // namespace client
