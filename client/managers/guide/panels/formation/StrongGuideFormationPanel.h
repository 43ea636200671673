#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/managers/guide/panels/PickerGuide.h"
#include "client/module/Command.h"
#include "client/subsys/formation/FormationPanel.h"

#include <string>
#include <string_view>

namespace client::guide {

// The first companion joins the team; the way home saves it.
class StrongGuideFormationPanel final : public formation::FormationPanel, public IStrongStepPanel {
protected:
    void onShow() override;
    void updateData() override;
    bool needsSaving() const override;
    void saveTeam(const Value& members, const std::string& master, std::string_view type,
                  OnReply onReply) override;
    void saveToChangeMenu() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
    Ref<PickerGuide> m_picker = make<PickerGuide>(*m_script);
    bool m_isTeaching = false;
};

// The team's screen has no hints.
class WeakGuideFormationPanel final : public formation::FormationPanel {};

} // namespace client::guide
