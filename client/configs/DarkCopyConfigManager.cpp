/*
 * Builds the records of the dark land from its table, links children to parents and picks out the
 * first battle.
 */
#include "client/configs/DarkCopyConfigManager.h"

#include <algorithm>

#include "client/configs/datas/ParentLinks.h"
#include "engine/base/Run.h"

namespace client {

DarkCopyConfigManager& DarkCopyConfigManager::instance() {
    return engine::service<DarkCopyConfigManager>();
}

void DarkCopyConfigManager::initConfig(const Value& table) {
    m_story = table["STORY"];
    m_battles = RecordTable<DarkBattleConfigInfo>(table["BATTLEFIELD_INFO"]);
    linkToParents(m_battles, &DarkBattleConfigInfo::childBattles);
    // The table names no first battle, so the first one in its order whose parent is "-1" is
    // taken; without one, m_first is null.
    auto first = std::ranges::find(m_battles, "-1", [](const auto& battle) { return battle->parentID; });
    m_first = first == m_battles.end() ? nullptr : *first;
    m_chapters = RecordTable<ChapterConfigInfo>(table["M"]);
    linkToParents(m_chapters, &ChapterConfigInfo::childChapters);
    m_worlds = RecordTable<WorldConfigInfo>(table["W"]);
}

} // namespace client
