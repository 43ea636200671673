#pragma once

#include <string>
#include <string_view>

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/DialogConfigInfo.h"

namespace client {

// What a dungeon's map is built from.
struct MapSource {
    Value layer;      // The grid of tiles.
    Value map;        // The whole map, with the size of a tile.
    std::string type; // "normal" or "pro".
};

// The map table "mc": the boards of the dungeons and what happens on them.
class MapConfigManager final {
public:
    static MapConfigManager& instance();
    void InitConfig(const Value& table) { m_table = table; }

    MapSource GetMapData(const CampaignBattle& battle) const;

    // Objects as delivered, with "icon", "smallicon" and "desc"; null when there is none.
    const Value& GetBuffData(std::string_view id) const { return m_table["buff"][id]; }
    const Value& GetBoxData(std::string_view id) const { return m_table["item"][id]; }

    // What follows a "-" in the id is left out. An empty record when there is no such dialogue.
    Ref<DialogConfigInfo> GetDialogData(std::string_view id) const;

    std::string GetEventType(std::string_view copyId, std::string_view position) const; // A colour id.
    const Value& GetEventDescData(std::string_view copyId) const { return m_table["event_desc"][copyId]; }

private:
    Value m_table;
};

} // namespace client
