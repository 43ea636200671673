/*
 * Sets up a vertically scrolling list with evenly spaced rows and an arrow at each end. addRow()
 * returns an empty container for the caller to fill.
 */
#include "client/subsys/copy/ui/popup/ScrollRows.h"

#include <numbers>

#include "client/subsys/copy/RunScope.h"
#include "engine/display/Image.h"

namespace client::copy {

namespace {

Ref<engine::Image> makeArrow(double rotation) {
    auto arrow = make<engine::Image>(kFightAtlas["pop_panel/arrow"]);
    arrow->setPivotToCenter();
    arrow->setRotation(rotation);
    return arrow;
}

} // namespace

ScrollRows::ScrollRows(engine::Size size, double gap) : VScrollList(size.width, size.height) {
    p_scrollContainer->setLayout(make<engine::VerticalLayout>(gap));
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    // One picture serves both ends: upright at the top, and turned by half a circle at the bottom.
    createVScrollControl(makeArrow(0), makeArrow(std::numbers::pi), size.width / 2, 0, size.width / 2,
                         size.height);
}

Ref<engine::Container> ScrollRows::addRow() {
    auto row = make<engine::Container>();
    p_scrollContainer->addItem(row);
    return row;
}

void ScrollRows::clear() {
    p_scrollContainer->disposeItems();
    // Without this, a new and perhaps shorter list would open at the old scroll position.
    p_scrollContainer->setScrollPosition({});
}

} // namespace client::copy
