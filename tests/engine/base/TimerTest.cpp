/*
 * Moves the shared timers on by hand and checks when ticks and completions come, also after a late
 * frame, a changed interval or a stop by another call. One more test adds up frame steps in Time
 * and reads calendar fields from it.
 */
#include "engine/base/Timer.h"

#include <gtest/gtest.h>

#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace {

using namespace engine;

struct TimerTest : testing::Test {
    engine::Run run;
    std::string log;

    // Starts a timer that logs t for a tick and c for its completion. With ticks at 0 it goes on
    // without completing.
    Ref<Timer> timer(double milliseconds, int ticks = 0) {
        Ref<Timer> timer = make<Timer>(milliseconds, ticks);
        timer->on(event::kTimer, [this] { log += "t"; });
        timer->on(event::kTimerComplete, [this] { log += "c"; });
        timer->start();
        return timer;
    }
    void pass(double milliseconds) { Timers::instance().advance(milliseconds); }
};

TEST_F(TimerTest, TicksAndCompletes) {
    Ref<Timer> three = timer(100, 3);
    pass(60);
    // Starting afresh here would move the first tick from 100 to 160.
    three->start(); // Changes nothing.
    pass(40);
    EXPECT_EQ(log, "t");
    pass(100);
    pass(100);
    pass(100);
    EXPECT_EQ(log, "tttc");
    EXPECT_EQ(Timers::instance().runningCount(), 0u);
    three->reset();
    EXPECT_EQ(three->count(), 0);
}

TEST_F(TimerTest, FiresOnceWhenItIsLateAndKeepsItsBeat) {
    Ref<Timer> late = timer(100);
    // Ten intervals have passed, but one tick comes, and the next is counted from here: it is due
    // at 1150, so 1149 is still silent.
    pass(1050);
    EXPECT_EQ(log, "t");
    pass(99);
    EXPECT_EQ(log, "t");
    pass(11); // This beat comes late, but the next one is still on time.
    // The tick due at 1150 came at 1160. The next one stays at 1250 and does not move to 1260.
    pass(90);
    EXPECT_EQ(log, "ttt");
}

TEST_F(TimerTest, ANewIntervalRestartsTheWait) {
    Ref<Timer> changed = timer(100);
    pass(100);
    pass(90);
    // The wait begins again at 190, so the tick comes at 240, although 90 milliseconds had already
    // passed.
    changed->setInterval(50);
    pass(49);
    EXPECT_EQ(changed->count(), 1);
    pass(1);
    EXPECT_EQ(changed->count(), 2);
    changed->dispose();
    pass(1000);
    EXPECT_EQ(log, "tt");
}

TEST_F(TimerTest, LaterOnesAreSkippedWhenAnEarlierOneStopsThem) {
    Ref<Timer> second = timer(20);
    Timers::instance().after(10, [&] { second->stop(); });
    // Both are due within this one step, at 10 and at 20.
    pass(100);
    EXPECT_EQ(log, "");
}

TEST(Time, AddsUpItsSteps) {
    engine::Run run;
    Time& time = Time::instance();
    time.setWall(1'400'000'000);
    for (int i = 0; i < 60; ++i)
        time.advance(1 / 60.0);
    EXPECT_EQ(time.milliseconds(), 1000);
    EXPECT_NEAR(time.wallSeconds(), 1'400'000'001, 1e-5);
    EXPECT_EQ(time.localAt(1'400'000'000 + 86'400).weekday, (time.localAt(1'400'000'000).weekday + 1) % 7);
    EXPECT_EQ(time.localAt(1'400'000'000).year, 2014);
    EXPECT_EQ(time.localAt(1'400'000'000).month, 5);
}

} // namespace
