/*
 * Runs tweens on a clock that is moved by hand and checks the values they set at chosen moments.
 * The target is a Box that keeps its properties in a map, so a test can read them or change them
 * while a tween waits. The cases cover when a start value is read, how tweens take a shared
 * property from each other, repeats and rounding, and how tweens end, pause and restart. The last
 * test samples the easing curves without a clock.
 */
#include "engine/base/Tween.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

#include "engine/base/FrameClock.h"
#include "engine/base/Run.h"

namespace {

using namespace engine;

struct Box final : Living, TweenTarget {
    // Throws for a property that is not in the map, so whatever a tween reads needs a value there
    // first. Setting one adds it.
    double property(Property which) const override { return values.at(which); }
    void setProperty(Property which, double value) override { values[which] = value; }
    Living& tweenOwner() override { return *this; }
    const TweenTarget* tweenParent() const override { return parent; }

    std::map<Property, double> values{
        {Property::X, 0}, {Property::Y, 0}, {Property::Scale, 1}, {Property::ScaleX, 1}};
    // Not owned, so the test has to keep the parent alive.
    TweenTarget* parent = nullptr;
};

struct TweenTest : testing::Test {
    engine::Run run;
    Ref<FrameClock> clock = make<FrameClock>();
    Ref<Box> box = make<Box>();
    std::string log;

    // Gives a reference, so that a test can also move the box behind a tween's back.
    double& x() { return box->values[Property::X]; }
    auto say(std::string word) {
        return [this, word] { log += word + " "; };
    }
};

TEST_F(TweenTest, ReadsItsStartWhenTheDelayIsOver) {
    // The start is read at 0.5 and not when the tween is added. By then x is 20, so half way it is
    // 20 + (100 - 20) / 2 = 60.
    clock->tween(*box, {.seconds = 1, .delay = 0.5, .ease = ease::linear, .onStart = say("start")},
                 {{Property::X, 100}});
    clock->advance(0.25);
    x() = 20;
    clock->advance(0.25);
    EXPECT_EQ(log, "start ");
    EXPECT_DOUBLE_EQ(x(), 20);
    clock->advance(0.5);
    EXPECT_DOUBLE_EQ(x(), 60);
    clock->advance(0.5);
    EXPECT_EQ(x(), 100);
    EXPECT_EQ(clock->count(), 0u);
}

TEST_F(TweenTest, AStartingTweenTakesItsPropertiesOver) {
    TweenOptions options{.seconds = 1, .ease = ease::linear, .onComplete = say("first")};
    clock->tween(*box, options, {{Property::X, 100}});
    clock->tween(*box, options, {{Property::X, 100}, {Property::Y, 100}}); // Takes over X, and later keeps Y.
    clock->advance(0.5);
    options = {.seconds = 0.25, .ease = ease::linear, .onComplete = say("second")};
    // Takes X from the second tween, which goes on with Y alone and completes at its own time.
    clock->tween(*box, options, {{Property::X, 0}});
    clock->advance(0.25);
    EXPECT_EQ(x(), 0);
    clock->advance(0.25);
    EXPECT_EQ(x(), 0);
    EXPECT_EQ(box->values[Property::Y], 100);
    // Two tweens carry the word first, but it is heard once: the one that lost its only property
    // goes without completing.
    EXPECT_EQ(log, "second first ");
}

// Tweens that are due end before others start, in whatever order they were added, and in a long frame, too.
TEST_F(TweenTest, EndsWhatIsDueBeforeOthersStart) {
    clock->tween(*box, {.seconds = 0.2, .delay = 0.2, .onStart = say("start3"), .onComplete = say("end3")},
                 {{Property::X, 30}});
    clock->tween(*box, {.seconds = 0.1, .delay = 0.1, .onStart = say("start2"), .onComplete = say("end2")},
                 {{Property::X, 20}});
    clock->tween(*box, {.seconds = 0.1, .onComplete = say("end1")}, {{Property::X, 10}});
    clock->advance(0.05);
    // This frame goes from 0.05 to 0.3 and passes 0.1 and 0.2, where one tween ends and the next
    // starts. If the next started first, it would take X away and the end would not be heard.
    clock->advance(0.25);
    EXPECT_EQ(log, "end1 start2 end2 start3 ");
    clock->advance(0.1);
    EXPECT_EQ(x(), 30);
}

TEST_F(TweenTest, AWidthLeavesTheOtherScaleToItsTween) {
    clock->tween(*box, {.seconds = 1, .ease = ease::linear}, {{Property::Scale, 2}});
    clock->advance(0.5);
    // In the next frame Scale first gets to 1.75, then this tween starts and takes ScaleX. The
    // older one goes on with ScaleY alone up to 2, so Scale keeps its 1.75.
    clock->tween(*box, {.seconds = 1}, {{Property::ScaleX, 5}});
    clock->advance(0.25);
    clock->advance(0.25);
    EXPECT_EQ(box->values[Property::ScaleY], 2);
    EXPECT_EQ(box->values[Property::Scale], 1.75);
}

TEST_F(TweenTest, RunsThereAndBackWithWholePixels) {
    // Two runs are one way there and one way back, so onRepeat is called once, at the turn.
    clock->tween(*box,
                 {.seconds = 1,
                  .runs = 2,
                  .thereAndBack = true,
                  .wholePixels = true,
                  .ease = ease::linear,
                  .onRepeat = say("turn"),
                  .onComplete = say("end")},
                 {{Property::X, 10.5}});
    std::vector<double> way;
    for (int i = 0; i < 8; ++i) {
        clock->advance(0.25);
        way.push_back(x());
    }
    // The quarters are 2.625, 5.25 and 7.875, rounded to 3, 5 and 8. The goal itself is reached as
    // it was given, 10.5.
    EXPECT_EQ(way, (std::vector<double>{3, 5, 8, 10.5, 8, 5, 3, 0}));
    EXPECT_EQ(log, "turn end ");
}

TEST_F(TweenTest, PassesThroughAllValuesWithoutLeavingTheirRange) {
    double alpha = 0;
    double highest = 0, lowest = 1;
    // Starting from the current 0, the tween reaches one of the five values after each of its five
    // seconds. The two functions take the place of a property of the target.
    Goal shine{.through = {0.8, 0, 1, 1, 0},
               .name = "shine",
               .get = [&] { return alpha; },
               .set = [&](double value) { alpha = value; }};
    // With runs at 0 the tween has no last run, so the clock still holds it at the end.
    clock->tween(*box, {.seconds = 5, .runs = 0, .ease = ease::linear}, {shine});
    std::vector<double> passed;
    for (int i = 1; i <= 500; ++i) {
        clock->advance(0.01);
        // A smooth curve through these points could swing above 1 between the two ones or below 0
        // at the low point, so each step is checked.
        highest = std::max(highest, alpha);
        lowest = std::min(lowest, alpha);
        // A hundred steps make one second; the rounding takes out the error of their sum.
        if (i % 100 == 0)
            passed.push_back(std::round(alpha * 1e6) / 1e6);
    }
    EXPECT_EQ(passed, shine.through);
    EXPECT_LE(highest, 1);
    EXPECT_GE(lowest, 0);
    EXPECT_EQ(clock->count(), 1u);
}

TEST_F(TweenTest, EndsWithItsTargetOrWhenItIsStopped) {
    TweenOptions options{.seconds = 1, .onComplete = say("end")};
    Ref<Box> child = make<Box>();
    child->parent = box.get();
    clock->tween(*child, options, {{Property::X, 1}});
    // A tween without goals counts too, and belongs to its target like any other.
    clock->tween(*child, options, {});
    // Stops tweens of the box itself, of which there are none yet. Those of the child are found by
    // stopTweensBelow, through tweenParent.
    clock->stopTweens(*box);
    EXPECT_EQ(clock->count(), 2u);
    clock->stopTweensBelow(*box);
    EXPECT_EQ(clock->count(), 0u);
    // Disposes its own target during the update. Neither this tween nor the next one on the same
    // box may then complete, though the step goes past both ends.
    clock->tween(*box, {.seconds = 1, .onUpdate = [&](double) { box->dispose(); }, .onComplete = say("end")},
                 {{Property::X, 1}, {Property::Y, 1}});
    clock->tween(*box, options, {{Property::Y, 1}});
    clock->advance(2);
    EXPECT_EQ(clock->count(), 0u);
    EXPECT_EQ(log, "");
}

TEST_F(TweenTest, CanBeHeldAndRunAgain) {
    Ref<Tween> tween = make<Tween>(*box, TweenOptions{.seconds = 1, .ease = ease::linear},
                                   std::vector<Goal>{{Property::X, 10}});
    clock->advance(5); // The tween is made, but not yet added to the clock.
    clock->add(tween);
    clock->advance(0.5);
    tween->pause();
    // Time that passes during the pause does not count, so x stays half way.
    clock->advance(5);
    EXPECT_DOUBLE_EQ(x(), 5);
    tween->resume();
    tween->options().onComplete = say("end");
    clock->advance(0.5);
    EXPECT_EQ(log, "end ");
    tween->restart();
    // The tween left the clock when it ended, so restarting alone is not enough. Its start value
    // is back before any time passes.
    clock->add(tween);
    EXPECT_DOUBLE_EQ(x(), 0);
    clock->advance(0.5);
    EXPECT_DOUBLE_EQ(x(), 5);
}

TEST(Ease, BeginsAndEndsWhereItShould) {
    for (std::string_view name :
         {"linear", "easeIn", "easeOut", "easeInBack", "easeOutBack", "easeInElastic", "easeOutElastic",
          "easeOutBounce", "easeOutExpo", "easeInOutExpo", "easeInQuint"}) {
        Ease ease = ease::byName(name);
        // No other name may give easeOut, so a lookup that falls back to it would be noticed.
        EXPECT_TRUE(name == "easeOut" || ease != ease::easeOut) << name;
        EXPECT_NEAR(ease(0), 0, 1e-9) << name;
        EXPECT_NEAR(ease(1), 1, 1e-9) << name;
        // Finds gaps where the pieces of a curve meet; the limit leaves room for the steep parts.
        for (double t = 0; t < 1; t += 0.001)
            EXPECT_LT(std::abs(ease(t + 0.001) - ease(t)), 0.05) << name << " jumps at " << t;
    }
    // Values from inside the curves tell them apart, as their ends are all alike. For easeInQuint
    // it is 0.5 to the fifth power, 0.03125.
    EXPECT_NEAR(ease::easeOutBack(0.5), 1.0877, 1e-4);
    EXPECT_NEAR(ease::easeOutElastic(0.15), 1.3536, 1e-4);
    EXPECT_NEAR(ease::easeOutBounce(0.5), 0.765625, 1e-9);
    EXPECT_NEAR(ease::easeInQuint(0.5), 0.03125, 1e-9);
}

} // namespace
