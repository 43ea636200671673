/*
 * Checks that a new day is noticed once, at the right moment, and that open screens then fetch
 * their figures again. Time is moved with jump and pass, either by the server's world clock or by
 * the client's idea of it in Connecter, which a test can shift with SetServerTime. The first test
 * counts the commands sent by each screen; the others count the kOutdated events of
 * catchUp::news(). They cover midnight during a login, a battle, a failing server and corrections
 * of the clock.
 */
#include <gtest/gtest.h>

#include "client/MenuBtnEnum.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Connecter.h"
#include "client/subsys/fight/BattleRoad.h"
#include "server/Days.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/fight/Records.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

// The shops' prices, the tries in the arena and much else hold for a day.
TEST(NewDay, IsAskedForOnceByEveryScreenThatShowsItsFigures) {
    // Pairs a screen with the command by which it fetches the figures that hold for a day.
    struct Case {
        std::string_view screen;
        std::string_view asks;
    };
    const Case cases[] = {
        {MenuBtnEnum::SKY_ARENA, "P_ENTER"},
        {MenuBtnEnum::BOSS_FIGHT, "ACT_BOSS"},
        {MenuBtnEnum::SHOP, "SS_GINFO"},
        {MenuBtnEnum::WORLD_MAP, "BA_PRO"},
        {MenuBtnEnum::DARK_WORLD_MAP, "DARK_PRO"},
        {MenuBtnEnum::PRISON_ESCAPE, "ACT_FBINFO"},
        {MenuBtnEnum::FINGER_GUESS, "ACT_GUESSINFO"},
        {MenuBtnEnum::REFINE_MEETING, "ACT_RAVIKINFO"},
        {MenuBtnEnum::TASK, "TASK_ENTER"},
        {MenuBtnEnum::GIFT_BAG, "GS_ENTER"},
        {MenuBtnEnum::TRADE, "UNIONS_INIT"},
        {MenuBtnEnum::SUMMON, "S_ENTERSUMMON"},
        {MenuBtnEnum::TITLE, "TT_TITLEINIT"},
    };
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60}"));
    // Reckons with the server's own clock, not with the client's copy of it.
    const auto secondsOfDayLeft = [&] {
        return static_cast<double>(server::kDay - server::secondOfDay(player.server().world().now()));
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.screen);
        // Opening and the first second fall before midnight, so the screen's usual question is
        // already in the count. The next five seconds lead across: 4 - 1 leaves at most 3 to go.
        player.jump(secondsOfDayLeft() - 4);
        ASSERT_TRUE(player.open(c.screen));
        player.pass(1);
        const int before = player.timesSent(c.asks);
        player.pass(5);
        EXPECT_EQ(player.timesSent(c.asks), before + 1) << "a day has begun";
        player.jump(server::kDay);
        player.pass(2);
        EXPECT_EQ(player.timesSent(c.asks), before + 2) << "he has slept into the next";
    }

    // The title screen, last in the table, is still open, so its command is the one to count.
    // Midnight now falls into a minute of failures.
    player.jump(secondsOfDayLeft() - 4);
    player.httpError = 500;
    player.pass(60);
    player.httpError.reset();
    // How often it tried in vain does not matter; once the server answers, exactly one more
    // question may follow.
    const int failed = player.timesSent("TT_TITLEINIT");
    player.pass(120);
    EXPECT_EQ(player.timesSent("TT_TITLEINIT"), failed + 1) << "the server failed when it began";

    player.unpushed = {"CONN_ST"};
    player.jump(secondsOfDayLeft() - 4);
    // The world's clock stands 4 seconds before midnight, the client's an hour earlier still.
    // After 5 seconds only the former has passed midnight, and nothing may be asked; the jump of
    // an hour then takes the client's clock across too.
    Connecter::instance().SetServerTime(Connecter::instance().GetServerTime() - server::kHour);
    const int before = player.timesSent("TT_TITLEINIT");
    player.pass(5);
    EXPECT_EQ(player.timesSent("TT_TITLEINIT"), before) << "a new day only for this device";
    player.jump(server::kHour);
    player.pass(1);
    EXPECT_EQ(player.timesSent("TT_TITLEINIT"), before + 1);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(NewDay, BeginsAlsoForWhoHasMinimisedTheWindowDuringTheLogin) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.fill("tester"));
    ASSERT_TRUE(player.tap("登录"));
    // Waits just until the user is known, so that the window is minimised before the login has led
    // home.
    ASSERT_TRUE(player.waitFor([] { return UserInfoManager::s_user() != nullptr; }));
    player.app().setActive(false);
    int begun = 0;
    catchUp::news().on(catchUp::kOutdated, [&] { ++begun; });
    player.pass(5);
    player.jump(server::kDay);
    player.app().setActive(true);
    player.pass(5);
    EXPECT_EQ(begun, 1);
}

TEST(NewDay, BeginsAfterABattleThatWentOverMidnight) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    int begun = 0;
    catchUp::news().on(catchUp::kOutdated, [&] { ++begun; });
    fight::playBattle({.record = fight::sample::record(fight::sample::kOneBlow)});
    ASSERT_TRUE(player.sees("skip"));
    player.jump(server::kDay);
    player.pass(2);
    // Had the battle ended during the jump, the count of 0 below would prove nothing.
    ASSERT_TRUE(fight::isBattleUnderWay());
    EXPECT_EQ(begun, 0) << "a screen must not change under its battle";
    ASSERT_TRUE(player.waitFor([] { return !fight::isBattleUnderWay(); }));
    player.pass(5);
    EXPECT_EQ(begun, 1);
}

// The server tells whole seconds, in replies that take their time.
TEST(NewDay, BeginsWithTheServersHoweverItsClockIsCorrectedJustThen) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.start());
    player.unpushed = {"CONN_ST"};
    // Here the client's idea of the time counts, since that is what the corrections shift.
    const auto secondsLeft = [] {
        return server::kDay - server::secondOfDay(Connecter::instance().GetServerTime());
    };
    const auto correctBy = [](int seconds) {
        Connecter::instance().SetServerTime(Connecter::instance().GetServerTime() + seconds);
    };
    // Comes before arriveHome, so that the client arrives shortly before midnight.
    player.jump(secondsLeft() - 10);
    ASSERT_TRUE(player.arriveHome());
    int begun = 0;
    catchUp::news().on(catchUp::kOutdated, [&] { ++begun; });
    for (const double phase : {0.0, 0.2, 0.4, 0.6, 0.8}) { // Of the looks at the date.
        SCOPED_TRACE(phase);
        begun = 0;
        ASSERT_TRUE(player.waitFor([&] { return secondsLeft() == 1; }));
        player.pass(0.9);
        // From about 0.1 seconds before midnight to almost 5 after it: the correction itself
        // crosses the date.
        correctBy(5);
        player.pass(3);
        EXPECT_EQ(begun, 1);
        // From about 7 seconds past midnight back to 1, still in the new day, which must not begin
        // again.
        correctBy(-6);
        player.pass(3);
        EXPECT_EQ(begun, 1) << "what was bought meanwhile would be forgotten";
        // From about 4 seconds past midnight back to 16 before it. The 25 seconds that follow
        // cross midnight a second time, and this time it has to count.
        correctBy(-20);
        player.pass(25);
        EXPECT_EQ(begun, 2) << "yesterday's figures were shown again";
        // Stops short of the next midnight, by 5 seconds less the phase; the fraction shifts the
        // next round against the looks at the date.
        player.jump(secondsLeft() - 5 + phase);
    }
}

TEST(NewDay, IsNoneWhereTheDevicesDateIsBehindAndTheServerTellsItsTimeAfterTheLogin) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.start());
    int begun = 0;
    catchUp::news().on(catchUp::kOutdated, [&] { ++begun; });
    // Set before arriving, so that the client comes home without having been told the server's
    // time.
    player.unpushed = {"CONN_ST"};
    ASSERT_TRUE(player.arriveHome());
    player.pass(3);
    // The date leaps by a whole day, but only because the clock is set right, so the figures just
    // fetched are not outdated.
    Connecter::instance().SetServerTime(Connecter::instance().GetServerTime() + server::kDay);
    player.pass(3);
    EXPECT_EQ(begun, 0);
}

} // namespace

} // namespace client
