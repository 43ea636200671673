/*
 * Builds the campaign's records from one table and links battles and chapters to their parents.
 */
#include "client/configs/CopyConfigManager.h"

#include "client/configs/datas/ParentLinks.h"
#include "engine/base/Run.h"

namespace client {

CopyConfigManager& CopyConfigManager::instance() {
    return engine::service<CopyConfigManager>();
}

void CopyConfigManager::initConfig(const Value& table) {
    m_story = table["STORY"];
    m_battles = RecordTable<BattleConfigInfo>(table["B"]);
    // The links need the complete table, since a child finds its parent there.
    linkToParents(m_battles, &BattleConfigInfo::childBattles, GUIDE_COPY_ID);
    m_chapters = RecordTable<ChapterConfigInfo>(table["M"]);
    linkToParents(m_chapters, &ChapterConfigInfo::childChapters);
    m_worlds = RecordTable<WorldConfigInfo>(table["W"]);
    // Found in m_battles, so it must come after the table is filled.
    m_first = m_battles.find(table["FIRST"].toText());
    m_firstPro = m_battles.find(table["PROFIRST"].toText());
}

std::string CopyConfigManager::getOtherBattleid(std::string_view id) const {
    Ref<BattleConfigInfo> battle = getBattleInfoByID(id);
    if (!battle)
        return {};
    // An elite battle has its normal one as parent, while a normal battle must search its children
    // for the first elite one.
    if (!battle->isNormal())
        return battle->parentID;
    for (const Ref<BattleConfigInfo>& child : battle->childBattles) {
        if (!child->isNormal())
            return child->id;
    }
    return {};
}

} // namespace client
