#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "client/components/PanelBase_SL.h"
#include "client/subsys/refineMeeting/Clock.h"
#include "client/subsys/refineMeeting/GamePanel.h"
#include "client/subsys/refineMeeting/RefineMeetingData.h"

namespace client::refineMeeting {

// The trial meeting: one card at a time goes on a trial of five hours.
class RefineMeetingPanel : public PanelBase_SL {
public:
    static constexpr std::string_view CLOCK = Clock::CLOCK;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    virtual void updateDisplay(const RefineMeetingData& data); // After every answer about the state.

    Ref<GamePanel> p_gamePanel;
    bool p_isCreated = false;
    std::function<Ref<GamePanel>()> p_gamePanelClass = [] {
        return make<GamePanel>();
    }; // Read at the first show.
};

} // namespace client::refineMeeting
