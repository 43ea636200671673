#pragma once

#include <string>

#include "client/configs/datas/EquipFragConfigInfo.h"

namespace client {

// The equipment fragments of the table "equip".
class EquipFragConfigManager final {
public:
    static EquipFragConfigManager& instance();
    void initConfig(const Value& section) { m_fragments = RecordTable<EquipFragConfigInfo>(section); }

    // By its own id (leading "7") or that of the equipment ("6").
    Ref<EquipFragConfigInfo> getFragInfo(std::string id) const;

private:
    RecordTable<EquipFragConfigInfo> m_fragments;
};

} // namespace client
