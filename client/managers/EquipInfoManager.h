#pragma once

#include <string>
#include <string_view>

#include "client/managers/ItemStore.h"
#include "client/module/Command.h"

namespace client {

// Equipment. A key is the piece's own id: an instance part, "|" and the source id, or the source id alone.
class EquipInfoManager final : public ItemStore {
public:
    static EquipInfoManager& instance();
    EquipInfoManager();

    static std::string_view getSourceIdFromId(std::string_view id);
    static bool checkIdIsSouceId(std::string_view id, std::string_view sourceId) {
        return getSourceIdFromId(id) == sourceId;
    }
    // How many pieces of that equipment the player owns.
    int getSourceIdNumFromSouceId(std::string_view sourceId) const;
    // The same counts by source id.
    static Value getSouceIdObjectByIdObject(const Value& counts);

    static bool IsEquip(std::string_view id) { return getSourceIdFromId(id).starts_with('6'); }
    static bool IsEquipFrag(std::string_view id) { return getSourceIdFromId(id).starts_with('7'); }
    static std::string GetEquipSourceIDByFragID(std::string_view fragId);

    // {equipment id: count}. What was sold leaves the store when the caller says so.
    void SellEquip(const Value& sale, OnReply done);
};

} // namespace client
