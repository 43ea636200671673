/*
 * Looks up dungeon boards, dialogues and events in the one table that InitConfig stores. Nothing
 * is prepared ahead, so each call reads the table as it stands.
 */
#include "client/configs/MapConfigManager.h"

#include "engine/base/Run.h"

namespace client {

namespace {

constexpr std::string_view kPlainEventColour = "1";

} // namespace

MapConfigManager& MapConfigManager::instance() {
    return engine::service<MapConfigManager>();
}

MapSource MapConfigManager::GetMapData(const CampaignBattle& battle) const {
    const Value& map = m_table["map"][battle.map + ".json"];
    return {.layer = map["children"][0]["children"][0], .map = map, .type = battle.type};
}

Ref<DialogConfigInfo> MapConfigManager::GetDialogData(std::string_view id) const {
    // The id is cut at its first "-": "12-3" looks up "12". Without a "-" the whole id is used.
    return make<DialogConfigInfo>(m_table["dialog"][id.substr(0, id.find('-'))]);
}

std::string MapConfigManager::GetEventType(std::string_view copyId, std::string_view position) const {
    for (const Value& event : m_table["event_coordinate"][copyId].items()) {
        // The first event at this position wins; without one, the plain colour is the answer.
        if (event["coordinate"] == position)
            return event["colorid"].toText();
    }
    return std::string(kPlainEventColour);
}

} // namespace client
