#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/subsys/trade/technology/TechnologyData.h"

namespace client::trade {

// One skill of the guild, with the button that raises it or a lock in its place.
class TechnologyItem final : public engine::Container {
public:
    static constexpr engine::Rectangle kNamePlace{8, 112, 170, 36};

    TechnologyItem();

    void updateDisplay(const TechnologyData::Skill& skill);
    void setRaisable(bool isRaisable);
    void ShowEffect();

    std::function<void()> onClickAddBtn;

private:
    Ref<CardHeadPortrait> m_icon;
    Ref<engine::Image> m_cover;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_level;
    Ref<engine::TextField> m_effect;
    Ref<engine::Image> m_lock;
    Ref<GameButton> m_plus;
};

} // namespace client::trade
