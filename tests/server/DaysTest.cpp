/*
 * Moves the server's clock and the machine's time zone back and forth and checks that whatever
 * belongs to a day happens once for that day. Tests set now or put up a Zone, call start() to load
 * the saved state again where a restart matters, and then send requests as a player would. What
 * the player holds afterwards shows how many days the server has counted. A clock that was wrong
 * for a while must neither pay or charge twice nor hold anything up once it is right again.
 */
#include "server/Days.h"

#include <filesystem>
#include <optional>
#include <set>

#include "server/Daily.h"
#include "server/gifts/Season.h"
#include "server/guild/CityWar.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Zone.h"

namespace server {

namespace {

// These strings carry their own rules, so the tests need no zone database. The sign is turned
// round: CST-8 is eight hours ahead of UTC. M3.5.0/1 means the last Sunday of March at 01:00.
constexpr const char* kLondon = "GMT0BST,M3.5.0/1,M10.5.0";
constexpr const char* kShanghai = "CST-8";
constexpr const char* kSydney = "AEST-10AEDT,M10.1.0,M4.1.0/3";
constexpr std::int64_t kEvening = 1'798'315'200; // In London, 20:00 of a Saturday in December.

class ServerDays : public ServerTest {
protected:
    // As saved before days were those of the machine.
    void makeOld() {
        // Without these two entries the next start finds no record of the day that was last
        // counted. They must be gone from the disk too, hence the save.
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
        // 400 days in steps of half an hour meet both clock changes of each zone that has them.
        for (std::int64_t time = kEvening; time < kEvening + 400 * kDay; time += kHour / 2) {
            const int day = dayOf(time);
            // Compares what the wall clock shows and not the moments themselves: in the hour that
            // comes twice in autumn two moments share one reading, and momentOf() can give back
            // just one of them.
            ASSERT_EQ(clockOf(momentOf(day, secondOfDay(time))), clockOf(time)) << name << " " << time;
            // The start of a day isn't always midnight. Where the clock jumps from 00:00 to 01:00,
            // that day begins at 01:00.
            ASSERT_LE(startOfDay(day), time) << name;
            ASSERT_GT(startOfDay(day + 1), time) << name;
        }
    }
    const Zone london(kLondon);
    // 182 days are 26 whole weeks, so it is Saturday again, day 6, and summer time turns 20:00
    // into 21:00.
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
            // Asks for the gift after the last one paid, so a refusal leaves the number as it was
            // and the next try asks for the same gift.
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
            // Leaves a mark in the count and in the tasks. Until the next paid claim both must
            // still be there, and at that claim both must be gone.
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
        // emplace() ends the old Zone before it makes the new one, so whatever the old one does at
        // its end can't touch the new setting.
        zone.emplace(c.to);
        start();
        EXPECT_FALSE(claim());
        // One second short of the hours in the table the claim must still fail; with that second
        // it must succeed, once.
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
    // Everything used from here on is stamped 40 days ahead. When the clock is put back, a wait
    // reckoned plainly from such a stamp would last those 40 days.
    now += 40 * kDay;
    // Built and dropped at once: constructing it is what brings the guilds and the cities up to
    // the present day, as the last check shows.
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

// A card of the month, a costly title, and a guild that the crowd leads.
TEST_F(ServerDays, CostOnceHoweverTheClockGoes) {
    struct Case {
        const char* what;
        std::vector<double> steps; // Days between two starts.
        int days;
    };
    // days is the number of days that may be charged. Going back by 20, on by 1 twice and on by 20
    // ends two days after the start, so two are charged in all. For 13 days away the month falls
    // to 17 and the exploit to 9000 - 598 = 8402.
    for (const Case& c :
         {Case{"behind for a start", {-40, 40}, 0}, Case{"behind for two days", {-20, 1, 1, 20}, 2},
          Case{"ahead each evening, until it is put right", {0.4, -0.4, 1, 0.4, -0.4, 1}, 2},
          Case{"ahead each evening, until the morning", {0.8, 0.2, 0.8, 0.2}, 2}, Case{"away", {13}, 13}}) {
        SCOPED_TRACE(c.what);
        std::filesystem::remove_all(folder / "state");
        // From 18:00 a step of 0.4 days reaches 03:36 of the next day and one of 0.8 reaches
        // 13:12, so both cross midnight. The evening is fixed because now is carried over from the
        // case before.
        now = startOfDay(dayOf(now)) + 18 * kHour;
        start();
        play();
        become("{'level': 60, 'user': {'month': 30, 'titlelv': 23, 'exploit': 9000}}");
        guild::Guilds guilds(world(), kServer);
        guild::Guild guild = guilds.ranking().back();
        guilds.admit(guild, player().id());
        world().save();
        for (const double step : c.steps) {
            now += static_cast<std::int64_t>(step * double(kDay));
            start();
            ask("KEEP");
        }
        EXPECT_EQ(player().amount("month"), 30 - c.days);
        EXPECT_EQ(player().amount("exploit"), 9000 - 46 * c.days);
        EXPECT_EQ(player().figure("unionsId"), guild.id());
    }
}

TEST_F(ServerDays, DaysThatComeAgainBringNoWarAndNoDonationsAgain) {
    play();
    become("{'level': 60, 'user': {'goldpoint': 5000}}");
    ASSERT_EQ(ask("UNIONS_SETUP", Value::list({"海风"}))["r"], "0");
    ask("CITY_ENTER");
    Value city = world().shared(kServer, "cities")["cities"]["5"];
    city.set("owner", player().figure("unionsId"));
    world().save();
    const auto donations = [&] { return guild::Guilds(world(), kServer).find("101")->donations(); };
    const std::int64_t before = donations();
    // These moves lead to -1, 0, -20 and 0 days from the start, so none reaches a day that wasn't
    // there before.
    for (const int days : {-1, 1, -20, 20}) {
        now += days * kDay;
        start();
        EXPECT_EQ(ask("CITY_ENTER")["mycity"]["id"], "5") << days;
        EXPECT_EQ(donations(), before) << days;
    }

    now = startOfDay(dayOf(now) + 1) + 19 * kHour;
    std::set<std::string> wars;
    for (int evening = 0; evening < 14; ++evening, now += kDay) {
        // Looks at 19:00, at 03:00 of the next day and at 19:00 again. The leads add up to zero,
        // so each evening still moves on by exactly one day.
        for (const std::int64_t lead : {0, 8, -8}) {
            now += lead * kHour;
            ask("CITY_ENTER");
            wars.insert(world().shared(kServer, "cities")["cities"]["5"]["records"][0]["recid"].toText());
        }
    }
    EXPECT_EQ(wars.size(), 1u + 2u) << "the one before, and one a week";
}

TEST_F(ServerDays, AfterAClockThatWasAheadACardLastsItsMonth) {
    play();
    become("{'user': {'month': 30}}");
    const std::string accounts = folder / "state/accounts";
    std::filesystem::copy(accounts, folder / "copy");
    // The server lives through a time 100 days ahead and comes back. Only the accounts are then
    // replaced by the copy; the rest of the state keeps what it saw, and that must not stop the
    // card from counting down.
    for (const int days : {100, -100}) {
        now += days * kDay;
        start();
        ask("KEEP");
    }
    std::filesystem::remove_all(accounts); // He puts his copy back.
    std::filesystem::rename(folder / "copy", accounts);
    start();
    play();
    for (const char* card : {"the old one", "a new one"}) {
        EXPECT_EQ(player().amount("month"), 30) << card;
        for (int day = 1; day <= 30; ++day) {
            now += kDay;
            ask("KEEP");
            EXPECT_EQ(player().amount("month"), 30 - day) << card;
        }
        become("{'user': {'month': 30}}");
    }
}

TEST_F(ServerDays, TheBossKeepsHisHoursWhereverThePlayerLives) {
    play();
    become("{'level': 70}");
    // Both zones are asked at the same moment. It is 20:00 on Saturday in London, when the boss
    // can be fought, but 04:00 on Sunday in Shanghai.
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
        // At 00:30 the clock change is still to come that night. A wait reckoned from wall clock
        // times across it would be wrong by 3600 seconds, which the checks one second before and
        // at the end of laveTime would show.
        now = startOfDay(dayOf(kEvening) + day) + kHour / 2;
        const Value first = offers();
        now += first["laveTime"].toInt() - 1;
        EXPECT_EQ(offers()["shop"][0]["NO"], first["shop"][0]["NO"]) << day;
        now += 1;
        EXPECT_NE(offers()["shop"][0]["NO"], first["shop"][0]["NO"]) << day;
    }
}

} // namespace server
