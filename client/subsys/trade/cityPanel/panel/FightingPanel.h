#pragma once

#include "client/subsys/trade/cityPanel/control/CityDialog.h"
#include "client/subsys/trade/controls/ClockDigits.h"

namespace client::trade::cityPanel {

// Tells how long the battle for a city still lasts.
class FightingPanel final : public CityDialog {
public:
    FightingPanel();
    void initData(double seconds) { m_clock->updateData(seconds); }

private:
    Ref<EnterBattleCountDown> m_clock;
};

} // namespace client::trade::cityPanel
