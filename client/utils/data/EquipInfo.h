#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

// One piece of equipment, from [instance id, source id].
struct EquipInfo {
    EquipInfo() = default;
    explicit EquipInfo(const Value& equip) : id(equip[0].toText()), sourceId(equip[1].toText()) {}

    std::string id;
    std::string sourceId;
};

} // namespace client
