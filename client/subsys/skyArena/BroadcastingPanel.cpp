/*
 * Shows a ranking three rows at a time and turns to the next three on a timer. updateData stores
 * the rows and shows the first page; each tick then moves on, and showPage rebuilds the contents
 * of the row views. The line of news moves on its own and is merely shown or hidden from outside.
 */
#include "client/subsys/skyArena/BroadcastingPanel.h"

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/utils/LanguageHelper.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kArea{0, 0, 416, 156};
constexpr int kRows = 3;
constexpr int kPages = 3;
constexpr double kRowHeight = 40;
constexpr double kFirstRowY = 4;
constexpr engine::Rectangle kRank{10, 0, 56, kRowHeight};
constexpr engine::Rectangle kName{76, 0, 220, kRowHeight};
constexpr engine::Rectangle kFloor{300, 0, 100, kRowHeight};
constexpr engine::Rectangle kNews{416, 124, 400, 28};
constexpr double kNewsSeconds = 5;
constexpr double kPageMilliseconds = 3000;

} // namespace

BroadcastingPanel::BroadcastingPanel() {
    addGround(*this, kArea, Ground::Hollow);
    // The news starts at x 416, just outside the right edge, and moves to -400, where its whole
    // width is past the left edge. The clip hides it at both ends.
    setClip(kArea);
    for (int i = 0; i < kRows; ++i)
        m_views.push_back(add<engine::Container>({0, kFirstRowY + i * kRowHeight}));
    m_news = addLabel(*this, kNews, LanguageHelper::T("SKY_INFO_6"), outlined(20));
    m_news->setVisible(false);
    move(*m_news, {.seconds = kNewsSeconds, .runs = 0, .ease = engine::ease::linear},
         {{engine::Property::X, -kNews.width}});
    m_timer = tickOnStage(*this, kPageMilliseconds, [this] {
        // The page stands still while there are no rows; otherwise it runs 0, 1, 2 and back to 0.
        if (!m_rows.empty())
            showPage(m_page = (m_page + 1) % kPages);
    });
}

void BroadcastingPanel::updateData(std::vector<RankData> rows) {
    m_rows = std::move(rows);
    showPage(0);
}

void BroadcastingPanel::showPage(int page) {
    // Page 1 shows rows 3 to 5. The second condition stops at the end of a shorter list.
    for (int i = 0; i < kRows && page * kRows + i < std::ssize(m_rows); ++i) {
        const RankData& row = m_rows[page * kRows + i];
        engine::Container& view = *m_views[i];
        // The views are kept for all pages, so the old labels must go before new ones are added.
        view.disposeChildren();
        addRank(view, kRank, row.rank);
        addLabel(view, kName, row.name, outlined(23));
        addLabel(view, kFloor, floorText(row.floor), outlined(22, ink::kName, engine::HAlign::Right));
        slideIn(view, i);
    }
}

} // namespace client::skyArena
