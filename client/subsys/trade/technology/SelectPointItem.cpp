/*
 * Draws one guild skill as a tile with icon, bonus and level, and can be refilled with another
 * skill at any time.
 */
#include "client/subsys/trade/technology/SelectPointItem.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"

namespace client::trade {

namespace {

constexpr engine::Point kIconMiddle{66, 62};
constexpr engine::Rectangle kBonus{6, 114, 120, 30};
constexpr engine::Rectangle kLevel{6, 143, 120, 28};

} // namespace

SelectPointItem::SelectPointItem() : GameButton(kTrade["technology/s1"]) {
    setPicture(engine::ButtonState::Selected, kTrade["technology/s2"]);
    setPicture(engine::ButtonState::Disabled, kTrade["technology/s3"]);
    // A scale of 1 keeps the tile at its full size while it is pressed.
    setScaleWhenDown(1);
    m_icon = addHead(*this, kIconMiddle);
    m_lock = addCentred(*this, kIconMiddle, kTrade["technology/lock_icon"]);
    m_bonus = addLabel(*this, kBonus, "", centred(20, ink::kName));
    m_level = addLabel(*this, kLevel, "", centred(20));
}

void SelectPointItem::updateData(const TechnologyData::Skill& skill) {
    // Kept as a copy, so that `skill()` can hand it out after the caller's list is gone.
    m_skill = skill;
    const bool isLearned = skill.level > 0;
    setName("skill:" + skill.key);
    // A refilled tile must not keep the selection of the skill that it showed before.
    setSelected(false);
    // Level 0 means not learned: the lock replaces the icon and taps are ignored, while bonus and
    // "Lv.0" stay readable.
    setTouchable(isLearned);
    m_lock->setVisible(!isLearned);
    m_icon->setVisible(isLearned);
    m_icon->setHead(skill.row->skillImage);
    m_bonus->setText(skill.row->desc + bonusText(*skill.row));
    m_level->setText("Lv." + std::to_string(skill.level));
}

} // namespace client::trade
