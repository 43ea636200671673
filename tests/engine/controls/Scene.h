#pragma once

#include <gtest/gtest.h>

#include "engine/base/Run.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"

// A stage with a finger. No drawing: controls only need touches and frames.
struct Scene : testing::Test {
    static constexpr double kFrame = 1.0 / 60;

    engine::Run run;
    engine::Ref<engine::Stage> stage =
        engine::make<engine::Stage>(engine::Size{640, 960}, engine::Stage::Ground::Solid);

    ~Scene() override { stage->dispose(); }

    void down(engine::Point at) { touch(engine::TouchPhase::Began, at); }
    void move(engine::Point to) { touch(engine::TouchPhase::Moved, to); }
    void up(engine::Point at) { touch(engine::TouchPhase::Ended, at); }
    void tap(engine::Point at) {
        down(at);
        up(at);
    }
    // From one place to another in even steps, one a frame; the finger stays down.
    void drag(engine::Point from, engine::Point to, int steps = 10) {
        down(from);
        for (int i = 1; i <= steps; ++i)
            move(from + (to - from) * (double(i) / steps));
    }
    void wait(double seconds) {
        for (int i = 0; i < seconds / kFrame; ++i)
            stage->frame(kFrame);
    }

private:
    void touch(engine::TouchPhase phase, engine::Point at) {
        stage->touch(phase, at);
        stage->frame(kFrame);
    }
};
