/*
 * Configures the item store for equipment, and relates the keys of single pieces to the source id
 * they share. Counting and grouping both rest on `getSourceIdFromId`.
 */
#include "client/managers/EquipInfoManager.h"

#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Run.h"

namespace client {

EquipInfoManager& EquipInfoManager::instance() {
    return engine::service<EquipInfoManager>();
}

EquipInfoManager::EquipInfoManager()
    : ItemStore({.file = FilePathEnum::EQUIP_INFO,
                 .command = "B_GET_EQUIP",
                 .replaceCode = Codes::ERR_EQUIP_MD5_DIFF,
                 .absent = "没有找到相关装备",
                 .tooFew = "装备个数不足",
                 .upToDate = "装备数据同步，可以使用本地数据"}) {}

// "a|6012" gives "6012", and an id without a bar comes back whole. The result points into the text
// of `id`, which must outlive it.
std::string_view EquipInfoManager::getSourceIdFromId(std::string_view id) {
    std::size_t bar = id.find('|');
    return bar == std::string_view::npos ? id : id.substr(bar + 1);
}

int EquipInfoManager::getSourceIdNumFromSouceId(std::string_view sourceId) const {
    int sum = 0;
    Value pieces = GetInfo();
    for (const auto& [id, count] : pieces.entries()) {
        if (checkIdIsSouceId(id, sourceId))
            sum += count.toInt();
    }
    return sum;
}

// Pieces of one source are added up: {"a|6012": 1, "b|6012": 2} becomes {"6012": 3}.
Value EquipInfoManager::getSouceIdObjectByIdObject(const Value& counts) {
    Value sums = Value::object();
    for (const auto& [id, count] : counts.entries()) {
        std::string_view sourceId = getSourceIdFromId(id);
        sums.set(sourceId, sums[sourceId].toInt64() + count.toInt());
    }
    return sums;
}

// The reverse of `getEquipFragIDByEquipID`: "7012" gives "6012".
std::string EquipInfoManager::GetEquipSourceIDByFragID(std::string_view fragId) {
    return fragId.empty() ? "" : "6" + std::string(fragId.substr(1));
}

void EquipInfoManager::SellEquip(const Value& sale, OnReply done) {
    sendCommand("B_EQUIPS", {digest(), sale}, std::move(done));
}

} // namespace client
