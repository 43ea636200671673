#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/darkLand/DarkWorldMapPanel.h"
#include "engine/display/Container.h"

#include <string>
#include <string_view>

namespace client::guide {

// The dark land during the lessons: its first battle told as a story, then the fights for equipment.
class StrongGuideDark final : public darkLand::DarkWorldMapPanel {
protected:
    void onShow() override;
    void onDispose() override;
    void addSelectPanel() override;
    void onStartFight() override;
    void playerEnter(const std::string& leader, const std::string& enemy) override;
    void playFight(const Value& record, const BattlePlayer::PlayOptions& options) override;
    void onFinishFight() override;

private:
    bool isScripted() const;
    void showDefeat();
    void restoreField();

    Ref<GuideScript> m_script = make<GuideScript>();
    std::string_view m_stepName;
    Ref<engine::Container> m_defeat;
    bool m_hasShownPopUp = false;
    bool m_hasOwnField = false;
};

} // namespace client::guide
