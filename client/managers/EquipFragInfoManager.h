#pragma once

#include <string>
#include <string_view>

#include "client/managers/ItemStore.h"
#include "client/module/Command.h"

namespace client {

// Fragments of equipment.
class EquipFragInfoManager final : public ItemStore {
public:
    static EquipFragInfoManager& instance();
    EquipFragInfoManager();

    static bool IsEquipFragById(std::string_view id) { return id.starts_with('7'); }
    static std::string getEquipFragIDByEquipID(std::string_view equipId);

    // {fragment id: count}. What was sold leaves the store when the caller says so.
    void sellFrag(const Value& sale, OnReply done);
};

} // namespace client
