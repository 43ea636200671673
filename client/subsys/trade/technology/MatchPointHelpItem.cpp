/*
 * Draws a skill slot as one of three pictures, a skill, a plus or a lock, of which each update
 * leaves just one visible.
 */
#include "client/subsys/trade/technology/MatchPointHelpItem.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/technology/TechnologyData.h"

namespace client::trade {

MatchPointHelpItem::MatchPointHelpItem() : GameButton(kTrade["technology/plusBg"]) {
    // The pictures are placed in the button's own coordinates, so its middle serves both as their
    // place and as the pivot.
    const engine::Point middle{width() / 2, height() / 2};
    setPivot(middle);
    m_icon = addHead(*this, middle, 1);
    m_empty = addCentred(*this, middle, kTrade["technology/plus2"]);
    m_lock = addCentred(*this, middle, kTrade["technology/lock_icon"]);
}

void MatchPointHelpItem::update(const Value& entry) {
    m_lock->setVisible(false);
    // The lock is cleared first, so an `update` also reopens a slot that was locked.
    m_empty->setVisible(entry.isNull());
    m_icon->setVisible(!entry.isNull());
    if (!entry.isNull())
        m_icon->setHead(skillRow(entry["kill"].text(), entry["lv"].toInt())->skillImage);
}

void MatchPointHelpItem::lock() {
    m_icon->setVisible(false);
    m_empty->setVisible(false);
    m_lock->setVisible(true);
}

} // namespace client::trade
