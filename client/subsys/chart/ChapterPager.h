#pragma once

#include <functional>
#include <vector>

#include "client/components/GameButton.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/components/Pictures.h"
#include "client/subsys/chart/ChartPage.h"

namespace client::chart {

// The open pages of a chart side by side, turned by a swipe or by two arrows.
class ChapterPager final : public OptimizeScrollContainer {
public:
    using MakePage = std::function<Ref<ChartPage>(int index)>;

    explicit ChapterPager(MakePage makePage);

    // Puts the pager and its arrows at their places.
    void addTo(engine::Container& screen, Pictures pictures);
    // Adds the pages below `count` up to the first closed one. True when at least one was added.
    bool addOpenPages(int count);
    ChartPage* findPage(int index) const;  // Also finds the first closed page, which is made but not shown.
    void turnTo(int page, double seconds); // Turns to the nearest page if there is no such page.

private:
    Ref<GameButton> addArrow(engine::Container& screen, Pictures pictures, int step);
    void updateArrows();
    void onSettled();
    void onDispose() override;

    MakePage m_makePage;
    std::vector<Ref<ChartPage>> m_pages;
    Ref<GameButton> m_left;
    Ref<GameButton> m_right;
};

} // namespace client::chart
