#pragma once

#include <string>
#include <string_view>

#include "client/configs/datas/EquipConfigInfo.h"
#include "client/configs/datas/NianConfigInfo.h"

namespace client {

// The equipment table "equip": equipment, and the equipment colours that cards reach by wearing it.
class EquipConfigManager final {
public:
    static EquipConfigManager& instance();
    void initConfig(const Value& table);

    Ref<EquipConfigInfo> getEquipConfig(std::string_view id) const;
    // What a card's series wears at an equipment colour; an empty record when there is no row.
    Ref<NianConfigInfo> getNianConfig(int series, int colour) const;

    // How a card's name is shown at an equipment colour, whatever its series.
    std::string getCardColorNameByCardColor(int colour) const;
    std::string getCardColorByCardColor(int colour) const;
    int getCardColorLvByCardColor(int colour) const;

    // What the player has: one of this equipment, the fragments for it, everything it is composed from.
    bool checkEquip(std::string_view id) const;
    bool checkEquipFrag(std::string_view equipId) const;
    bool checkCompound(std::string_view id) const;

    // The card for whose equipment the player has left for the dark land, as long as he still has it; else
    // empty.
    std::string checkCardID() const;
    std::string cardID;

private:
    RecordTable<EquipConfigInfo> m_equips;
    Value m_colours;
};

} // namespace client
