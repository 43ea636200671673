/*
 * Puts a row of tabs into a horizontally scrolling container and sets an arrow on either side. The
 * constructor sizes the window to a whole number of tabs, and the arrows turn it by that same
 * number. All distances come from the first tab and the row's gap, so the row needs at least one
 * tab and tabs of equal width.
 */
#include "client/components/TabStrip.h"

#include <algorithm>
#include <cmath>

#include "client/components/GameButton.h"
#include "client/components/ScrollHint.h"
#include "client/components/VScrollControl.h"

namespace client {

namespace {

constexpr double kToArrowMiddle = 22;
constexpr double kTurnSeconds = 0.5;

} // namespace

TabStrip::TabStrip(TabRow& row, engine::Point place, int tabs, const Pictures& pictures) : m_row(&row) {
    constexpr double kHeight = TabRow::kTab.height;
    // The last tab shown has no gap after it: four tabs of 142 with gaps of 5 take 4 * 147 - 5 =
    // 583.
    const double width = tabs * (row.tab(0)->width() + row.gap()) - row.gap();
    m_strip = add<OptimizeScrollContainer>(place, width, kHeight);
    m_strip->setScrolls(engine::Direction::Vertical, false);
    // Badges bounce above the tabs, and stand out beside the last one.
    m_strip->setClip(engine::Rectangle{0, -kHeight, width + row.gap(), 3 * kHeight});
    // The strip has its own place, so an offset left on the row would be added to it.
    row.setPosition({});
    m_strip->addItem(m_row);
    VScrollControl& arrows =
        *add<VScrollControl>({}, makeArrow(pictures, "turn_left", -1), makeArrow(pictures, "turn_right", 1),
                             VScrollControl::Signal::Pulse);
    const double arrowY = place.y + TabRow::kTab.height / 2;
    arrows.updatePosition(place.x - kToArrowMiddle, arrowY, place.x + width + kToArrowMiddle, arrowY);
    followScrolling(arrows, *m_strip, engine::Direction::Horizontal);
}

void TabStrip::scrollToTab(int index) {
    // Near the end a tab cannot reach the left edge; the limit keeps the strip from scrolling past
    // its content. An index without a tab does nothing.
    if (const Ref<engine::Toggle> tab = m_row->tab(index))
        m_strip->setScrollPosition({std::min(tab->x(), m_strip->maxScroll().x), 0});
}

Ref<engine::DisplayObject> TabStrip::makeArrow(const Pictures& pictures, std::string_view name,
                                               int direction) {
    auto arrow = make<GameButton>(pictures[name]);
    arrow->setPivotToCenter();
    arrow->setName(std::string(name));
    arrow->onClick(whileAlive([this, direction] {
        const double tab = m_row->tab(0)->width() + m_row->gap();
        // Adding the gap back makes a turn a whole number of tabs: 583 + 5 = 588, four steps of
        // 147. From a dragged position of 200 a turn to the right aims at 788, which is 5.36 steps
        // and is rounded to 5, thus 735.
        const double turn = m_strip->width() + m_row->gap();
        // Ends at a tab, also when the row has been dragged before.
        const double x = std::round((m_strip->scrollPosition().x + direction * turn) / tab) * tab;
        m_strip->scrollTo({std::clamp(x, 0.0, m_strip->maxScroll().x), 0}, kTurnSeconds);
    }));
    return arrow;
}

} // namespace client
