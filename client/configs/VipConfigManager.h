#pragma once

#include <optional>
#include <string_view>

#include "client/configs/datas/VipConfigInfo.h"

namespace client {

// The VIP table "uv": what each level allows, and what repeated purchases cost.
class VipConfigManager final {
public:
    static VipConfigManager& instance();
    void initConfig(const Value& table);

    Ref<VipConfigInfo> getVipConfigByKey(std::string_view level) const { return m_levels.find(level); }

    // `ordinal` is 1 for the first purchase. No value where the table has no price; 0 is a gift.
    std::optional<int> getEnergyPrice(int ordinal) const;
    std::optional<int> getPvpPrice(int ordinal) const;
    int getCopyBuyPrice(int ordinal) const;

private:
    RecordTable<VipConfigInfo> m_levels;
    Value m_table;
};

} // namespace client
