#pragma once

#include <string_view>

#include "client/configs/datas/RoleConfigInfo.h"

namespace client {

// The player level table "ue". Row "0" describes level 1.
class RoleConfigManager final {
public:
    static RoleConfigManager& instance();
    void initConfig(const Value& table);

    Ref<RoleConfigInfo> getConfigById(std::string_view level) const;

    int numItem() const { return static_cast<int>(m_levels.size()); }
    // Where each level begins, in the table's order.
    std::vector<int> expArray;

private:
    RecordTable<RoleConfigInfo> m_levels;
};

} // namespace client
