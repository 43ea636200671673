/*
 * Keeps the boss tab's widgets beside an optional MainData, so that the panel can exist before
 * there is any data. Subclasses reach the two buttons and the FightControl through protected
 * members, and can hook into taps by overriding two handlers. The other widgets, and the steps
 * that fill them, stay private to this class.
 */
#pragma once

#include <optional>
#include <string_view>

#include "client/Basics.h"
#include "client/components/ImageButton.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/activity/LoopingEffect.h"
#include "client/subsys/bossFight/BossControl.h"
#include "client/subsys/bossFight/FightControl.h"
#include "client/subsys/bossFight/IPanel.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/subsys/bossFight/RankList.h"
#include "engine/base/Timer.h"

namespace client::bossFight {

// The boss's tab: its health, the ranking, and the buttons "inspire" and "fight".
class MainPanel : public IPanel {
public:
    MainPanel();

    void updateData() override; // Asks the server.

protected:
    // Called at every tap on "inspire" or "fight", before anything else.
    virtual void onAddHandler() {}
    // Empty by default like onAddHandler, so a subclass overrides just the hook it needs.
    virtual void onFightBtnClickHanlder() {}
    void onDispose() override;

    Ref<ImageButton> p_addBtn;
    Ref<ImageButton> p_fightBtn;
    Ref<FightControl> p_fightControl;

private:
    Ref<TextureTextField> addCounter(engine::Point at, std::string_view label);
    void addButtons();
    void updateDisplay();
    void showBoss();
    void refreshRanking();
    void setInspirable(bool isPossible);
    void inspire();
    void onInspired(const Value& reply);
    void startFight();

    // Empty until data has been stored, so check it before reading.
    std::optional<MainData> m_data;
    Ref<BossControl> m_boss;
    Ref<RankList> m_ranking;
    Ref<TextureTextField> m_fightsLeft;
    Ref<TextureTextField> m_energy;
    Ref<TextureTextField> m_inspireCost;
    Ref<activity::LoopingEffect> m_highlight;
    Ref<engine::Timer> m_timer;
};

} // namespace client::bossFight
