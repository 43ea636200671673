/*
 * Drives a ScrollContainer by finger and by call and checks its events, its resting place and who
 * gets the touch. A Scene fixture puts a list of ten items on the stage and counts starts and
 * completes, and a second fixture turns the same list into a pager. Touches run one frame each, so
 * the number of steps in a drag sets its speed: few steps make a flick that swings on after the
 * finger lifts. Tests then wait for the movement to end before they look at the result.
 */
#include "engine/controls/ScrollContainer.h"

#include <gmock/gmock.h>

#include "engine/controls/Button.h"
#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// Ten rows of 100 in a view of 300.
struct ScrollTest : Scene {
    static constexpr Point kMiddle{150, 200};

    Ref<ScrollContainer> list = make<ScrollContainer>(300, 300);
    int starts = 0;
    int completes = 0;

    // The content is 1000 high in a view of 300, so the list scrolls from 0 to 700. The counters
    // listen from the start, which is why tests that prepare a position reset them afterwards.
    ScrollTest() {
        list->setLayout(make<VerticalLayout>());
        for (int i = 0; i < 10; ++i)
            list->addItem(make<Quad>(300, 100));
        stage->addChild(list);
        list->on(event::kScrollStart, [this] { ++starts; });
        list->on(event::kScrollComplete, [this] { ++completes; });
    }
    double y() const { return list->scrollPosition().y; }
};

// Pages of 300, side by side.
struct PagerTest : ScrollTest {
    // The base constructor has already filled the list, so this only lays the same ten items out
    // in a row. Each is as wide as the view and makes one page.
    PagerTest() {
        list->setLayout(make<HorizontalLayout>());
        list->setPageSnap(Direction::Horizontal, true);
    }
};

// However a movement ends, it must be told as one start and one complete. Each case runs on the
// same list, so the loop below first repairs what the case before may have done to it.
TEST_F(ScrollTest, EveryStartGetsExactlyOneComplete) {
    struct Case {
        const char* name;
        std::function<void()> act;
    };
    const Point up{150, 50};
    const Case cases[] = {
        {"a drag",
         [&] {
             drag(kMiddle, up);
             this->up(up);
         }},
        {"a drag cut off by the stage",
         [&] {
             drag(kMiddle, up);
             stage->cancelTouch();
         }},
        {"a drag cut off by a stop",
         [&] {
             drag(kMiddle, up);
             // The stop completes the drag while the finger is still down. Lifting it afterwards
             // must not complete it a second time.
             list->stopScrolling();
             this->up(up);
         }},
        {"a drag cut off by a way of its own",
         [&] {
             drag(kMiddle, up);
             // The finger is still down when the list sets off by itself. Both movements together
             // count as one, and lifting the finger adds nothing.
             list->scrollTo({}, 0.5);
             this->up(up);
         }},
        {"a drag whose row is disposed",
         [&] {
             drag(kMiddle, up);
             list->itemAt(2)->dispose();
             this->up(up);
         }},
        {"a drag whose rows all leave",
         [&] {
             drag(kMiddle, up);
             list->removeItems();
             this->up(up);
         }},
        {"a drag of a list that is taken away",
         [&] {
             drag(kMiddle, up);
             list->removeFromParent();
             this->up(up);
         }},
        {"a drag of a list that is locked",
         [&] {
             drag(kMiddle, up);
             list->setTouchable(false);
             this->up(up);
         }},
        {"a swing that is caught",
         [&] {
             // Three steps for 150 make a fast drag, so the list is still moving when the finger
             // comes down again. Catching it must not be told as a new start.
             drag(kMiddle, up, 3);
             this->up(up);
             tap(kMiddle);
         }},
        {"a swing that is caught and dragged on",
         [&] {
             drag(kMiddle, up, 3);
             this->up(up);
             drag(up, kMiddle);
             this->up(kMiddle);
         }},
        {"a way",
         [&] {
             list->scrollTo({0, 400}, 0.5);
         }},
        {"a way without time",
         [&] {
             // Without time there is no movement to watch, but listeners still get the pair.
             list->scrollTo({0, 400}, 0);
         }},
        {"a way that is stopped",
         [&] {
             list->scrollTo({0, 400}, 0.5);
             wait(0.1);
             list->stopScrolling();
         }},
        {"a way that is changed",
         [&] {
             list->scrollTo({0, 400}, 0.5);
             wait(0.1);
             // The second way takes over from the first without a complete in between, so the pair
             // spans both.
             list->scrollTo({0, 20}, 0.5);
         }},
        {"a way that is overtaken",
         [&] {
             list->scrollTo({0, 400}, 0.5);
             wait(0.1);
             list->setScrollPosition({});
         }},
        {"a way of a list that is taken away",
         [&] {
             list->scrollTo({0, 400}, 0.5);
             list->removeFromParent();
         }},
        {"a way off the stage",
         [&] {
             // Here the list has left the stage before it is asked to scroll, so the pair has to
             // come although the stage no longer holds it.
             list->removeFromParent();
             list->scrollTo({0, 400}, 0.5);
         }},
    };
    for (const Case& c : cases) {
        // Undoes the locking, the removal from the stage and the loss of rows by earlier cases. At
        // 100 the list has room to move both ways.
        list->setTouchable(true);
        stage->addChild(list);
        while (list->itemCount() < 10)
            list->addItem(make<Quad>(300, 100));
        list->setScrollPosition({0, 100});
        // Cleared after the preparation, so that events raised by it don't count for the case.
        starts = completes = 0;
        c.act();
        // Long enough for a swing to run out and for the ways of half a second to end.
        wait(5);
        EXPECT_EQ(starts, 1) << c.name;
        EXPECT_EQ(completes, 1) << c.name;
        EXPECT_FALSE(list->isScrolling()) << c.name;
    }
}

TEST_F(ScrollTest, AStopInsideStartStillCompletes) {
    // This handler stops the movement while its start is still being told. The drag and the way
    // each need their own complete, which makes two of both.
    list->on(event::kScrollStart, [this] { list->stopScrolling(); });
    drag(kMiddle, {150, 50});
    up({150, 50});
    list->scrollTo({0, 400}, 0.5);
    wait(1);
    EXPECT_EQ(starts, 2);
    EXPECT_EQ(completes, 2);
    EXPECT_FALSE(list->isScrolling());
}

TEST_F(ScrollTest, IsDisposedInsideItsOwnEvents) {
    for (std::string_view type : {event::kScrollStart, event::kScroll, event::kScrollComplete}) {
        Ref<ScrollContainer> other = make<ScrollContainer>(300, 300);
        other->addItem(make<Quad>(300, 1000));
        other->setY(400);
        // The handler disposes the container and drops the test's reference in the middle of the
        // container's own event. It may be called again after that, hence the check for null.
        other->on(type, [&other] {
            if (other)
                other->dispose();
            other = nullptr;
        });
        stage->addChild(other);
        // The container lies below the fixture's list, from 400 to 700, and its content leaves 700
        // to scroll. A quick drag leads through all three kinds of event.
        drag({150, 600}, {150, 450}, 3);
        up({150, 450});
        wait(5);
        EXPECT_EQ(other, nullptr) << type;
    }
}

TEST_F(ScrollTest, ADragTakesThePressFromControlsInside) {
    Ref<Button> button = make<Button>();
    button->setSkin([](ButtonState) { return make<Quad>(300, 100); });
    int taps = 0;
    button->onClick([&] { ++taps; });
    // As the second item the button lies from 100 to 200, under the finger at 150.
    list->addItem(button, 1);
    list->relayout();

    struct Case {
        double way;
        int taps;
    };
    // A way of 15 still leaves the button its tap, and 16 turns the press into a drag. The finger
    // returns to where it began before it lifts, so the tap isn't lost merely by lifting outside
    // the button.
    for (const Case& c : {Case{15, 1}, Case{16, 0}}) {
        taps = 0;
        down({150, 150});
        move({150, 150 - c.way});
        up({150, 150});
        wait(1);
        // Brings the button back under the finger for the next case.
        list->setScrollPosition({});
        EXPECT_EQ(taps, c.taps) << c.way;
    }
}

// Further movement counts from the corrected position, not from where the finger alone would have
// taken the list: 50, then 30 back, gives 20.
TEST_F(ScrollTest, AHandlerMayCorrectThePositionDuringADrag) {
    list->on(event::kScroll, [this] {
        if (y() > 50)
            list->setScrollPosition({0, 50});
    });
    drag({150, 250}, {150, 100});
    EXPECT_EQ(y(), 50);
    EXPECT_TRUE(list->isScrolling());
    move({150, 130});
    EXPECT_EQ(y(), 20);
    up({150, 130});
}

// 150 in three frames is fast enough to reach the end, where the list must rest exactly on 10 *
// 100 - 300 = 700.
TEST_F(ScrollTest, AFlickSwingsOnToTheEndOfTheContentAndNoFurther) {
    drag({150, 280}, {150, 130}, 3);
    up({150, 130});
    EXPECT_TRUE(list->isScrolling());
    wait(5);
    EXPECT_EQ(y(), 700);
    EXPECT_EQ(list->maxScroll().y, 700);
}

TEST_F(ScrollTest, TheOthersCloseUpWhenAnItemLeaves) {
    EXPECT_EQ(list->maxScroll().y, 700);
    list->setScrollPosition({0, 700});
    // Nine rows leave 900 - 300 = 600 to scroll, so the position is pulled back from 700. The
    // former sixth row moves up to 400. No frame passes in between: the values must be right when
    // they are asked for.
    list->itemAt(4)->dispose();
    EXPECT_EQ(list->maxScroll().y, 600);
    EXPECT_EQ(y(), 600);
    EXPECT_EQ(list->itemAt(4)->y(), 400);
}

TEST_F(ScrollTest, ContentThatFitsLeavesTheFingerToItsControls) {
    // A view as high as the content leaves nothing to scroll, so the drag must not start a
    // movement.
    list->setHeight(1000);
    drag(kMiddle, {150, 50});
    EXPECT_EQ(starts, 0);
    up({150, 50});
}

TEST_F(PagerTest, RestsOnWholePages) {
    struct Case {
        const char* name;
        double way;
        int steps;
        double rest; // Seconds that the finger stands before it lifts.
        int page;
    };
    // Page 3 starts at 900 and half a page is 150, so 140 falls back and 160 goes on. The flicks
    // cover just 40, and there the speed decides. In the slow cases the finger rests first, so
    // that no speed is left when it lifts.
    for (const Case& c : {Case{"less than half", -140, 20, 0.3, 3}, Case{"more than half", -160, 20, 0.3, 4},
                          Case{"a flick", -40, 2, 0, 4}, Case{"a flick back", 40, 2, 0, 2}}) {
        list->setScrollPosition({900, 0});
        drag({150, 150}, {150 + c.way, 150}, c.steps);
        wait(c.rest);
        up({150 + c.way, 150});
        wait(1);
        EXPECT_EQ(list->page(), c.page) << c.name;
        EXPECT_EQ(list->scrollPosition().x, c.page * 300) << c.name;
    }
}

TEST_F(PagerTest, GoesToPagesAndIsSilentAboutTheOneInView) {
    EXPECT_EQ(list->pageCount(), 10);
    list->scrollToPage(0, 0.5);
    wait(1);
    EXPECT_EQ(starts, 0);
    // A page past the end means the last one, 9. The earlier call for the page in view was silent,
    // so this is the first complete.
    list->scrollToPage(99, 0.5);
    wait(1);
    EXPECT_EQ(list->page(), 9);
    EXPECT_EQ(completes, 1);
    list->scrollTo({100, 0}, 0.5);
    wait(0.1);
    // Stopped on its way between two pages, the list must still come to rest on a whole one.
    list->stopScrolling();
    EXPECT_EQ(list->scrollPosition().x, list->page() * 300);
}

TEST_F(PagerTest, OnlyOneOfTwoNestedContainersFollowsTheFinger) {
    Ref<ScrollContainer> column = make<ScrollContainer>(300, 300);
    column->addItem(make<Quad>(300, 900));
    list->addItem(column, 0);
    list->scrollToPage(0, 0);
    wait(0.1);

    // 100 up against 30 sideways: the column takes the finger and the pager stays at 0.
    drag(kMiddle, {120, 100});
    EXPECT_GT(column->scrollPosition().y, 0);
    EXPECT_EQ(list->scrollPosition().x, 0);
    up({120, 100});
    // Lets the column swing out, so that the position noted next is one at rest.
    wait(3);

    double before = column->scrollPosition().y;
    // Now 100 sideways against 30 up. The pager moves, and the column must ignore the 30
    // altogether.
    drag(kMiddle, {50, 170});
    EXPECT_GT(list->scrollPosition().x, 0);
    EXPECT_EQ(column->scrollPosition().y, before);
    up({50, 170});
}

} // namespace
