/*
 * Checks countdowns and time-of-day timers on a clock that the test moves by hand. The fixture
 * starts countdowns under a key and collects the keys of those that end, while game.pass lets any
 * stretch of time go by at once, as after an absence. The later tests set the local hour first,
 * then start a timer for a time of day and look at the notices it raises in NotificationManager.
 */
#include "client/managers/TimerManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/managers/NotificationManager.h"
#include "client/managers/TimerHelper.h"
#include "client/managers/UserInfoManager.h"
#include "engine/base/Time.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

using testing::DoubleNear;
using testing::ElementsAre;

class CountDowns : public testing::Test {
protected:
    static TimerManager& timers() { return TimerManager::instance(); }
    // Starting a second countdown under a key replaces the first. The key is copied into the
    // callback, since the view may not last until the countdown ends.
    Ref<CountDownBase> start(std::string_view key, double seconds) {
        Ref<CountDownBase> countDown = make<CountDownBase>(seconds);
        countDown->onComplete = [this, key = std::string(key)] { ended.push_back(key); };
        timers().addCountDown(key, countDown);
        return countDown;
    }
    // The device's clock, in the run's own time zone.
    static void setTimeOfDay(double hours) {
        engine::Time& time = engine::Time::instance();
        // The clock goes to a fixed moment first so that local() tells which time of day that is
        // here. Taking this off leads to local midnight, and the hours are added to it. In UTC the
        // moment is 16:53:20, or 60800 seconds into the day, so 12 hours gives 1399939200 + 43200.
        time.setWall(1'400'000'000);
        engine::LocalTime now = time.local();
        time.setWall(1'400'000'000 - now.hour * 3600 - now.minute * 60 - now.second + hours * 3600);
    }

    ScriptedGame game;
    std::vector<std::string> ended;
};

TEST_F(CountDowns, GoOnThroughAnAbsenceAndEndTogether) {
    Ref<CountDownBase> hour = start("hour", 3600);
    start("minute", 60);
    start("second", 1);
    game.pass(0.5);
    EXPECT_THAT(ended, ElementsAre());
    game.pass(600); // The player was away.
    // Both ran out within the same step and end in the order they were added, not by which was due
    // first. The hour has 3600 - 600.5 seconds left.
    EXPECT_THAT(ended, ElementsAre("minute", "second"));
    EXPECT_NEAR(hour->timeCounter(), 2999.5, 0.01);
    EXPECT_FALSE(timers().getCountDown("minute"));
    timers().removeCountDown("hour");
    EXPECT_FALSE(timers().isTicking());
}

TEST_F(CountDowns, LoseNothingWhenAnotherIsAdded) {
    Ref<CountDownBase> first = start("first", 100);
    // These 30 seconds belong to the first countdown only: it must end at 100 - 30 - 1 = 69, while
    // the second, added later, loses just the one second of the frame.
    engine::Time::instance().advance(30); // The time passes without a frame.
    Ref<CountDownBase> second = start("second", 100);
    game.pass(1);
    EXPECT_NEAR(first->timeCounter(), 69, 0.01);
    EXPECT_NEAR(second->timeCounter(), 99, 0.01);
}

TEST_F(CountDowns, NeverEndOnceTheyAreReplacedOrRemoved) {
    start("a", 1);
    start("a", 5);
    Ref<CountDownBase> killer = start("killer", 1);
    // Killer and victim run out in the same step, and killer is served first. Removing victim at
    // that point must keep its callback from running, even though its time is up too.
    killer->onComplete = [] { timers().removeCountDown("victim"); };
    start("victim", 1);
    game.pass(2);
    EXPECT_THAT(ended, ElementsAre());
    game.pass(3);
    EXPECT_THAT(ended, ElementsAre("a"));
}

TEST_F(CountDowns, TellTheirScreenUntilItIsHidden) {
    double heard = 0;
    Ref<CountDownBase> countDown = start("a", 10);
    countDown->onAdvaneTime = [&](double seconds) { heard += seconds; };
    game.pass(2);
    // Takes the listener away but not the countdown, which goes on from 8 to 6 unheard.
    countDown->clear();
    game.pass(2);
    EXPECT_NEAR(heard, 2, 0.01);
    EXPECT_NEAR(countDown->timeCounter(), 6, 0.01);
    countDown->reset();
    EXPECT_EQ(countDown->timeCounter(), 10);
}

TEST_F(CountDowns, ReachTheirTimeOfDayAndKeepItAfterAnAbsence) {
    struct Case {
        double now;
        double wait;
    };
    // An hour before the target waits 3600 seconds, the target itself waits 0 rather than a full
    // day, and an hour after it waits 23 hours for tomorrow's.
    for (const Case& c : {Case{19, 3600}, Case{20, 0}, Case{21, 23 * 3600}}) {
        setTimeOfDay(c.now);
        TimerHelper::addCountDownByTargetTime("evening", 20 * 3600, {});
        EXPECT_EQ(timers().getCountDown("evening")->timeCounter(), c.wait) << c.now;
    }
    int calls = 0;
    setTimeOfDay(19);
    TimerHelper::addCountDownByTargetTime("evening", 20 * 3600, [&](double) { ++calls; });
    // The jump passes 20 o'clock once and ends three hours beyond it, so the next wait is 21 hours
    // and not a fresh 24.
    game.pass(4 * 3600); // Back at 23 o'clock.
    EXPECT_EQ(calls, 1);
    EXPECT_NEAR(timers().getCountDown("evening")->timeCounter(), 21 * 3600, 1);
}

TEST_F(CountDowns, ShowTheCityWarAtOnceOrWhenItBegins) {
    NotificationManager& notices = NotificationManager::instance();
    setTimeOfDay(12);
    // Noon lies inside the window from 10 to 14, so the notice is set within the call and no timer
    // is needed.
    timers().handleCitySignTime(10 * 3600, 14 * 3600);
    EXPECT_EQ(notices.getNoticeObject("UNIONS_CITY"), 1);
    EXPECT_FALSE(timers().isTicking());

    notices.setNoticeObject("UNIONS_CITY", {});
    timers().handleCityFightTime(12 * 3600, 14 * 3600); // The war begins this second, so it is not shown yet.
    EXPECT_TRUE(notices.getNoticeObject("UNIONS_CITY").isNull());
    game.pass(1);
    EXPECT_EQ(notices.getNoticeObject("UNIONS_CITY"), 1);
}

TEST_F(CountDowns, ShowTheCityWarOnlyToMembersOfAGuild) {
    NotificationManager& notices = NotificationManager::instance();
    UserInfoManager::instance().init();
    for (const std::string guild : {"", "7"}) {
        SCOPED_TRACE(guild);
        const Value login = Value::list({Value::object({{"unionsId", guild}})});
        notices.setNoticeObject("UNIONS_CITY", 1); // As set when the tables are read, before the login.
        game.push("U_SetUser", login);
        EXPECT_EQ(notices.getNoticeObject("UNIONS_CITY").isTrue(), !guild.empty());

        // Cleared so that the timer alone has to raise the notice. The 3601 seconds end one second
        // after the start at 13 o'clock.
        notices.setNoticeObject("UNIONS_CITY", {});
        setTimeOfDay(12);
        timers().handleCityFightTime(13 * 3600, 15 * 3600);
        game.pass(3601);
        EXPECT_EQ(notices.getNoticeObject("UNIONS_CITY").isTrue(), !guild.empty());
    }
}

TEST_F(CountDowns, AnnounceTheGuildFightEveryDayButNotWhenItWasLongAgo) {
    setTimeOfDay(12);
    timers().handleTradeStart(13 * 3600);
    struct Case {
        double hours; // That pass at once.
        std::size_t announced;
    };
    // The counts add up over the cases. The clock stands at 13, then 13 the next day, then 1 at
    // night, 12 hours after the third start, which is too late to announce; 12 hours more reach
    // the fourth start and make it 3.
    for (const Case& c : {Case{1, 1}, Case{24, 2}, Case{36, 2}, Case{12, 3}}) {
        game.pass(c.hours * 3600);
        EXPECT_EQ(NotificationManager::instance().getOverlayNoticeObject("NO_SUPER_BEETLE").size(),
                  c.announced);
    }
}

} // namespace

} // namespace client
