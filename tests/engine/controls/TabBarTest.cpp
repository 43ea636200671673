/*
 * Checks that tabs and toggles keep one selection and tell of each change once. The bar builds its
 * toggles through makeTab, and the fixture notes the selected index at every change event. Taps
 * are aimed at places that follow from the tab width and the gap, so they also check the layout. A
 * RadioGroup is tested apart from the bar, since it may have no selection.
 */
#include "engine/controls/TabBar.h"

#include <gmock/gmock.h>

#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;
using testing::ElementsAre;

Ref<Toggle> makeTab(const TabBar::Tab&, int) {
    Ref<Toggle> tab = make<Toggle>();
    tab->setSkin([](ButtonState) { return make<Quad>(100, 48); });
    return tab;
}

// Three tabs, 110 apart.
struct TabBarTest : Scene {
    // Tabs 100 wide with a gap of 10 start at 0, 110 and 220.
    Ref<TabBar> bar = make<TabBar>(std::vector<TabBar::Tab>(3), makeTab, 10);
    std::vector<int> told;

    TabBarTest() {
        stage->addChild(bar);
        bar->on(event::kChange, [this] { told.push_back(bar->selectedIndex()); });
    }
    int selectedCount() const {
        int count = 0;
        for (int i = 0; i < bar->tabCount(); ++i)
            count += bar->tab(i)->isSelected();
        return count;
    }
};

TEST_F(TabBarTest, TellsOfEveryOtherIndexOnce) {
    EXPECT_TRUE(bar->tab(0)->isSelected());
    bar->setSelectedIndex(0);
    // 270 lies on the third tab. Tapping it again neither switches it off nor tells anything, and
    // the index 7, which no tab has, is ignored.
    tap({270, 20});
    tap({270, 20});
    bar->setSelectedIndex(1);
    bar->setSelectedIndex(7);
    EXPECT_THAT(told, ElementsAre(2, 1));
    EXPECT_EQ(selectedCount(), 1);
}

TEST_F(TabBarTest, GoesBackFromInsideItsOwnHandler) {
    // The fixture's listener was added first, so it notes 1 before this one goes back. The inner
    // change is told as well and leaves a single tab selected.
    bar->on(event::kChange, [this] {
        if (bar->selectedIndex() == 1)
            bar->setSelectedIndex(0);
    });
    tap({160, 20});
    EXPECT_THAT(told, ElementsAre(1, 0));
    EXPECT_TRUE(bar->tab(0)->isSelected());
    EXPECT_EQ(selectedCount(), 1);
}

TEST_F(TabBarTest, ATabThatIsAwayLeavesNoGapAndComesBackToItsPlace) {
    bar->setSelectedIndex(2);
    told.clear();
    // The others move up, 2 * 100 + 10 = 210 wide, but keep their indices: the tap at 20 now
    // selects tab 1.
    bar->showTab(0, false);
    EXPECT_EQ(bar->tab(2)->x(), 110);
    EXPECT_EQ(bar->width(), 210);
    tap({20, 20});
    EXPECT_THAT(told, ElementsAre(1));
    bar->showTab(0, true);
    EXPECT_EQ(bar->tab(2)->x(), 220);
    tap({20, 20});
    EXPECT_THAT(told, ElementsAre(1, 0));
}

TEST_F(TabBarTest, ARadioGroupMayStandWithoutSelection) {
    Ref<RadioGroup> group = make<RadioGroup>();
    for (int i = 0; i < 2; ++i) {
        Ref<Toggle> toggle = makeTab({}, i);
        toggle->setPosition({100.0 * i, 500});
        stage->addChild(toggle);
        group->add(toggle);
    }
    std::vector<int> chosen;
    group->on(event::kChange, [&] { chosen.push_back(group->selectedIndex()); });
    // Unlike the bar, a group starts with nothing selected. A second tap keeps the toggle on, and
    // setting -1 clears it and is told.
    EXPECT_EQ(group->selectedIndex(), -1);
    tap({150, 520});
    tap({150, 520});
    group->setSelectedIndex(-1);
    EXPECT_THAT(chosen, ElementsAre(1, -1));
    EXPECT_FALSE(group->toggles()[1]->isSelected());
}

} // namespace
