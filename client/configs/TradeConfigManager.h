#pragma once

#include <map>
#include <string>
#include <string_view>

#include "client/configs/datas/TradeLevelConfigInfo.h"
#include "client/configs/datas/TradePerDonateConfigInfo.h"
#include "client/configs/datas/TradeSkillConfigInfo.h"

namespace client {

// The guild table "unions". Loading it also sets the clocks of the guild fight and the city war.
class TradeConfigManager final {
public:
    static TradeConfigManager& instance();
    void initConfig(const Value& table);

    const Value& getSetUpConfig() const { return m_table["SETUP_UINONS"]; } // {"lv", "paygold"}
    const Value& getOfficalInfosById(std::string_view id) const { return m_table["OFFICAL"][id]; }
    std::string getIdByOffical(std::string_view name) const;

    // Skill name to its highest level at this guild level.
    const Value& getActionSKillByTradeLv(int level) const;
    Ref<TradeSkillConfigInfo> getSkillLvConfig(std::string_view skill, int level) const;
    const Value& getSkillSort() const { return m_table["KILL_CFG"]["SORT"]; }

    Ref<TradeLevelConfigInfo> getTradeConfigByLv(int level) const; // The highest one beyond the table.
    Ref<TradePerDonateConfigInfo> getPersonSkillConfig(int level) const;
    const Value& getPerLvDonationConfig() const { return m_table["PERSON"]["DONATIONS_TO_LEVEL"]; }

    // The cities of the city war, with their place on its map as "x" and "y".
    const Value& getCityInfo() const { return m_table["CITY_REWARDDESC_INFO"]; }
    Value getCityInfoByID(const Value& id) const;

    const Value& getRavikDialog(std::string_view gateId) const {
        return m_table["UNIONS_RAVIK_TEAM"][gateId];
    }
    const Value& getRewardTaskConfig(int tasksDone) const;

private:
    void placeCities();
    void setClocks();

    Value m_table;
    RecordTable<TradeLevelConfigInfo> m_levels;
    RecordTable<TradePerDonateConfigInfo> m_donations;
    std::map<std::string, RecordTable<TradeSkillConfigInfo>, std::less<>> m_skills;
};

} // namespace client
