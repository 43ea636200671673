/*
 * Checks two progress bars: one that fills anew between a list of limits and one for health that
 * changes to a warning bar. The first is driven by UpdateValueTo, which moves the value over time,
 * calls onProgressFull at limits and its own callback at the end. The tests read the result from
 * the width of the slider or the value of the bars.
 */
#include "client/components/DownloadProcess.h"
#include "client/components/S3ImageProgressBar.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

struct ProgressTest : GameTest {
    ProgressTest() { slider->setHeight(5); }
    // Must be declared before the bar, whose initializer uses it. A full bar is 100 wide.
    Ref<engine::ThreeSlice> slider = make<engine::ThreeSlice>(nullptr, 5, 5);
    Ref<S3ImageProgressBar> bar = make<S3ImageProgressBar>(slider, 100);
};

TEST_F(ProgressTest, FillsOnceForEveryLimitThatItCrosses) {
    struct Case {
        double from;
        double to;
        int fulls;
        // The share of the stretch between the two limits around the value: 300 lies between 250
        // and 500, so 50 / 250 gives 20. A value right on a limit or above the last one shows a
        // full bar. Moving down reports no full bar.
        double fill;
    };
    for (const Case& c :
         {Case{50, 300, 2, 20}, Case{50, 100, 0, 100}, Case{0, 250, 2, 100}, Case{50, 900, 3, 100},
          Case{100, 175, 0, 50}, Case{300, 50, 0, 50}, Case{80, 20, 0, 20}}) {
        int fulls = 0;
        int ends = 0;
        // Given out of order on purpose: the bar has to sort the limits itself.
        bar->setVaueLimits({500, 0, 250, 100});
        bar->setValue(c.from);
        bar->onProgressFull = [&] {
            ++fulls;
            EXPECT_EQ(slider->width(), 100);
            // False lets the bar run on to the next stretch; true would stop it at this limit.
            return false;
        };
        bar->UpdateValueTo(c.to, [&] { ++ends; });
        EXPECT_TRUE(passUntil([&] { return ends > 0; }, 2)) << c.from << " to " << c.to;
        EXPECT_EQ(fulls, c.fulls) << c.from << " to " << c.to;
        EXPECT_EQ(bar->value(), c.to);
        EXPECT_EQ(slider->width(), c.fill) << c.from << " to " << c.to;
    }
}

TEST_F(ProgressTest, StopsAtALimitUntilItIsSentOn) {
    bar->setVaueLimits({0, 100, 250});
    bar->onProgressFull = [] { return true; };
    int ends = 0;
    bar->UpdateValueTo(200, [&] { ++ends; });
    pass(1);
    EXPECT_EQ(bar->value(), 100);
    EXPECT_EQ(slider->width(), 100);
    // Goes on from 100 towards the new target: (160 - 100) / (250 - 100) gives 40. The callback of
    // the stopped run is never called, so one end is counted.
    bar->UpdateValueTo(160, [&] { ++ends; });
    pass(1);
    EXPECT_EQ(slider->width(), 40);
    EXPECT_EQ(ends, 1);
}

TEST_F(ProgressTest, HealthTurnsRedWhenItIsLow) {
    openGame();
    auto health = app.gameStage().add<QelProgress>({});
    // Child 1 is the normal bar and child 2 the warning bar, which may not exist yet, so the child
    // count is checked before asking for it.
    auto bar = [&](int index) { return static_cast<ProgressBar*>(health->childAt(index)); };
    struct Case {
        double value;
        double fill;
        bool isWarning;
        // Between empty and full the normal bar shows 5 less than the percentage, so 0.5 gives 45.
        // From 0.25 down the warning bar takes over and stays at 20 even for 0.2; at 0 neither bar
        // is visible.
        double warning;
    };
    for (const Case& c : {Case{1, 100, false, 0}, Case{0.5, 45, false, 0}, Case{0.25, 20, true, 20},
                          Case{0.2, 15, true, 20}, Case{0.3, 25, false, 20}, Case{0, 0, false, 0}}) {
        health->setValue(c.value);
        pass(0.6);
        EXPECT_DOUBLE_EQ(bar(1)->value(), c.fill) << c.value;
        EXPECT_EQ(bar(1)->isVisible(), c.value > 0.25) << c.value;
        bool isWarning = health->childCount() > 2 && bar(2)->isVisible();
        EXPECT_EQ(isWarning, c.isWarning) << c.value;
        if (isWarning) {
            EXPECT_DOUBLE_EQ(bar(2)->value(), c.warning) << c.value;
        }
    }
}

} // namespace
} // namespace client
