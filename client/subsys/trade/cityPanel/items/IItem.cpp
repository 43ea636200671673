/*
 * Gives the rows of a city's lists their common part: ground, number and, if the derived row asks
 * for it, a button. updateData stores the entry, numbers the row and leaves the rest to showEntry.
 * The button hands the stored entry to ConfirmFun, which has to be set before a tap.
 */
#include "client/subsys/trade/cityPanel/items/IItem.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kNumberMiddle{40, 46};
constexpr engine::Rectangle kNumber{18, 26, 44, 38};
constexpr engine::Point kActionMiddle{456, 46};
constexpr double kActionWidth = 104;

} // namespace

IItem::IItem() {
    setReportedSize(kSize.width, kSize.height);
    addGround(*this, {0, 0, kSize.width, kSize.height}, Ground::Row);
    addCentred(*this, kNumberMiddle, kWar["city/label7"]);
    m_number = addLabel(*this, kNumber, "", centred(24, ink::kName));
}

void IItem::updateData(int index, const Value& entry) {
    m_entry = entry;
    m_number->setText(std::to_string(index + 1));
    showEntry(entry);
}

Ref<GameButton> IItem::addAction(Dialog::Purpose purpose, std::string_view caption) {
    Ref<GameButton> button = addTextButton(*this, kActionMiddle, purpose, caption, kActionWidth);
    // Reads m_entry at the time of the tap, so a row that was filled anew reports its present
    // entry.
    button->onClick(whileAlive([this] { ConfirmFun(m_entry); }));
    return button;
}

} // namespace client::trade::cityPanel
