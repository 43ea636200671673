/*
 * Steps an App without a display through single frames and checks what happens in which order, for
 * touches, timers, clocks, scenes and the back key. Tests queue input with touch, call step with a
 * number of seconds and compare the list of what was heard. Time comes from the steps alone,
 * except in the last test, where the loop runs in real time. The overlay scene and the game scene
 * have clocks of their own, and several tests depend on the difference between them.
 */
#include "engine/app/App.h"

#include <gmock/gmock.h>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Timer.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Quad.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using enum TouchPhase;

struct AppTest : testing::Test {
    engine::Run run;
    // Made through the run above it, which therefore has to be declared first.
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::None, .window = {640, 960}, .isTest = true});
    std::vector<std::string> heard;

    // Gives a handler that writes down this word when it is called, not when it is made.
    auto note(std::string what) {
        return [this, what = std::move(what)] { heard.push_back(what); };
    }
};

TEST_F(AppTest, DoesTheWorkOfAFrameInItsOrder) {
    app.beforeDrawing(note("layout"));
    app.gameStage().add<Quad>({}, 640, 960)->on(event::kFrame, [this] {
        heard.push_back("frame");
        // Asked for during the frame, this must still run before the same frame is drawn, behind
        // what was already waiting.
        app.beforeDrawing(note("layout of the frame"));
    });
    app.gameClock().delay(0, note("game clock"));
    app.overlayClock().delay(0, note("overlay clock"));
    Timers::instance().after(10, note("timer"));
    WorkQueue::instance().run([] { return std::string("work"); },
                              [this](std::string made) { heard.push_back(made); });
    app.gameStage().on(event::kTouch, note("touch"));
    app.touch(Began, {5, 5});
    // A touch is only queued, so nothing is heard before the step.
    EXPECT_THAT(heard, ElementsAre());
    app.step(0.02);
    EXPECT_THAT(heard, ElementsAre("touch", "work", "timer", "overlay clock", "game clock", "frame", "layout",
                                   "layout of the frame"));
    // 0.02 seconds are 20 milliseconds, enough for the timer of 10 to be due.
    EXPECT_EQ(Time::instance().milliseconds(), 20);
}

TEST_F(AppTest, HearsOneMoveAFrameWithTheWholeStep) {
    app.gameStage().add<Quad>({}, 640, 960)->on(event::kTouch, [this](Event& event) {
        const Touch& touch = *event.data<Touch>();
        const double step = touch.position.x - touch.previous.x;
        // Writes the phase as a letter and the way since the last report as a number, so "m40" is
        // a move by 40.
        heard.push_back(std::string(1, "bme"[static_cast<int>(touch.phase)]) +
                        std::to_string(static_cast<int>(step)));
    });
    app.touch(Began, {100, 100});
    app.step(0.016);
    app.touch(Moved, {110, 100});
    // The two moves become one, from 100 to 140, and the place between them is never reported.
    app.touch(Moved, {140, 100});
    app.step(0.016);
    app.touch(Moved, {140, 100}); // Without a new place, the finger's last step must stay.
    app.step(0.016);
    app.touch(Moved, {150, 100});
    // The finger lifts at 190, so the move to 150 is extended to there and heard as one step of 50
    // before the end. What follows the end without a new beginning is ignored.
    app.touch(Ended, {190, 100});
    app.touch(Moved, {300, 100});
    app.touch(Ended, {300, 100});
    app.step(0.016);
    EXPECT_THAT(heard, ElementsAre("b0", "m40", "m50", "e0"));
}

TEST_F(AppTest, AClickCountsIfAnotherWindowTakesTheFocusAfterIt) {
    app.gameStage().add<Quad>({}, 640, 960)->on(event::kTouch, [this](Event& event) {
        heard.push_back(event.data<Touch>()->isCancelled ? "cancelled" : "touch");
    });
    app.touch(Began, {5, 5});
    app.touch(Ended, {5, 5});
    // The click is complete though not yet delivered, so both of its touches must still arrive.
    // The later call finds a finger down and cancels at once, without a step.
    app.cancelTouch();
    app.step(0.1);
    app.touch(Began, {5, 5});
    app.step(0.1);
    app.cancelTouch();
    EXPECT_THAT(heard, ElementsAre("touch", "touch", "touch", "cancelled"));
}

TEST_F(AppTest, TheGameSceneHearsWhatTheOverlayLetsThrough) {
    Ref<Quad> field = app.overlayStage().add<Quad>({}, 100, 100);
    field->on(event::kTouch, note("field"));
    app.gameStage().on(event::kTouch, note("game"));
    // The scene where a finger goes down keeps it until it lifts. The first goes down on the field
    // and the second beside it, and each is heard there as beginning, move and end, although both
    // cross the field's edge.
    app.touch(Began, {50, 50});
    app.touch(Ended, {500, 500});
    app.touch(Began, {500, 500});
    app.touch(Ended, {50, 50});
    app.step(0.016);
    EXPECT_THAT(heard, ElementsAre("field", "field", "field", "game", "game", "game"));
}

TEST_F(AppTest, RestsWhileNobodyLooksAndOnlyWhatComesOnceGoesOn) {
    app.on(event::kDeactivate, [this] {
        heard.push_back("deactivate");
        app.setFrameRate(0);
    });
    app.on(event::kActivate, [this] {
        heard.push_back("activate");
        app.setFrameRate(60);
    });
    Ref<Quad> quad = app.gameStage().add<Quad>({}, 100, 100);
    quad->on(event::kFrame, note("frame"));
    quad->on(event::kTouch, note("touch"));
    app.gameClock().delay(1, note("delayed call"));
    Timers::instance().after(1000, note("timer"));
    // Due every 40 seconds, so twice during the 100 seconds of rest, yet it is heard once, after
    // the return.
    Ref<Timer> ticks = make<Timer>(40'000);
    ticks->on(event::kTimer, note("tick"));
    ticks->start();
    app.touch(Began, {50, 50});
    app.step(0.5);
    // Cancels the finger that is still down, which is the second "touch", before the deactivation
    // is heard. The repeated call has no effect.
    app.setActive(false);
    app.setActive(false);
    app.step(50);
    app.step(50);
    app.setActive(true);
    app.step(0.4);
    // The game clock has counted 0.5 + 0.4 + 0.2 seconds and not the rest between them, so the
    // call delayed by one second comes only now.
    app.step(0.2);
    EXPECT_THAT(heard, ElementsAre("touch", "frame", "touch", "deactivate", "timer", "activate", "tick",
                                   "frame", "delayed call", "frame"));
}

TEST_F(AppTest, ASceneStandsStillWithItsClock) {
    app.gameStage().on(event::kFrame,
                       [this](Event& event) { heard.push_back(std::to_string(*event.data<double>())); });
    app.overlayStage().on(event::kFrame, note("overlay"));
    // At double speed a step of 0.25 reaches the scene as 0.5. When the clock is stopped, its
    // scene gets no frame at all, while the overlay goes on.
    app.gameClock().setSpeed(2);
    app.step(0.25);
    app.gameClock().stop();
    app.step(0.25);
    EXPECT_THAT(heard, ElementsAre("overlay", "0.500000", "overlay"));
}

TEST_F(AppTest, TheBackKeyLeavesUnlessSomebodyObjects) {
    app.on(event::kExiting, note("exiting"));
    const ListenerId objection = app.on(event::kKeyDown, [](Event& event) {
        if (*event.data<int>() == App::kBackKey)
            event.preventDefault();
    });
    app.keyDown(App::kBackKey);
    EXPECT_FALSE(app.isExiting());
    // With the objection gone, any other key must still leave the app running, and only the back
    // key ends it.
    app.off(objection);
    app.keyDown('a');
    EXPECT_FALSE(app.isExiting());
    app.keyDown(App::kBackKey);
    EXPECT_TRUE(app.isExiting());
    // Leaving a second time must not raise the event again.
    app.exit();
    EXPECT_THAT(heard, ElementsAre("exiting"));
}

TEST_F(AppTest, LoopsInRealTimeUntilItIsLeft) {
    int frames = 0;
    app.gameStage().on(event::kFrame, [&] { ++frames; });
    // The number given to exit is what loop returns.
    Timers::instance().after(200, [this] { app.exit(3); });
    EXPECT_EQ(app.loop(), 3);
    EXPECT_GE(frames, 2);
    EXPECT_LE(frames, 14); // 60 a second at most.
    EXPECT_GE(Time::instance().milliseconds(), 200);
    EXPECT_GT(Time::instance().wallSeconds(), 1.6e9);
}

} // namespace
