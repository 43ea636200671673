/*
 * Puts a row of tabs into a strip that scrolls sideways, with an arrow at each end. A click on an
 * arrow turns the strip by its own width, and scrollToTab brings a given tab into view. Each
 * change of the scroll range works out anew on which sides there is more to see.
 */
#include "client/subsys/giftBag/GiftBagTabBar.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/VScrollControl.h"
#include "client/subsys/giftBag/Pages.h"

namespace client::giftBag {

namespace {

constexpr double kBadgeRoom = 22; // Above the tabs.
constexpr engine::Rectangle kStrip{45, TabRow::kPlace.y - kBadgeRoom, 550,
                                   TabRow::kTab.height + kBadgeRoom + 4};
constexpr engine::Point kLeftArrowPos{3, 123};
constexpr engine::Point kRightArrowPos{597, 123};
constexpr double kTurnSeconds = 0.5;

} // namespace

GiftBagTabBar::GiftBagTabBar(TabRow& row) : m_row(&row) {
    m_strip = add<OptimizeScrollContainer>({kStrip.x, kStrip.y}, kStrip.width, kStrip.height);
    m_strip->setScrolls(engine::Direction::Vertical, false);
    // The strip begins 22 above the tabs to leave room for badges, so the row moves down by the
    // same 22 and lands at TabRow::kPlace.y.
    row.setPosition({0, kBadgeRoom});
    m_strip->addItem(m_row);
    VScrollControl& arrows = *add<VScrollControl>({}, makeArrow("turn_left", -1), makeArrow("turn_right", 1));
    arrows.updatePosition(kLeftArrowPos.x, kLeftArrowPos.y, kRightArrowPos.x, kRightArrowPos.y);
    m_strip->onRangeChanged = whileAlive([this, &arrows] {
        const double x = m_strip->scrollPosition().x;
        // With a maximum of 300, x = 0 gives 2 (more on the right), 120 gives 3 (both sides) and
        // 300 gives 1 (left). If all tabs fit, the state is 0.
        arrows.setState((x > 0) + 2 * (x < m_strip->maxScroll().x));
    });
    // Called once by hand, so that the arrows are right before anything scrolls.
    m_strip->onRangeChanged();
}

GiftBagTabBar::~GiftBagTabBar() = default;

void GiftBagTabBar::scrollToTab(int index) {
    // An index without a tab is ignored. The limit keeps the last tabs from scrolling past the
    // end.
    if (const Ref<engine::Toggle> tab = m_row->tab(index))
        m_strip->setScrollPosition({std::min(tab->x(), m_strip->maxScroll().x), 0});
}

Ref<engine::DisplayObject> GiftBagTabBar::makeArrow(std::string_view name, int direction) {
    auto arrow = make<GameButton>(kGifts[name]);
    arrow->setName(std::string(name));
    arrow->onClick(whileAlive([this, direction] {
        const double x = m_strip->scrollPosition().x + direction * kStrip.width;
        // From x = 100 a turn to the left aims at -450 and stops at 0.
        m_strip->scrollTo({std::clamp(x, 0.0, m_strip->maxScroll().x), 0}, kTurnSeconds);
    }));
    return arrow;
}

} // namespace client::giftBag
