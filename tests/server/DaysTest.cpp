#include "server/Days.h"

#include <filesystem>
#include <optional>

#include "server/Daily.h"
#include "server/gifts/Season.h"
#include "server/guild/CityWar.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Zone.h"

namespace server {

namespace {

constexpr const char* kLondon = "GMT0BST,M3.5.0/1,M10.5.0";
constexpr const char* kShanghai = "CST-8";
constexpr const char* kSydney = "AEST-10AEDT,M10.1.0,M4.1.0/3";
constexpr std::int64_t kEvening = 1'798'315'200; // In London, 20:00 of a Saturday in December.

class ServerDays : public ServerTest {
protected:
    // As saved before days were those of the machine.
    void makeOld() {
        world().shared("", "today").clear();
        player().data("life").remove("day");
        world().save();
    }
};

} // namespace

TEST(ServerClock, IsTheOneOnTheWallAlsoWhenItIsChanged) {
    // The last zone changes its clock at midnight.
    for (const char* name : {kLondon, kShanghai, kSydney, "<-03>3<-02>,M10.3.0/0,M2.3.0/0"}) {
        const Zone zone(name);
        for (std::int64_t time = kEvening; time < kEvening + 400 * kDay; time += kHour / 2) {
            const int day = dayOf(time);
            ASSERT_EQ(clockOf(momentOf(day, secondOfDay(time))), clockOf(time)) << name << " " << time;
            ASSERT_LE(startOfDay(day), time) << name;
            ASSERT_GT(startOfDay(day + 1), time) << name;
        }
    }
    const Zone london(kLondon);
    const std::int64_t summer = kEvening + 182 * kDay;
    EXPECT_EQ(secondOfDay(summer), 21 * kHour);
    EXPECT_EQ(weekdayOf(summer), 6);
}

TEST_F(ServerDays, AChangeOfTheTimeZonePaysNoDailyRewardTwiceAndShutsNobodyOut) {
    struct Case {
        const char* from;
        const char* to;
        bool isOld;
        int hours; // Until the next reward can be claimed.
    };
    // At that moment it is Saturday in London, but already Sunday further east.
    for (const Case& c : {Case{kLondon, kShanghai, false, 4}, Case{kShanghai, kLondon, false, 28},
                          Case{kShanghai, kSydney, false, 20}, Case{kShanghai, kShanghai, true, 20},
                          Case{kShanghai, kLondon, true, 28}, Case{kShanghai, kSydney, true, 20}}) {
        SCOPED_TRACE(std::string(c.from) + " to " + c.to + (c.isOld ? " with an old save" : ""));
        std::optional<Zone> zone(c.from);
        std::filesystem::remove_all(folder / "state");
        now = kEvening - 3 * kDay;
        start();
        play();
        become("{'level': 70}");
        int days = 0;
        // Claims the gift of the day. A daily count and the daily tasks must begin anew at the same moment.
        const auto claim = [&] {
            const bool isPaid = ask("GS_GET", Value::list({std::to_string(days + 1), 3}))["r"] == "0";
            days += isPaid;
            ask("P_ENTER", Value::list({"default"}));
            EXPECT_EQ(ask("P_REWARD", Value::list({"default"}))["r"] == "0", isPaid && days > 1)
                << "the arena pays from the second day on";
            Player claimer = player();
            Daily count(world(), claimer, "test");
            const gifts::Season tasks(world(), claimer, "day");
            EXPECT_EQ(count.count() == 0, isPaid);
            EXPECT_EQ(tasks.isRunning() && !tasks.state().has("test"), isPaid);
            if (isPaid) {
                count.add();
                tasks.state().set("test", true);
                world().save();
            }
            return isPaid;
        };
        now = kEvening;
        ASSERT_TRUE(claim());
        if (c.isOld)
            makeOld();
        zone.emplace(c.to);
        start();
        EXPECT_FALSE(claim());
        now += c.hours * kHour - 1;
        EXPECT_FALSE(claim());
        now += 1;
        EXPECT_TRUE(claim());
        EXPECT_FALSE(claim());
    }
}

TEST_F(ServerDays, AClockThatWasAheadHoldsNobodyUp) {
    const Value arena = Value::list({"default"});
    const Value sweep = json("['60001', '0']");
    play();
    become("{'level': 40, 'user': {'energy': 30}, 'data': {'campaign': {'cleared': {'60001': true}}}}");
    const std::int64_t then = now;
    now += 40 * kDay;
    guild::CityWar(guild::Guilds(world(), kServer));
    ASSERT_EQ(ask("GS_GET", Value::list({"1", 3}))["r"], "0");
    ASSERT_EQ(ask("ACTIVATE_ONLINE")["r"], "0");
    ASSERT_EQ(ask("BA_RAIDS", json("['60001', '1', 0, 0, '0']"))["r"], "0");
    const Value rival = ask("P_ENTER", arena)["f"][0]["uid"];
    ASSERT_EQ(ask("P_FIGHT", Value::list({"default", rival}))["r"], "0");
    ask("U_USERINFO");
    const std::int64_t energy = player().amount("energy");

    now = then;
    EXPECT_EQ(ask("GS_GET", Value::list({"2", 3}))["r"], "0");
    EXPECT_GT(ask("P_ENTER", arena)["i"]["cd"].toInt(), 0) << "the rest goes on, and is not given away";
    now += kHour / 2;
    EXPECT_EQ(ask("P_ENTER", arena)["i"]["cd"], 0);
    EXPECT_FALSE(ask("BA_RAIDSINIT", sweep).has("lastInfo"));
    EXPECT_EQ(ask("ACTIVATE_ONLINE")["r"], "0");
    EXPECT_GE(player().amount("energy"), energy + 7);
    guild::CityWar(guild::Guilds(world(), kServer));
    for (const char* feature : {"guilds", "cities"})
        EXPECT_EQ(world().shared(kServer, feature)["day"], world().today()) << feature;
}

TEST_F(ServerDays, TheBossKeepsHisHoursWhereverThePlayerLives) {
    play();
    become("{'level': 70}");
    for (const auto& [zone, code] : {std::pair{kLondon, "0"}, {kShanghai, "9301"}}) {
        const Zone there(zone);
        now = kEvening;
        EXPECT_EQ(ask("ACT_BOSSFIGHT")["r"], code) << zone;
    }
}

TEST_F(ServerDays, TheMerchantKeepsToTheClockAlsoInTheNightsWhenItIsChanged) {
    const Zone london(kLondon);
    play();
    become("{'level': 30}");
    const auto offers = [&] { return ask("ACT_SHOP", json("[1, 100, '0']")); };
    for (const int day : {92, 309}) { // The last Sundays of March and October.
        now = startOfDay(dayOf(kEvening) + day) + kHour / 2;
        const Value first = offers();
        now += first["laveTime"].toInt() - 1;
        EXPECT_EQ(offers()["shop"][0]["NO"], first["shop"][0]["NO"]) << day;
        now += 1;
        EXPECT_NE(offers()["shop"][0]["NO"], first["shop"][0]["NO"]) << day;
    }
}

} // namespace server
