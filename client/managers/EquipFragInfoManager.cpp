/*
 * Configures the item store for equipment fragments, converts equipment ids to fragment ids and
 * sends sales to the server.
 */
#include "client/managers/EquipFragInfoManager.h"

#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Run.h"

namespace client {

EquipFragInfoManager& EquipFragInfoManager::instance() {
    return engine::service<EquipFragInfoManager>();
}

EquipFragInfoManager::EquipFragInfoManager()
    : ItemStore({.file = FilePathEnum::EQUIP_FRAG_INFO,
                 .command = "B_GET_EQUIP_FRAG",
                 .replaceCode = Codes::ERR_EQUIP_FRAG_MD5_DIFF,
                 .absent = "没有找到相关装备碎片",
                 .tooFew = "装备碎片个数不足",
                 .upToDate = "装备碎片数据同步，可以使用本地数据"}) {}

// Replaces the first character, whatever it is, by "7": "6012" gives "7012". An empty id is
// answered beforehand, because `substr(1)` would throw on it.
std::string EquipFragInfoManager::getEquipFragIDByEquipID(std::string_view equipId) {
    return equipId.empty() ? "" : "7" + std::string(equipId.substr(1));
}

void EquipFragInfoManager::sellFrag(const Value& sale, OnReply done) {
    sendCommand("B_EQUIPS_FRAG", {digest(), sale}, std::move(done));
}

} // namespace client
