/*
 * Tests a scrolling list with pages: turning by buttons and by flicks, the arrows for scrolling,
 * and telling a tap from a drag. A small list with plain rows opens up the protected parts of the
 * real one, and its fixture puts it on the stage and moves a finger over it frame by frame. Time
 * matters throughout, since a turn is refused while the rows of the one before still slide out.
 * The last test checks a layout for pages on its own.
 */
#include "client/components/VScrollList.h"

#include "client/components/HorizontalIgnoreWidthLayout.h"
#include "engine/display/Quad.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

using engine::Point;
using engine::TouchPhase;

// Five pages of three rows.
class List final : public VScrollList {
public:
    // The window is 200 high and the three rows of 100 take 300, so the list can be scrolled by
    // 100. The page count is set directly, and updatePageControl() has to follow for the buttons
    // to agree with it.
    List() : VScrollList(300, 200) {
        p_scrollContainer->setLayout(make<engine::VerticalLayout>());
        createPageControl(make<engine::Button>(), make<engine::Button>(), 0, 210, 200, 210);
        createVScrollControl(make<engine::Quad>(9, 9), make<engine::Quad>(9, 9), 0, 0, 0, 200);
        p_pageCount = 5;
        updatePageControl();
        for (int i = 0; i < 3; ++i)
            p_scrollContainer->addItem(getItem(i));
    }
    using VScrollList::onTurnLeft;
    using VScrollList::onTurnRight;
    using VScrollList::setPageIndex;
    int page() const { return p_pageIndex; }
    OptimizeScrollContainer& container() const { return *p_scrollContainer; }
    // Both controls have the backward button as their first child and the forward one as their
    // second. "<>" means that both are visible.
    static std::string shown(const engine::Container& control) {
        return std::string(control.childAt(0)->isVisible() ? "<" : "") +
               (control.childAt(1)->isVisible() ? ">" : "");
    }
    std::string pageButtons() const { return shown(*p_pageControl); }
    std::string arrows() const { return shown(*p_vScrollControl); }
    // Stays at 3 after several turns, which shows that pages fill the same rows anew instead of
    // making others.
    int madeItems = 0;

protected:
    Ref<engine::DisplayObject> createItem(int) override {
        ++madeItems;
        return make<engine::Quad>(300, 100);
    }
};

struct VScrollListTest : GameTest {
    // Lets a frame go by after each phase, so that the list handles one before the next comes.
    void finger(TouchPhase phase, Point at) {
        app.touch(phase, at);
        pass(kFrame);
    }
    Ref<List> list = app.gameStage().add<List>({});
};

TEST_F(VScrollListTest, TurnsToPagesThatAreThereOneAtATime) {
    EXPECT_EQ(list->pageButtons(), ">");
    // 0 is the page already shown, and -1 and 5 lie outside 0 to 4. None of them may start a flip,
    // so the first row stays at x 0.
    for (int page : {0, -1, 5})
        list->setPageIndex(page);
    EXPECT_EQ(list->page(), 0);
    EXPECT_EQ(list->container().itemAt(0)->x(), 0);

    // Scrolled halfway, so that the turn can be seen to bring the new page back to its top.
    list->container().setScrollPosition({0, 50});
    list->onTurnRight();
    list->onTurnRight(); // While the items still slide out.
    EXPECT_EQ(list->page(), 1);
    EXPECT_EQ(list->pageButtons(), "<>");
    pass(0.35);
    EXPECT_EQ(list->container().scrollPosition().y, 0);
    list->onTurnRight();
    EXPECT_EQ(list->page(), 2);
    pass(1);
    EXPECT_EQ(list->container().itemAt(2)->x(), 0);
    EXPECT_EQ(list->madeItems, 3);
    // setPageIndex() is taken even in the middle of a flip, unlike onTurnLeft() and onTurnRight().
    // After the jump, a turn is refused at 0.25 seconds and accepted at 0.35.
    list->setPageIndex(0);
    pass(0.1);
    list->setPageIndex(4); // A jump, in the middle of the flip before.
    EXPECT_EQ(list->pageButtons(), "<");
    pass(0.25);
    list->onTurnLeft();
    EXPECT_EQ(list->page(), 4) << "its own rows still slide out";
    pass(0.1);
    list->onTurnLeft();
    EXPECT_EQ(list->page(), 3);
    // There is nothing to expect after this: the second that follows only has to pass without the
    // flip reaching for the list that is gone.
    list->dispose(); // In the middle of it.
    pass(1);
}

// A flick is judged by its last step, which has to be longer than 0.3 inches on the screen. One
// pixel less turns nothing, one more to the left goes to page 1, and the same to the right goes
// back to page 0.
TEST_F(VScrollListTest, AFlickTurnsThePageAndASlowDragDoesNot) {
    int presses = 0;
    auto button = make<engine::Button>();
    // Gives the button a surface of 300 by 100 to be touched on.
    button->add<engine::Quad>({}, 300, 100);
    button->onClick([&] { ++presses; });
    list->container().addItem(button, 0);
    pass(kFrame);
    double flick = 0.3 * app.options().dotsPerInch;
    struct Case {
        double lastStep;
        int page;
    };
    for (const Case& c : {Case{-flick + 1, 0}, Case{-flick - 1, 1}, Case{flick + 1, 0}}) {
        finger(TouchPhase::Began, {150, 50});
        finger(TouchPhase::Moved, {160, 50});
        finger(TouchPhase::Moved, {160 + c.lastStep, 50});
        finger(TouchPhase::Ended, {160 + c.lastStep, 50});
        EXPECT_EQ(list->page(), c.page) << c.lastStep;
        pass(1);
    }
    // The one press comes from the slow drag, which ends on the button without turning the page.
    EXPECT_EQ(presses, 1) << "a flick presses nothing";
}

// At scale 2 the finger's way is only half as long in the list's own units. It still turns the
// page, so the length is measured on the screen.
TEST_F(VScrollListTest, AFlickIsNoLongerInALargeWindow) {
    list->setScale(2);
    pass(kFrame);
    const double end = 300 - 0.3 * app.options().dotsPerInch - 1;
    finger(TouchPhase::Began, {300, 50});
    finger(TouchPhase::Moved, {end, 50});
    finger(TouchPhase::Ended, {end, 50});
    EXPECT_EQ(list->page(), 1);
}

TEST_F(VScrollListTest, ArrowsTellWhereTheListGoesOn) {
    struct Case {
        double position;
        const char* arrows;
    };
    pass(kFrame);
    EXPECT_EQ(list->arrows(), ">") << "before anybody has scrolled";
    // The last position is 300 - 200 = 100, where only the way back is left.
    for (const Case& c : {Case{50, "<>"}, Case{100, "<"}, Case{0, ">"}}) {
        list->container().setScrollPosition({0, c.position});
        EXPECT_EQ(list->arrows(), c.arrows) << c.position;
    }
    EXPECT_FALSE(list->container().itemAt(2)->isVisible()) << "what is out of view costs nothing";
    // Two rows of 100 fill the window of 200 exactly, so there is nothing to scroll to.
    list->container().itemAt(2)->dispose();
    pass(kFrame);
    EXPECT_EQ(list->arrows(), "") << "all that is left can be seen";
}

TEST_F(VScrollListTest, TellsATapFromADrag) {
    int taps = 0;
    list->container().onChildTouch = [&](engine::DisplayObject& child, const engine::Touch&) {
        EXPECT_EQ(&child, list->container().itemAt(1));
        ++taps;
    };
    list->container().setIsCheckChildTouch(true);
    pass(kFrame); // The rows are placed before a frame is drawn.
    // Up to 15 still counts as a tap and 15.5 does not, which makes two taps of three. The finger
    // is back at its start when it is lifted, so the farthest way counts and not the last place.
    for (double way : {0.0, 15.0, 15.5}) {
        finger(TouchPhase::Began, {100, 150});
        finger(TouchPhase::Moved, {100 + way, 150});
        finger(TouchPhase::Ended, {100, 150});
    }
    EXPECT_EQ(taps, 2);
}

// A page takes the full 640 whatever its item measures. An item of 500 is centred with (640 - 500)
// / 2 = 70 on its left, so the three stand at 70, 710 and 1350.
TEST_F(VScrollListTest, PagesStandSideBySideHoweverWideTheirItemsAre) {
    HorizontalIgnoreWidthLayout layout(640, engine::HAlign::Center);
    std::vector<Ref<engine::DisplayObject>> items;
    for (int i = 0; i < 3; ++i)
        items.push_back(make<engine::Quad>(500, 100));
    EXPECT_EQ(layout.arrange(items, {640, 300}).width, 3 * 640);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(items[i]->x(), 70 + 640 * i);
}

} // namespace
} // namespace client
