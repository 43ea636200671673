#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/main/MainPanel.h"

namespace client::guide {

// The home screen as the start of every lesson: somebody says what is next, and only the way there is open.
class StrongGuideMainPanel final : public main::MainPanel, public IStrongStepPanel {
protected:
    void onShow() override;

private:
    void leaveOpen(const engine::Rectangle& hole);

    Ref<GuideScript> m_script = make<GuideScript>();
};

// Once the lessons are over, points at the next adventure; once only.
class WeakGuideMainPanel final : public main::MainPanel {
protected:
    void onShow() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
};

} // namespace client::guide
