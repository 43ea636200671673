#pragma once

#include <functional>

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/fight/PKResultPanel.h"

namespace client::guide {

// The result of a scripted battle before the player's first level: only its close button is open.
class StrongGuideResultPanel final : public fight::PKResultPanel {
public:
    explicit StrongGuideResultPanel(std::function<void()> onStepComplete = {});

protected:
    int firstLevel(int) const override { return 1; }
    void onCloseBtnShow() override;
    void onClickClose() override;
    void onDispose() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
    std::function<void()> m_onStepComplete;
};

} // namespace client::guide
