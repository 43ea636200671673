#pragma once

#include <chrono>
#include <memory>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/copy/AutoPlay.h"
#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/utils/PropControl.h"
#include "client/utils/AsyncUtil.h"

namespace client::fight {
struct Battle;
}

namespace client::copy {

class EventTipPanel;
class RollButton;

// The dungeon screen; its information is the list [copy id]. Entering and leaving are in FightPanel.cpp, what
// the buttons do in FightPanelTools.cpp, what the server says to a step in FightPanelSteps.cpp.
class FightPanel : public PanelBase_SL {
public:
    FightPanel();
    ~FightPanel() override;

    static AsyncUtil& async();         // Disposed when the screen is hidden.
    static PopupHelper* popupHelper(); // Null unless the screen is shown.

    void Show(const std::any& info = {}) override;
    void Hide() override;

    // These three are there once the view is built.
    BattleMap& mapPanel() const { return *p_mapPanel; }
    UILayer& uiLayer() const { return *p_uiLayer; }
    RollButton& rollBtn() const { return *p_rollBtn; }
    PropData& propData() { return m_propData; }
    PropControl& propControl() { return m_propControl; }
    bool isRunning() const { return m_isRunning; } // The entry reply has filled the board.

    void setBgSound(bool plays);
    void setSelftMotionDice(bool isOn); // Asks the player before it switches automatic play on.
    void ResetParmas() { setTouchable(true); }
    void useMedicine();

    void MakeActionResult(const Value& reply) { onActionSubmitHandle(reply); }
    void updateTeam(); // Shows the health that the server has told last.
    void loseTip();
    virtual void onFightRefused() {} // The captain has stopped in front of his opponent, and may try again.

    std::string p_cid;
    std::function<Ref<BattleMap>()> battleMapClass; // Read when the view is built.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    virtual void onEnterMissionCallback(const Value& reply);
    virtual void onShowEventTips();
    virtual void onCloseEventTipPanel();
    virtual void onTriggerRoll();
    virtual void onActionSubmitHandle(const Value& reply);
    // Plays a duel's record and shows its result, after which `onFightMovieComplete` comes.
    virtual void getPlayerRechord(fight::Battle battle);
    virtual void onFightMovieComplete(const Value& opponent);
    virtual void endToChangePanel();
    virtual void onLoseTipsPanelShow() {}
    virtual void exitHandler();
    virtual void onExit();

    Ref<BattleMap> p_mapPanel;
    Ref<Role> p_role;
    Ref<UILayer> p_uiLayer;
    Ref<RollButton> p_rollBtn;
    Ref<EventTipPanel> p_eventTipPanel;
    bool m_isSelfMotionSelect = false;
    bool p_onFightLose = false; // The advice after a lost fight has been shown.

private:
    void buildBoard();
    void buildControls();
    void showMessageCounts();
    void startRun(const Value& reply);
    void refuseEntry(const Value& reply);
    void traceSinceShow(std::string_view what) const;

    bool isOver() const;
    void onTool(int tool);
    void chooseDie(int face);
    void onMedicineUsed(const Value& reply, std::size_t changesBefore);
    void onSelfMotionHandler();
    void showSelfMotion(bool isOn);
    void askToGiveUp();

    void playQuickFight(const Value& reward);
    void offerDuel(const Value& opponent);
    void fightDuel(const Value& opponent, std::function<void()> releaseRoll);
    void playEnding();

    std::unique_ptr<PopupHelper> m_popupHelper;
    AutoPlay m_autoPlay{*this};
    PropData m_propData;
    PropControl m_propControl{m_propData};
    Ref<PanelBase_SL> m_rolePanel;
    Ref<SoundHandle> m_bgSound;
    Value m_members;
    std::chrono::steady_clock::time_point m_startshowtime;
    bool m_canShowMap = true;
    bool m_showComplete = false;
    Value m_earlyReply; // The reply to the entry, if it came before the board was built.
    bool m_isRunning = false;
    bool m_isEnding = false;
    bool m_isDieUnsettled = false; // The server has not yet told how the last chosen die was paid for.
};

} // namespace client::copy
