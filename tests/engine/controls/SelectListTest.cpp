/*
 * Checks that a SelectList reuses its rows, selects by tap and can lie in pages. The row factory
 * counts the rows it makes and names each after its data, so a test can tell which entry a row
 * shows. Selections are noted through the change event, in order. Tests scroll first and then tap,
 * which ties a place in the view to an index in the data.
 */
#include "engine/controls/SelectList.h"

#include <gmock/gmock.h>

#include "engine/controls/Button.h"
#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// A thousand rows of 40, ten and a half of which fit.
struct SelectListTest : Scene {
    int made = 0;
    std::vector<int> told;
    Ref<SelectList> list =
        make<SelectList>(200, 420, 40, [this](Ref<DisplayObject> row, const Value& data, bool) {
            if (!row) {
                ++made;
                row = make<Quad>(200, 40);
            }
            row->setName(data.toText());
            return row;
        });

    SelectListTest() {
        stage->addChild(list);
        list->setData(rows(1000));
        list->on(event::kChange, [this] { told.push_back(list->selectedIndex()); });
    }
    static std::vector<Value> rows(int count) {
        std::vector<Value> data;
        for (int i = 0; i < count; ++i)
            data.push_back(i);
        return data;
    }
};

TEST_F(SelectListTest, MakesNoMoreRowsThanItShows) {
    // Steps of 333 are no multiple of 40, so the rows are cut at ever different places.
    for (double y = 0; y <= list->maxScroll().y; y += 333)
        list->setScrollPosition({0, y});
    list->setScrollPosition(list->maxScroll());
    // 420 holds ten and a half rows, and with one cut at the top and one at the bottom at most
    // twelve are in view.
    EXPECT_LE(made, 12);
    EXPECT_LE(list->content().childCount(), 12);
    // At the end the list stands at 40000 - 420 = 39580, and 410 further down lies row 999.
    Touch touch{.target = stage->hit({100, 410})};
    ASSERT_TRUE(touch.target);
    EXPECT_EQ(touch.target->name(), "999");
}

TEST_F(SelectListTest, ATapSelectsTheRowItShows) {
    // 4000 / 40 = 100 is the top row. The second tap on it changes nothing and isn't told.
    list->setScrollPosition({0, 4000});
    tap({100, 20});
    tap({100, 20});
    tap({100, 60});
    EXPECT_THAT(told, ElementsAre(100, 101));
    // New data drops the selection, which is told as -1, and returns to the top.
    list->setData(rows(5));
    EXPECT_THAT(told, ElementsAre(100, 101, -1));
    EXPECT_EQ(list->scrollPosition().y, 0);
}

TEST_F(SelectListTest, PagesLieBesideEachOther) {
    list->setFlow(SelectList::Flow::InPages);
    list->setData(rows(25)); // Ten a page.
    EXPECT_EQ(list->pageCount(), 3);
    drag({150, 200}, {30, 200});
    up({30, 200});
    wait(1);
    // The second row of the second page is 10 + 1 = 11.
    tap({100, 60});
    EXPECT_THAT(told, ElementsAre(11));
    EXPECT_LE(made, 20) << "two pages are in view while one turns";
    list->setScrollPosition(list->maxScroll());
    tap({100, 180});
    tap({100, 220}); // Below the last row.
    EXPECT_EQ(list->selectedIndex(), 24);
}

TEST_F(SelectListTest, ADragAndAButtonInsideSelectNothing) {
    drag({100, 200}, {100, 100});
    up({100, 100});
    wait(5);
    Ref<Container> row = make<Container>();
    Ref<Button> button = row->add<Button>({0, 0});
    button->setSkin([](ButtonState) { return make<Quad>(200, 40); });
    // The button covers the whole row and takes the tap, so the list must not select the row as
    // well.
    Ref<SelectList> other =
        make<SelectList>(200, 100, 40, [&](Ref<DisplayObject>, const Value&, bool) { return row; });
    other->setY(500);
    stage->addChild(other);
    other->setData(rows(1));
    tap({100, 520});
    EXPECT_EQ(other->selectedIndex(), -1);
    EXPECT_TRUE(told.empty());
}

} // namespace
