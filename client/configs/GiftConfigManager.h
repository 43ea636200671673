#pragma once

#include <vector>

#include "client/configs/datas/IntegralShopConfigInfo.h"

namespace client {

// The gift table "gift": the goods of the integral shop.
class GiftConfigManager final {
public:
    static GiftConfigManager& instance();
    void initConfig(const Value& table);

    const std::vector<Ref<IntegralShopConfigInfo>>& GetInfo() const { return m_goods; } // By id.

private:
    std::vector<Ref<IntegralShopConfigInfo>> m_goods;
};

} // namespace client
