/*
 * Loads guild tables and checks lookups by level, name and city, then the clocks and the notice
 * that initConfig sets from the times in the table. The fixture puts the wall clock at local noon
 * first, because each clock is a countdown from the current time. clockAt turns such a countdown
 * back into seconds after midnight, so the tests can compare it with the table.
 */
#include "client/configs/TradeConfigManager.h"

#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"
#include "engine/base/Time.h"
#include "tests/support/TableTest.h"

namespace client {

namespace {

class TradeConfigManagerTest : public TableTest {
protected:
    TradeConfigManagerTest() {
        // Noon, wherever this runs.
        engine::Time& time = engine::Time::instance();
        time.setWall(1'400'000'000);
        engine::LocalTime local = time.local();
        // The local time is needed to learn how far the day has gone. At 00:53:20 that is 3200
        // seconds, so the clock moves forward by 40000 to noon of the same day.
        time.setWall(1'400'000'000 + kNoon - (local.hour * 3600 + local.minute * 60 + local.second));
    }

    // Seconds after midnight at which a clock of the guild rings; -1 when it was not set.
    static int clockAt(const std::string& name) {
        Ref<CountDownBase> clock =
            TimerManager::instance().getCountDown("com.configs.TradeConfigManager-" + name);
        return clock ? kNoon + static_cast<int>(clock->timeCounter()) : -1;
    }

    static constexpr int kNoon = 43'200;
    TradeConfigManager& guilds = TradeConfigManager::instance();
};

} // namespace

TEST_F(TradeConfigManagerTest, LooksUpLevelsSkillsOfficesAndCities) {
    guilds.initConfig(
        json(R"({"SETUP_UINONS":{"lv":20,"paygold":500},"OFFICAL":{"1":{"name":"会长"},"2":{"name":"成员"}},
        "ACTION_KILL":{"2":{"str":5}},
        "KILL_CFG":{"KILL":{"str":{"0":{"killLv":0,"ret":{"str":0}},"1":{"killLv":1,"ret":{"str":3}}}},"SORT":["str"]},
        "UNIONS":{"1":{"lv":1,"members":10},"2":{"lv":2,"members":20}},
        "PERSON":{"CONFG":{"1":{"kills":2}},"DONATIONS_TO_LEVEL":[100]},
        "CITY_REWARDDESC_INFO":[{"cityID":3},{"cityID":"4"},{},{},{},{},{}],
        "UNIONS_RAVIK_TEAM":{"1":{"master":"10000001"}},"RAVIK_CFG":{"0":{"desc":"d"}}})"));
    EXPECT_EQ(guilds.getSetUpConfig()["paygold"], 500);
    EXPECT_EQ(guilds.getIdByOffical("成员"), "2");
    EXPECT_EQ(guilds.getIdByOffical("nobody"), "");
    EXPECT_EQ(guilds.getActionSKillByTradeLv(2)["str"], 5);
    EXPECT_EQ(guilds.getSkillLvConfig("str", 1)->skillret["str"], 3);
    EXPECT_FALSE(guilds.getSkillLvConfig("str", 2));
    EXPECT_FALSE(guilds.getSkillLvConfig("luck", 0));
    EXPECT_EQ(guilds.getTradeConfigByLv(1)->menbers, 10);
    // A level above the table gives its last row, while 0 gives nothing.
    EXPECT_EQ(guilds.getTradeConfigByLv(12)->menbers, 20);
    EXPECT_FALSE(guilds.getTradeConfigByLv(0));
    EXPECT_EQ(guilds.getPersonSkillConfig(1)->kills, 2);
    // The table has no coordinates; they are added by the place in the list, so city 3 in first
    // place gets x 110.
    EXPECT_EQ(guilds.getCityInfoByID("3")["x"], 110);
    EXPECT_EQ(guilds.getCityInfoByID(4)["y"], 500);
    EXPECT_TRUE(guilds.getCityInfoByID(5).isNull());
    EXPECT_EQ(guilds.getCityInfo()[6]["x"], 400);
    EXPECT_EQ(guilds.getRavikDialog("1")["master"], "10000001");
    EXPECT_EQ(guilds.getRewardTaskConfig(0)["desc"], "d");
}

TEST_F(TradeConfigManagerTest, SetsTheClocksThatTheTableNames) {
    guilds.initConfig(json(R"({"JOIN_BATTLE_TIME":50000})"));
    for (const char* name : {"TradeFightStart", "CitySignStart", "CityFightStart"})
        EXPECT_EQ(clockAt(name), -1) << name;

    guilds.initConfig(
        json(R"({"UNIONS_FIGHT_TIME":[72000],"SING_TIME":[222800,-3600],"JOIN_BATTLE_TIME":-90000,
        "FIGHT_START_TIME":660000})"));
    EXPECT_EQ(clockAt("TradeFightStart"), 72000);
    EXPECT_EQ(clockAt("CitySignStart"), 50000);
    // Only the time of day counts here and the sign is dropped: -3600 and, after whole days are
    // taken off, -90000 both mean 01:00. That is past at noon, so a week is added.
    EXPECT_EQ(clockAt("CitySignEnd"), 604800 + 3600);
    EXPECT_EQ(clockAt("CityFightStart"), 604800 + 3600);
    EXPECT_EQ(clockAt("CityFightEnd"), 660000 % 86400);
}

// The clocks are set on a Wednesday at noon.
TEST_F(TradeConfigManagerTest, CallsToTheCityWarOnTheWeekdayThatItsTimesName) {
    constexpr int kDay = 86'400;
    struct Case {
        int weekday; // 0 is Monday.
        int begin;   // Hours.
        int end;
        int rings; // In hours after today's midnight; -1 for a call at once.
    };
    // Now is 216000 seconds into the week. Tuesday 9:00 to hour 42 runs from 118800 to 237600 and
    // so is open, which calls at once. Weekday 7 wraps round to Monday, five days ahead.
    for (const Case& c : {Case{2, 13, 15, 13}, Case{2, 11, 13, -1}, Case{2, 9, 11, 7 * 24 + 9},
                          Case{1, 9, 24 + 18, -1}, Case{3, 9, 18, 24 + 9}, Case{7, 9, 18, 5 * 24 + 9}}) {
        SCOPED_TRACE(c.weekday * 100 + c.begin);
        // The managers outlive a case, so the clock and notice of the last one have to go first.
        TimerManager::instance().removeCountDown("com.configs.TradeConfigManager-CitySignStart");
        NotificationManager::instance().setNoticeObject("UNIONS_CITY", {});
        guilds.initConfig(Value::object({{"SING_TIME", Value::list({c.weekday * kDay + c.begin * 3600,
                                                                    c.weekday * kDay + c.end * 3600})}}));
        EXPECT_EQ(clockAt("CitySignStart"), c.rings < 0 ? -1 : c.rings * 3600);
        EXPECT_EQ(NotificationManager::instance().getNoticeObject("UNIONS_CITY").isTrue(), c.rings < 0);
    }
}

} // namespace client
