#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/worldMap/WorldMapPanel.h"
#include "client/subsys/worldMap/WorldMapWipePanel.h"
#include "client/utils/Hooks.h"

#include <functional>
#include <string>
#include <string_view>

namespace client::guide {

// A sweep's pop-up that tells when the reward is in.
class StrongGuideWipePanel final : public worldMap::WorldMapWipePanel {
public:
    std::function<void()> onWipeFinish;

protected:
    void onWipeComplete() override { tell(onWipeFinish); }
};

// The sea chart during the lessons: it stays on its first page, and leads to the journey or sweep that is
// due.
class StrongGuideWorldMapPanel final : public worldMap::WorldMapPanel, public IStrongStepPanel {
protected:
    void onShow() override;
    void scrollToPage(int page, int verticalPage, double seconds) override;
    void addSelectPanel() override;
    void onShowWipeFromSelect(const std::string& id, const std::string& type) override;
    void onChallenge(const std::string& id) override;
    void onWipePanelShow() override;

private:
    void pointAtJourney(std::size_t index);
    void leadToPrologue();
    void pointInPopUp();
    void endSweepLesson();

    Ref<GuideScript> m_script = make<GuideScript>();
    std::string_view m_stepName; // Empty unless the step goes on in a journey's pop-up.
};

} // namespace client::guide
