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
    // Those of `count` that come before the first closed one and are not shown yet. True when there was one.
    bool addOpenPages(int count);
    ChartPage* findPage(int index) const;  // The first closed one is made as well, though not shown.
    void turnTo(int page, double seconds); // A page that isn't there means the nearest.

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
