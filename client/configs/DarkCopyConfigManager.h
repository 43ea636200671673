/*
 * Holds the battles, chapters and worlds of one table as records that are found by id, after a
 * single call of initConfig has filled them all.
 */
#pragma once

#include <string_view>

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/ChapterConfigInfo.h"
#include "client/configs/datas/WorldConfigInfo.h"

namespace client {

// The dark-land table "ah": the same as the campaign table, with battles of its own kind.
class DarkCopyConfigManager final {
public:
    static constexpr std::string_view FIRST_COPY_ID = "20001";
    static constexpr std::string_view SECEND_COPY_ID = "20002";
    static constexpr std::string_view THIRD_COPY_ID = "20003";

    static DarkCopyConfigManager& instance();
    // Must run before the getters are of use: until then the tables are empty and the first battle
    // is null. Another call replaces all the contents.
    void initConfig(const Value& table);

    // In the table's order; their `copyStatus` is the player's progress.
    const RecordTable<DarkBattleConfigInfo>& battleConfig() const { return m_battles; }
    // Null for an unknown id, so test the result before using it.
    Ref<DarkBattleConfigInfo> getBattleInfoByID(std::string_view id) const { return m_battles.find(id); }
    // Null as well when no battle in the table has "-1" as its parent.
    Ref<DarkBattleConfigInfo> GetFirstBattle() const { return m_first; }

    const RecordTable<ChapterConfigInfo>& chapterConfig() const { return m_chapters; }
    Ref<ChapterConfigInfo> getChapterInfoByID(std::string_view id) const { return m_chapters.find(id); }
    const Value& storyConfig() const { return m_story; }
    Ref<WorldConfigInfo> getWorldConfigByID(std::string_view id) const { return m_worlds.find(id); }
    int getWorldConfigLength() const { return static_cast<int>(m_worlds.size()); }

private:
    RecordTable<DarkBattleConfigInfo> m_battles;
    RecordTable<ChapterConfigInfo> m_chapters;
    RecordTable<WorldConfigInfo> m_worlds;
    Value m_story;
    // One of the records in m_battles, and not a separate one.
    Ref<DarkBattleConfigInfo> m_first;
};

} // namespace client
