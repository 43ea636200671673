#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/activity/ActivityPanel.h"

namespace client::guide {

// The hub, with only the trial meeting open.
class StrongGuideActivityPanel final : public activity::ActivityPanel, public IStrongStepPanel {
protected:
    void onShow() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
};

// The hub, pointing once at the hunt for the beast.
class WeakGuideActivityPanel final : public activity::ActivityPanel {
protected:
    void onShow() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
};

} // namespace client::guide
