/*
 * Holds a chart's pages in a container that snaps sideways from page to page, and builds their
 * contents only when they come near the view. `addOpenPages` makes pages in order and shows them
 * up to the first closed one. Every turn ends in `onSettled`, which refreshes the arrows and
 * builds the neighbours.
 */
#include "client/subsys/chart/ChapterPager.h"

#include <algorithm>

#include "client/components/HorizontalIgnoreWidthLayout.h"

namespace client::chart {

namespace {

constexpr engine::Rectangle kPlace{43, 218, 554, 800};
constexpr engine::Point kBetweenArrows{320, 520};
constexpr double kArrowDistance = 294;
constexpr double kTurnSeconds = 1;

} // namespace

ChapterPager::ChapterPager(MakePage makePage)
    : OptimizeScrollContainer(kPlace.width, kPlace.height), m_makePage(std::move(makePage)) {
    auto layout = make<HorizontalIgnoreWidthLayout>(kPlace.width);
    layout->hidesOutOfView = true;
    setLayout(layout);
    setManageVisibility(false);
    setScrolls(engine::Direction::Vertical, false);
    setPageSnap(engine::Direction::Horizontal, true);
    setPixelSnap(true);
    on(engine::event::kScrollComplete, [this] { onSettled(); });
}

void ChapterPager::addTo(engine::Container& screen, Pictures pictures) {
    setPosition({kPlace.x, kPlace.y});
    screen.addChild(this);
    m_left = addArrow(screen, pictures, -1);
    m_right = addArrow(screen, pictures, 1);
}

bool ChapterPager::addOpenPages(int count) {
    const int before = itemCount();
    // With pages 0 to 2 open and 3 closed, a count of 10 makes four pages and adds three. The next
    // call begins at page 3, finds it made and only asks again whether it is open. So `m_pages` is
    // at most one longer than the container, and indices agree in both.
    for (int i = before; i < count; ++i) {
        if (!findPage(i)) {
            m_pages.push_back(m_makePage(i));
            m_pages.back()->setReportedSize(kPlace.width, kPlace.height);
        }
        if (!m_pages[i]->Isopen())
            break;
        addItem(m_pages[i]);
    }
    return itemCount() > before;
}

ChartPage* ChapterPager::findPage(int index) const {
    return index >= 0 && index < std::ssize(m_pages) ? m_pages[index].get() : nullptr;
}

void ChapterPager::turnTo(int page, double seconds) {
    // The inner `max` keeps the upper bound at 0 when there are no pages, as `clamp` needs bounds
    // in order.
    page = std::clamp(page, 0, std::max(itemCount() - 1, 0));
    // Built before the scroll begins, so that the page does not slide in empty.
    if (ChartPage* coming = findPage(page))
        coming->createAll();
    scrollToPage(page, seconds);
    if (!isScrolling()) // Nothing scrolls, so no event will call this.
        onSettled();
}

Ref<GameButton> ChapterPager::addArrow(engine::Container& screen, Pictures pictures, int step) {
    auto arrow = screen.add<GameButton>(kBetweenArrows + engine::Point{step * kArrowDistance, 0},
                                        pictures["world_next"]);
    arrow->setPivotToCenter();
    // One picture serves both arrows: a step of -1 mirrors it for the left one.
    arrow->setScaleX(step);
    arrow->setName(step < 0 ? "previousPage" : "nextPage");
    arrow->setVisible(false);
    arrow->onClick(whileAlive([this, step] { turnTo(page() + step, kTurnSeconds); }));
    return arrow;
}

void ChapterPager::updateArrows() {
    m_left->setVisible(page() > 0);
    m_right->setVisible(page() < itemCount() - 1);
}

void ChapterPager::onSettled() {
    updateArrows();
    // The range may run past either end; `findPage` then returns null, and `createAll` skips pages
    // already built.
    for (int near = page() - 1; near <= page() + 1; ++near) {
        if (ChartPage* shown = findPage(near))
            shown->createAll();
    }
}

void ChapterPager::onDispose() {
    // Includes the closed page, which was never added to the container.
    for (const Ref<ChartPage>& made : std::exchange(m_pages, {}))
        made->dispose();
}

} // namespace client::chart
