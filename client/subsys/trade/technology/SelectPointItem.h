#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/subsys/trade/technology/TechnologyData.h"

namespace client::trade {

// A guild skill to choose; locked, and deaf to taps, until the guild has learned it.
class SelectPointItem final : public GameButton {
public:
    SelectPointItem();

    void updateData(const TechnologyData::Skill& skill);
    const TechnologyData::Skill& skill() const { return m_skill; }

private:
    TechnologyData::Skill m_skill;
    Ref<CardHeadPortrait> m_icon;
    Ref<engine::Image> m_lock;
    Ref<engine::TextField> m_bonus;
    Ref<engine::TextField> m_level;
};

} // namespace client::trade
