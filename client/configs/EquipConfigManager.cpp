/*
 * Reads the equipment table into records and colour rows, and answers whether the player has what
 * a piece of equipment needs. The rows are fixed after initConfig, while the check methods ask the
 * managers of the player's things anew on every call. So their answers follow each change in what
 * the player has.
 */
#include "client/configs/EquipConfigManager.h"

#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/module/BagModule.h"
#include "engine/base/Run.h"

namespace client {

namespace {

// A colour has the same name in every series, so this one is enough for all names.
constexpr std::string_view kNamingSeries = "1";

} // namespace

EquipConfigManager& EquipConfigManager::instance() {
    return engine::service<EquipConfigManager>();
}

void EquipConfigManager::initConfig(const Value& table) {
    EquipFragConfigManager& fragments = EquipFragConfigManager::instance();
    // The fragments come first, because the loop below asks for them.
    fragments.initConfig(table["FRAG"]);
    m_colours = table["NIAN"];
    m_equips = RecordTable<EquipConfigInfo>(table["EQUIP"]);
    for (const Ref<EquipConfigInfo>& equip : m_equips) {
        // Equipment of type 0 that has no fragment record gets the type -1, so later code can tell
        // the two apart.
        if (equip->type == 0 && !fragments.getFragInfo(equip->sourceID))
            equip->type = -1;
    }
}

Ref<EquipConfigInfo> EquipConfigManager::getEquipConfig(std::string_view id) const {
    return m_equips.find(id);
}

Ref<NianConfigInfo> EquipConfigManager::getNianConfig(int series, int colour) const {
    // Keyed by series first, then by colour, both as text.
    return make<NianConfigInfo>(m_colours[std::to_string(series)][std::to_string(colour)]);
}

std::string EquipConfigManager::getCardColorNameByCardColor(int colour) const {
    return m_colours[kNamingSeries][std::to_string(colour)]["lvName"].toText();
}

std::string EquipConfigManager::getCardColorByCardColor(int colour) const {
    return m_colours[kNamingSeries][std::to_string(colour)]["cardFieldColor"].toText();
}

int EquipConfigManager::getCardColorLvByCardColor(int colour) const {
    return m_colours[kNamingSeries][std::to_string(colour)]["color"].toInt();
}

bool EquipConfigManager::checkEquip(std::string_view id) const {
    return EquipInfoManager::instance().getSourceIdNumFromSouceId(id) > 0;
}

bool EquipConfigManager::checkEquipFrag(std::string_view equipId) const {
    std::string id = EquipFragInfoManager::getEquipFragIDByEquipID(equipId);
    Ref<EquipFragConfigInfo> fragment = EquipFragConfigManager::instance().getFragInfo(id);
    // Exactly enough will do: if 20 are needed, 20 pass and 19 don't. Equipment without a fragment
    // record never passes.
    return fragment && EquipFragInfoManager::instance().getItem(id) >= fragment->needNums;
}

bool EquipConfigManager::checkCompound(std::string_view id) const {
    Ref<EquipConfigInfo> equip = getEquipConfig(id);
    if (!equip || equip->childEquip.isEmpty()) // This piece isn't made of others.
        return false;
    const EquipInfoManager& owned = EquipInfoManager::instance();
    for (const auto& [part, count] : equip->childEquip.entries()) {
        // Each part must be there in its full number: with two needed and one owned, the answer is
        // false whatever the other parts are.
        if (owned.getSourceIdNumFromSouceId(part) < count.toInt())
            return false;
    }
    return true;
}

// The field itself isn't cleared when the card is gone; only the answer is empty, and it returns
// if the bag holds the card again.
std::string EquipConfigManager::checkCardID() const {
    return !cardID.empty() && BagModule::instance().getItem(cardID) > 0 ? cardID : std::string();
}

} // namespace client
