/*
 * Places cells in a grid inside a container that scrolls vertically, with a hint arrow above and
 * below it. addCell works out a cell's place from the number of items already there, so cells fill
 * each row from left to right in the order of the calls. Taps on a cell are passed on through
 * onTap.
 */
#include "client/subsys/giftBag/CellArea.h"

#include "client/components/ScrollHint.h"
#include "client/components/VScrollControl.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::giftBag {

namespace {

constexpr double kArrowGap = 6;

} // namespace

CellArea::CellArea(const Grid& grid) : m_grid(grid) {
    const engine::Rectangle& area = grid.area;
    m_scroll = add<OptimizeScrollContainer>({area.x, area.y}, area.width, area.height);
    m_scroll->setScrolls(engine::Direction::Horizontal, false);
    m_scroll->setIsCheckChildTouch(true);
    m_scroll->onChildTouch =
        whileAlive([this](engine::DisplayObject& cell, const engine::Touch&) { tell(onTap, cell); });
    VScrollControl& arrows = *add<VScrollControl>({}, upperScrollHint(), lowerScrollHint());
    const double middle = area.x + area.width / 2;
    arrows.updatePosition(middle, area.y - kArrowGap, middle, area.y + area.height + kArrowGap);
    followScrolling(arrows, *m_scroll, engine::Direction::Vertical);
}

void CellArea::addCell(Ref<engine::DisplayObject> cell) {
    const int place = m_scroll->itemCount();
    // With 4 columns and a step of 120 by 130, the cell at place 6 goes to column 2, row 1, which
    // is (240, 130). The number of columns must not be 0.
    cell->setPosition({place % m_grid.columns * m_grid.step.x, place / m_grid.columns * m_grid.step.y});
    m_scroll->addItem(std::move(cell));
}

} // namespace client::giftBag
