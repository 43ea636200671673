#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/managers/guide/panels/PickerGuide.h"
#include "client/managers/guide/panels/refineMeeting/StrongGuideGamePanel.h"
#include "client/subsys/refineMeeting/RefineMeetingPanel.h"

namespace client::guide {

// The first trial: send the captain, speed it up, and claim the reward.
class StrongGuideRefineMeetingPanel final : public refineMeeting::RefineMeetingPanel,
                                            public IStrongStepPanel {
public:
    StrongGuideRefineMeetingPanel();

protected:
    void updateDisplay(const refineMeeting::RefineMeetingData& data) override;

private:
    StrongGuideGamePanel& game() const { return static_cast<StrongGuideGamePanel&>(*p_gamePanel); }
    void followGame();
    void pointAtNext();

    Ref<GuideScript> m_script = make<GuideScript>();
    Ref<PickerGuide> m_picker = make<PickerGuide>(*m_script);
    bool m_isClaimed = false;
    bool m_canSpeedUp = true; // The first time should be free, but that is up to the server.
};

} // namespace client::guide
