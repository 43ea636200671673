/*
 * Shows two guild names on two ribbons with a picture between them. The constructor adds the
 * pictures and empty labels; updateData just replaces the texts, so one bar can serve one pair
 * after another.
 */
#include "client/subsys/trade/cityPanel/waitingPanel/CentryBar.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "engine/display/Image.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kTopRibbon{2, 0};
constexpr engine::Point kBottomRibbon{348, 18};
// Both names start 3 below the top of their ribbon: 0 + 3 here and 18 + 3 for the other.
constexpr engine::Rectangle kTopName{46, 3, 184, 42};
constexpr engine::Rectangle kBottomName{390, 21, 184, 42};
constexpr engine::Point kVersusMiddle{310, 36};

} // namespace

CentryBar::CentryBar() {
    add<engine::Image>(kTopRibbon, kWar["city/b"]);
    add<engine::Image>(kBottomRibbon, kWar["city/b_attack"]);
    addCentred(*this, kVersusMiddle, kWar["city/v"]);
    m_top = addLabel(*this, kTopName, "", centred(28));
    m_bottom = addLabel(*this, kBottomName, "", centred(28));
}

void CentryBar::updateData(const Value& sides) {
    m_top->setText(sides["top"]["union"]["unionsName"].toText());
    m_bottom->setText(sides["bottom"]["union"]["unionsName"].toText());
}

} // namespace client::trade::cityPanel
