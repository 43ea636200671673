#pragma once

#include "client/managers/guide/panels/PickerGuide.h"
#include "client/managers/guide/panels/upgrade/WeakUpgradePanel.h"

#include <functional>
#include <string_view>

namespace client::guide {

// The lessons of card growth: a level, two breaks with an undo between them, a star, and where souls come
// from.
class StrongUpgradePanel final : public GuideUpgradePanel, public IStrongStepPanel {
protected:
    void onShow() override;
    void skipToPanel(int index) override;

private:
    void updateGuide();
    void followPickers(TargetHooks& page);
    std::function<void()> guidePicker(std::function<void()> onPicked); // To be called when the picker opens.
    void pickTarget(TargetHooks& page, const upgrade::RoleTable& table, std::function<void()> onPicked);
    void awaitServer();

    void teachLevels(StrongLevelupPanel& page);
    void teachBreaks(StrongBreakPanel& page);
    void goOnBreaking(StrongBreakPanel& page, double seconds);
    void teachStars(StrongStarupPanel& page);
    void teachSouls(StrongStarupPanel& page);
    void teachSecondStar(StrongStarupPanel& page);
    void endStarLesson(StrongStarupPanel& page);

    std::string_view m_stepName;
    Ref<PickerGuide> m_picker;        // Of the picker that is open…
    std::function<void()> m_onPicked; // …and what follows it.
    bool m_hasArmedPage = false;
};

} // namespace client::guide
