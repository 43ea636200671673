/*
 * Touches a button at points on the stage and counts its clicks. The tests check how far a finger
 * may stray, and what becomes of a touch when the button is disposed or locked in the middle of
 * it.
 */
#include "engine/controls/Button.h"

#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;

struct ButtonTest : Scene {
    Ref<Button> button = make<Button>();
    int taps = 0;

    ButtonTest() {
        // With this size and position the button covers x from 200 to 300 and y from 200 to 240.
        button->setSkin([](ButtonState) { return make<Quad>(100, 40); });
        button->setPosition({200, 200});
        stage->addChild(button);
        button->onClick([this] { ++taps; });
    }
};

TEST_F(ButtonTest, AFingerThatStraysTooFarCancelsForGood) {
    struct Case {
        Point farthest;
        int taps;
    };
    const Point inside{250, 220};
    // A finger 40 outside an edge still counts, as at x = 340, but one 60 outside does not, as at
    // x = 360.
    for (const Case& c : {Case{{340, 220}, 1}, Case{{360, 220}, 0}, Case{{250, 160}, 1}, Case{{250, 140}, 0},
                          Case{{140, 220}, 0}, Case{{250, 300}, 0}}) {
        // Coming back inside before lifting must not revive a touch that was cancelled.
        for (Point lifted : {inside, c.farthest}) {
            taps = 0;
            down(inside);
            move(c.farthest);
            move(lifted);
            up(lifted);
            EXPECT_EQ(taps, c.taps) << c.farthest.x << ", " << c.farthest.y;
        }
    }
}

TEST_F(ButtonTest, IsDisposedInsideItsOwnTriggered) {
    button->onClick([this] {
        button->dispose();
        button = nullptr;
    });
    tap({250, 220});
    // Meets no button any more, so the count stays at 1.
    tap({250, 220});
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(stage->childCount(), 0);
}

TEST_F(ButtonTest, LockedWhilePressedTriggersNothing) {
    down({250, 220});
    button->setTouchable(false);
    // Unlocking does not bring the running touch back; only a new one counts.
    button->setTouchable(true);
    up({250, 220});
    EXPECT_EQ(taps, 0);
    tap({250, 220});
    EXPECT_EQ(taps, 1);
}

TEST_F(ButtonTest, KeepsItsSizeWhileItIsPressed) {
    down({250, 220});
    EXPECT_EQ(button->width(), 100);
    EXPECT_EQ(button->bounds(), (Rectangle{0, 0, 100, 40}));
    up({250, 220});
}

} // namespace
