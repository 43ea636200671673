#include "client/subsys/trade/members/PersonRow.h"

#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/Hooks.h"

namespace client::trade {

namespace {

constexpr engine::Rectangle kWhole{0, 0, PagedList::kRowWidth, PersonRow::kHeight};
constexpr double kHeadScale = 0.82;
// From where the head begins.
constexpr double kHeadMiddleX = 46;
constexpr engine::Rectangle kName{106, 14, 176, 40};
constexpr engine::Point kLevelPos{106, 68};

constexpr engine::Point kTogglePos{514, 26};

} // namespace

PersonRow::PersonRow(double left) {
    setReportedSize(kWhole.width, kWhole.height);
    addGround(*this, kWhole, Ground::Row);
    m_ownGround = addGround(*this, kWhole, Ground::GoldRow);
    m_head = addHead(*this, {left + kHeadMiddleX, kHeight / 2}, kHeadScale);
    m_head->setBgVisible(true);
    m_name =
        addLabel(*this, {left + kName.x, kName.y, kName.width, kName.height}, "", outlined(27, ink::kName));
    m_level = addDigits(*this, {left + kLevelPos.x, kLevelPos.y});
    m_toggle = add<ToggleLabel>(kTogglePos);
    m_toggle->on(engine::event::kChange, [this] { tell(onChange, *this); });
}

void PersonRow::updateData(const Value& entry) {
    m_data = BaseData(entry);
    m_ownGround->setVisible(m_data.uid == UserInfoManager::s_user()->id);
    m_head->setHead(m_data.head, {.quality = false});
    m_head->DisplayObject::setName("head:" + m_data.name);
    m_name->setText(m_data.name);
    m_level->setText(levelGlyphs(m_data.lv));
    m_toggle->setName("tick:" + m_data.name);
}

void PersonRow::tap(const engine::Touch& touch) {
    if (touch.beganIn(*m_head)) {
        tell(onShowTeam, m_data.name);
    } else if (m_toggle->isVisible() && !touch.beganIn(*m_toggle)) {
        m_toggle->setSelected(!toggleSelect());
    }
}

void PersonRow::showTick(bool isVisible, bool isSet) {
    m_toggle->setVisible(isVisible);
    m_toggle->setSelectedSilently(isSet);
}

} // namespace client::trade
