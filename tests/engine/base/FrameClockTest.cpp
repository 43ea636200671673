/*
 * Drives a clock by hand and checks when its delayed calls run and what cancelling, throwing,
 * stopping and a changed speed do to them. Time moves only through advance, and the calls leave
 * their words in a shared log.
 */
#include "engine/base/FrameClock.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/base/Run.h"

namespace {

using namespace engine;

struct FrameClockTest : testing::Test {
    engine::Run run;
    Ref<FrameClock> clock = make<FrameClock>();
    std::string log;

    auto say(std::string word) {
        return [this, word] { log += word + " "; };
    }
};

TEST_F(FrameClockTest, CallsLaterNeverAtOnce) {
    clock->delay(1, say("second"));
    clock->delay(0, [this] {
        log += "now ";
        // A call added during advance waits for the next one, even without a delay.
        clock->delay(0, say("next"));
    });
    Ref<DelayedCall> pulled = clock->delay(100, say("pulled"));
    clock->delay(0.5, say("never"))->cancel();
    EXPECT_EQ(log, "");
    clock->advance(0);
    EXPECT_EQ(log, "now ");
    clock->advance(0);
    pulled->callNextFrame();
    // After 59 steps the call due at one second is still waiting; the 60th must reach it in spite
    // of rounding.
    for (int i = 0; i < 59; ++i)
        clock->advance(1 / 60.0);
    EXPECT_EQ(log, "now next pulled ");
    clock->advance(1 / 60.0);
    EXPECT_EQ(log, "now next pulled second ");
    EXPECT_EQ(clock->count(), 0u);
}

TEST_F(FrameClockTest, GoesOnWhenACallThrowsOrRemovesOthers) {
    Ref<DelayedCall> later;
    clock->delay(0, [&] {
        clock->remove(*later);
        throw std::runtime_error("on purpose");
    });
    later = clock->delay(0, say("removed"));
    clock->delay(0, say("last"));
    clock->advance(1);
    EXPECT_EQ(log, "last ");
    clock->remove(*later);
    EXPECT_FALSE(clock->contains(*later));
}

TEST_F(FrameClockTest, FollowsItsSpeedAndRests) {
    clock->delay(1, say("done"));
    clock->stop();
    clock->advance(10);
    clock->start();
    clock->setSpeed(2);
    // At speed 2 the two steps count as 0.8 and 0.2 seconds, and the ten seconds at rest count
    // nothing.
    clock->advance(0.4);
    EXPECT_EQ(log, "");
    clock->advance(0.1);
    EXPECT_EQ(log, "done ");
}

} // namespace
