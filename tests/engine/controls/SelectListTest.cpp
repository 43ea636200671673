#include "engine/controls/SelectList.h"

#include <gmock/gmock.h>

#include "engine/controls/Button.h"
#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// Two hundred rows of 40, ten and a half of which fit.
struct SelectListTest : Scene {
    std::vector<int> told;
    Ref<SelectList> list = make<SelectList>(200, 420, [](const Value&) { return make<Quad>(200, 40); });

    SelectListTest() {
        stage->addChild(list);
        list->setData(rows(200));
        list->on(event::kChange, [this] { told.push_back(list->selectedIndex()); });
    }
    static std::vector<Value> rows(int count) { return std::vector<Value>(count); }
};

TEST_F(SelectListTest, ATapSelectsTheRowUnderTheFinger) {
    list->setScrollPosition({0, 4000});
    tap({100, 20});
    tap({100, 20});
    tap({100, 60});
    EXPECT_THAT(told, ElementsAre(100, 101));
    list->setData(rows(5));
    EXPECT_THAT(told, ElementsAre(100, 101, -1));
    EXPECT_EQ(list->scrollPosition().y, 0);
}

TEST_F(SelectListTest, ADragAndAButtonInsideSelectNothing) {
    drag({100, 200}, {100, 100});
    up({100, 100});
    wait(5);
    Ref<Container> row = make<Container>();
    Ref<Button> button = row->add<Button>({0, 0});
    button->setSkin([](ButtonState) { return make<Quad>(200, 40); });
    Ref<SelectList> other = make<SelectList>(200, 100, [&](const Value&) { return row; });
    other->setY(500);
    stage->addChild(other);
    other->setData(rows(1));
    tap({100, 520});
    EXPECT_EQ(other->selectedIndex(), -1);
    EXPECT_TRUE(told.empty());
}

} // namespace
