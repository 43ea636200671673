/*
 * Shows one member as a head over a name, or an empty place. The same tile is refilled through
 * updateData, so each call has to undo what the last one showed.
 */
#include "client/subsys/trade/cityPanel/waitingPanel/MemberItem.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kMiddle{58, 49};
constexpr double kHeadScale = 0.8;
constexpr engine::Rectangle kName{0, 95, 116, 25};

} // namespace

MemberItem::MemberItem() {
    addCentred(*this, kMiddle, kWar["city/bg2"])->setTouchable(true);
    m_head = addHead(*this, kMiddle, kHeadScale);
    m_name = addLabel(*this, kName, "", centred(18));
}

void MemberItem::updateData(const Value& member) {
    m_head->setVisible(member.isObject());
    if (member.isObject())
        m_head->setHead(member["master"]["1"].toText());
    m_name->setText(member["name"].toText());
    // Built from the label, whose text must be set by now: "Ann" gives "head:Ann".
    setName(member.isObject() ? "head:" + m_name->text() : "");
}

} // namespace client::trade::cityPanel
