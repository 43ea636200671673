#pragma once

#include <functional>
#include <string>

#include "client/components/GameButton.h"
#include "client/components/ImageLoader.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/trade/cityPanel/cityItem/CityData.h"
#include "client/subsys/trade/cityPanel/control/CityDialog.h"
#include "client/subsys/trade/cityPanel/control/IncomeBar.h"
#include "client/subsys/trade/controls/ClockDigits.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// A city's detail: who holds it, what it pays, how its war stands, and where to sign up.
class CityInfoPanel final : public CityDialog {
public:
    CityInfoPanel();

    void updateData(const CityData& city);
    void showOwner(const CityData& city); // Unless it shows another city.
    void look();                          // Asks the server how the war stands.

    using OnCity = std::function<void(const std::string& cityId)>;
    std::function<void()> onApply; // The guild has signed up.
    OnCity onCheckApply;
    OnCity onCheckRecord;
    OnCity onEnterFight;

private:
    void buildCity();
    void buildState();
    void showSigning(const Value& state);
    void showPhase(const Value& state);
    void showBattleButton(const Value& state);
    void signUp();

    std::string m_cityId;
    Ref<ImageLoader> m_title;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_owner;
    Ref<TextureTextField> m_level;
    Ref<engine::TextField> m_effect;
    Ref<IncomeBar> m_income;
    Ref<engine::Container> m_state; // Hidden until the server has answered.
    Ref<TextureTextField> m_count;
    Ref<engine::TextField> m_schedule;
    Ref<engine::TextField> m_phase;
    Ref<ApplyCountDown> m_clock;
    Ref<engine::Image> m_mark;
    Ref<engine::Container> m_signGlow;
    Ref<engine::Container> m_enterGlow;
    Ref<GameButton> m_sign;
    Ref<GameButton> m_record;
    Ref<GameButton> m_enter;
};

} // namespace client::trade::cityPanel
