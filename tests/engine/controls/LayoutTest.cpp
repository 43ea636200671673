/*
 * Checks where layouts put their items and what size they report. Two tests call arrange on bare
 * quads and compare the positions left on them with the returned size, padding included. The
 * others go through a ScrollContainer in a Scene, where the scroll range and the visibility of
 * rows follow from the same arrangement.
 */
#include "engine/controls/Layout.h"

#include <gmock/gmock.h>

#include "engine/controls/ScrollContainer.h"
#include "tests/engine/controls/Scene.h"

namespace {

using namespace engine;
using testing::ElementsAre;

std::vector<Ref<DisplayObject>> quads(std::initializer_list<Size> sizes) {
    std::vector<Ref<DisplayObject>> items;
    for (Size size : sizes)
        items.push_back(make<Quad>(size.width, size.height));
    return items;
}

std::vector<Point> places(const std::vector<Ref<DisplayObject>>& items) {
    std::vector<Point> places;
    for (const Ref<DisplayObject>& item : items)
        places.push_back(item->position());
    return places;
}

TEST(Layout, RowsOverlapWithANegativeGapAndKeepTheirX) {
    auto items = quads({{100, 40}, {80, 60}, {100, 40}});
    items[1]->setX(-611); // On its way out while a page is turned.
    // Each row starts where the last one ends, less 10: 20 + 40 - 10 = 50, then 50 + 60 - 10 =
    // 100. The height is 100 + 40 + 5 = 145.
    Size size = make<VerticalLayout>(-10, Padding{.top = 20, .bottom = 5})->arrange(items, {});
    EXPECT_THAT(places(items), ElementsAre(Point{0, 20}, Point{-611, 50}, Point{0, 100}));
    EXPECT_EQ(size, (Size{100, 145}));
}

TEST(Layout, TilesFillTheirRowsFromTheTopLeft) {
    auto items = quads({{100, 50}, {60, 70}, {100, 50}, {100, 50}, {100, 50}, {100, 50}});
    // The largest item sets the cell, 100 by 70, so the narrow second tile still takes a full
    // column: 15, 120, 225 and so on. The fifth ends at 535. A sixth would pass 540 and starts a
    // row at 70 + 10 = 80. The height is 80 + 70 + 20 = 170.
    Size size = make<TiledRowsLayout>(5, 10, Padding{.bottom = 20, .left = 15})->arrange(items, {540, 300});
    EXPECT_THAT(places(items), ElementsAre(Point{15, 0}, Point{120, 0}, Point{225, 0}, Point{330, 0},
                                           Point{435, 0}, Point{15, 80}));
    EXPECT_EQ(size, (Size{535, 170}));
}

TEST_F(Scene, ScrollingCountsTheSizeThatAnItemReports) {
    Ref<ScrollContainer> list = make<ScrollContainer>(100, 100);
    list->setLayout(make<VerticalLayout>());
    for (int i = 0; i < 3; ++i) {
        Ref<Container> row = make<Container>();
        row->add<Quad>({0, 0}, 100, 150);
        row->setReportedSize(100, 108);
        list->addItem(row);
    }
    // The quad inside is 150 high, but the reported 108 counts, so the third row starts at 2 * 108
    // = 216.
    EXPECT_EQ(list->maxScroll().y, 3 * 108 - 100);
    EXPECT_EQ(list->itemAt(2)->y(), 216);
}

TEST_F(Scene, RowsOutOfViewAreHiddenAndComeBack) {
    Ref<ScrollContainer> list = make<ScrollContainer>(100, 100);
    list->setLayout(make<VerticalLayout>());
    list->layout()->hidesOutOfView = true;
    for (int i = 0; i < 20; ++i)
        list->addItem(make<Quad>(100, 40));
    auto shown = [&] {
        std::vector<int> shown;
        for (int i = 0; i < list->itemCount(); ++i)
            if (list->itemAt(i)->isVisible())
                shown.push_back(i);
        return shown;
    };
    list->relayout();
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2));
    // Row 9 ends exactly at 400 and counts as out of view. Row 12 starts at 480 and is cut by the
    // lower edge at 500.
    list->setScrollPosition({0, 400});
    EXPECT_THAT(shown(), ElementsAre(10, 11, 12));
    list->setScrollPosition({});
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2));
}

} // namespace
