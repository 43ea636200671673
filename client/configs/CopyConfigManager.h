#pragma once

#include <string>
#include <string_view>

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/ChapterConfigInfo.h"
#include "client/configs/datas/WorldConfigInfo.h"

namespace client {

// The campaign table "ba": the battles of the world map, their chapters and worlds.
class CopyConfigManager final {
public:
    static constexpr std::string_view GUIDE_BATTLE_ID = "10001";
    static constexpr std::string_view GUIDE_COPY_ID = "10000";
    static constexpr std::string_view FIRST_COPY_ID = "60001";
    static constexpr std::string_view SECOND_COPY_ID = "60002";
    static constexpr std::string_view THIRD_COPY_ID = "60003";
    static constexpr std::string_view FIFTH_COPY_ID = "60005";
    static constexpr std::string_view FIRST_JY_COPY_ID = "80001";
    static constexpr std::string_view SECEND_JY_COPY_ID = "80002";

    static CopyConfigManager& instance();
    void initConfig(const Value& table);

    // In the table's order; their `copyStatus` is the player's progress.
    const RecordTable<BattleConfigInfo>& battleConfig() const { return m_battles; }
    Ref<BattleConfigInfo> getBattleInfoByID(std::string_view id) const { return m_battles.find(id); }
    // From a normal battle to the elite one of its place, and back. Empty when there is none.
    std::string getOtherBattleid(std::string_view id) const;
    Ref<BattleConfigInfo> GetFirstBattle() const { return m_first; }
    Ref<BattleConfigInfo> GetFirstProBattle() const { return m_firstPro; }

    const RecordTable<ChapterConfigInfo>& chapterConfig() const { return m_chapters; }
    Ref<ChapterConfigInfo> getChapterInfoByID(std::string_view id) const { return m_chapters.find(id); }
    const Value& storyConfig() const { return m_story; }
    Ref<WorldConfigInfo> getWorldConfigByID(std::string_view id) const { return m_worlds.find(id); }
    int getWorldConfigLength() const { return static_cast<int>(m_worlds.size()); }

private:
    RecordTable<BattleConfigInfo> m_battles;
    RecordTable<ChapterConfigInfo> m_chapters;
    RecordTable<WorldConfigInfo> m_worlds;
    Value m_story;
    Ref<BattleConfigInfo> m_first;
    Ref<BattleConfigInfo> m_firstPro;
};

} // namespace client
