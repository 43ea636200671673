/*
 * Turns the player's button presses during a run into popups, rolls and requests to the server.
 * onTool picks the branch for a tool, and the answers come later through callbacks, so the die,
 * exit and give-up answers ask isOver before they act. A chosen die goes through the board's own
 * roll, while medicine goes straight to the server and is shown only once its reply is in.
 * Switching automatic play goes through showSelfMotion, which keeps the flag, the buttons and the
 * player of the rolls in step. Leaving is either a mere change of menu or a real giving up.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/net/Codes.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"
#include "client/subsys/copy/tool/RollButton.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/ChooseDiceTipPanel.h"
#include "client/subsys/copy/ui/popup/EventTipPanel.h"
#include "client/subsys/copy/ui/popup/ExitTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/PopupManager.h"
#include "client/subsys/copy/ui/popup/SelfMotionDiceTipPanel.h"
#include "client/subsys/copy/ui/popup/StateTipPanel.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::copy {

namespace {

using CopyAnimHelper::notice;

constexpr int kDiePrice = 10;

// The reply's callback is not tied to the run, so the record of open runs is corrected even if the
// screen has gone by then. For that reason it holds its own copy of copyId and asks for the panel
// again before it changes the menu. HasWin and the trigger at the end don't wait for the reply.
void giveUp(const std::string& copyId) {
    ActionManager::instance().leave();
    BattleModule::instance().GiveUpBattle(copyId, [copyId](const Value& reply) {
        catchUp::doubtGoods(); // It may have ended a fight first, and given what the talk after it brings.
        // The run leaves the record only when the server has agreed; after a failed reply it stays
        // listed, though the menu still changes.
        Value& openRuns = CopyProgressManager::instance().fileRecord();
        if (succeeded(reply) && openRuns.has(copyId))
            openRuns.remove(copyId);
        if (Game::instance().fightPanel())
            Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP);
    });
    CopyProgressManager::instance().HasWin();
    AneManager::instance().ane().trigger(AneType::MAP_DROP, copyId);
}

} // namespace

void FightPanel::onTriggerRoll() {
    if (m_isRunning)
        p_mapPanel->DoRoll();
}

// Asked when a question is answered that may have been open since before the last step. That step has ended
// the run, as long as the server says nothing else.
bool FightPanel::isOver() const {
    const ActionManager& actions = ActionManager::instance();
    return m_isEnding || (p_mapPanel->isEnd() && actions.isFollowed() && actions.unansweredBatches() > 0);
}

void FightPanel::onTool(int tool) {
    if (!m_isRunning) { // Not entered, or not yet: there is nothing to use a tool on, or to give up.
        if (tool == ToolBar::kExit)
            onExit();
        return;
    }
    if (tool == ToolBar::kState) {
        StateTipPanel& list = m_popupHelper->stateTip();
        list.updateData(p_mapPanel->buffControl().GetAllBuff(), {"LABEL_YES"});
        list.addToStage();
    } else if (tool == ToolBar::kDice) {
        ChooseDiceTipPanel& dice = m_popupHelper->chooseDiceTip();
        // The popup counts from 0 and the die from 1, so index 2 becomes face 3.
        dice.updateData(m_propData.dice, {"LABEL_NO"}, [this](int index) {
            if (!isOver())
                chooseDie(index + 1);
        });
        dice.addToStage();
    } else if (tool == ToolBar::kMedicine) {
        useMedicine();
    } else {
        exitHandler();
    }
}

// Only the reply to the step tells whether the die was one of the player's or a bought one.
void FightPanel::chooseDie(int face) {
    // With no die left the throw has to be paid for: at a count of 0, a paygold of 9 is refused
    // and 10 is enough. Nothing is deducted here.
    const bool isBought = m_propData.dice <= 0;
    if (p_uiLayer->teamBar->checkIsHaveWarn().isAllDown())
        return notice("FIGHT_ALLDEAD_USEHEAL");
    if (isBought && UserInfoManager::s_user()->paygold() < kDiePrice)
        return notice("FIGHT_NOT_GOLD_POINT");
    if (p_role->moveControl().isNeedChoose())
        return notice("FIGHT_CHOOSE_DIRECTION");
    // The last chosen die isn't settled yet: the player may have no other, and no diamonds to buy one.
    const bool isInDoubt = m_isDieUnsettled && ActionManager::instance().unansweredBatches() > 0;
    if (!p_mapPanel->canRoll() || isInDoubt)
        return notice("FIGHT_TOO_FAST");
    // ShowRollAnimation returns no result, so canRoll is asked once more: it was true just above,
    // and if it still is, no roll has begun.
    p_mapPanel->ShowRollAnimation(face, BattleMap::Face::Chosen);
    if (p_mapPanel->canRoll()) // Nothing rolls: there was not enough energy.
        return;
    // Set only once the die really rolls. Until the open batches are answered it blocks another
    // chosen die, but a throw that never started must not block the next one.
    m_isDieUnsettled = true;
    if (isBought)
        notice("FIGHT_BUY_DICE");
}

// Two callbacks share one reply. `spend` touches only the player's goods and is not bound to the
// run, while `show` works on the screen and falls silent when that is hidden. The team bar's
// change count is taken now, before the request, so that the healing can later be set against
// changes that came in between.
void FightPanel::useMedicine() {
    auto show = whileRunning([this, since = p_uiLayer->teamBar->changeCount()](const Value& reply) {
        onMedicineUsed(reply, since);
    });
    ActionManager::instance().flush();
    auto spend = [](const Value& reply) {
        // A medicine bought on the spot was never among the goods, so there is nothing to remove.
        if (reply["isBuy"] != 1)
            removeUsedProp(GoodsTypeEnum::HEALING);
    };
    BattleModule::instance().UseMedicine(p_cid, settling(spend, show));
}

// Sorts the reply into four outcomes: not enough money, any other failure, a team that is already
// full, and a real healing. The first two stop automatic play. A full team still has its bar
// refreshed, but returns before the medicine count is lowered.
void FightPanel::onMedicineUsed(const Value& reply, std::size_t changesBefore) {
    const std::string code = reply["r"].toText();
    if (code == Codes::ERR_NOT_ENOUGH_GAMEPOINT) {
        setSelftMotionDice(false); // It would ask for medicine again and again.
        return notice("ERROR_CODE_NOT_MONEY");
    }
    // If only the reply was lost, the medicine has gone all the same.
    const bool isGone = isMissing(reply) &&
                        GoodsExpandInfoManager::instance().getItem(GoodsTypeEnum::HEALING) < m_propData.heal;
    // The code for a full team is tested first, so succeeded() is never asked about it; it gets
    // its own notice further down.
    if (code != Codes::ERR_AMRY_FULL && !succeeded(reply, {}, Tell::Tip) && !isGone)
        return setSelftMotionDice(false);
    m_members = {}; // Else a fight that is still being shown would set its own, older figures.
    p_uiLayer->teamBar->healAsOf(changesBefore);
    if (code == Codes::ERR_AMRY_FULL)
        return notice("ERROR_CODE_AMRY_FULL");
    if (reply["isBuy"] == 1) {
        notice("FIGHT_RECOVER_ALL");
    } else {
        // The panel keeps its own count beside the goods, and it must not fall below 0 when it was
        // already there.
        m_propData.heal = std::max(0, m_propData.heal - 1);
        notice(LanguageHelper::T2("FIGHT_RECOVER_INFO", m_propData.heal));
    }
    playSound("recover_cell");
    CopyAnimHelper::playCure(p_mapPanel->animLayer(), p_role->standTile());
    p_uiLayer->toolBar->setMedicineCount(m_propData.heal);
}

// Works by toggling, so it acts only when the state differs. Switching off takes effect at once,
// but switching on merely opens the question. Outside a run it changes nothing, as the handler
// returns early.
void FightPanel::setSelftMotionDice(bool isOn) {
    if (isOn != m_isSelfMotionSelect)
        onSelfMotionHandler();
}

void FightPanel::onSelfMotionHandler() {
    if (!m_isRunning)
        return;
    if (m_isSelfMotionSelect)
        return showSelfMotion(false);
    SelfMotionDiceTipPanel& question = m_popupHelper->selfMotionTip();
    // Button 0 is yes; any other answer leaves automatic play off.
    question.updateData({"LABEL_YES", "LABEL_NO"}, [this](int button) {
        if (button == 0)
            showSelfMotion(true);
    });
    question.addToStage();
}

// The flag, both buttons and m_autoPlay change together here. Setting the flag alone would leave
// the buttons showing one state while the other is in force.
void FightPanel::showSelfMotion(bool isOn) {
    m_isSelfMotionSelect = isOn;
    p_uiLayer->selfMotionBtn->setButtonState(isOn);
    p_rollBtn->setAuto(isOn);
    if (isOn)
        m_autoPlay.start();
    else
        m_autoPlay.stop();
}

// The panel is made at the first call and kept. Closing it only hides it and takes it out of the
// popup list, so a later call fills the same object with new data.
void FightPanel::onShowEventTips() {
    if (!p_eventTipPanel) {
        p_eventTipPanel = make<EventTipPanel>();
        p_eventTipPanel->onClose = whileAlive([this] { onCloseEventTipPanel(); });
    }
    p_eventTipPanel->updateData(p_cid);
    p_eventTipPanel->show();
    PopupManager::instance().addBox(p_eventTipPanel);
}

void FightPanel::onCloseEventTipPanel() {
    p_eventTipPanel->hide();
    PopupManager::instance().removeBox(*p_eventTipPanel);
}

void FightPanel::exitHandler() {
    ExitTipPanel& choice = m_popupHelper->exitTip();
    // Button 0 leaves for now, 1 goes on to the second question, and 2 does nothing. If the run
    // has ended while the choice stood open, all three are ignored.
    choice.updateData({"LABEL_TEMP_OUT", "LABEL_OUT", "LABEL_NO"}, whileAlive([this](int button) {
                          if (isOver())
                              return;
                          if (button == 0)
                              onExit();
                          else if (button == 1)
                              askToGiveUp();
                      }));
    choice.addToStage();
}

// Only changes the menu: unlike giveUp it sends no request and leaves the record of open runs
// alone.
void FightPanel::onExit() {
    Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP);
}

void FightPanel::askToGiveUp() {
    // The callback must remove the box, but Confirm returns the box only after it has been given
    // the callback. The shared slot bridges this: it is filled right after the call and read when
    // an answer comes.
    auto box = std::make_shared<MessageBox*>();
    auto answer = whileRunning([this, box](int button) {
        // Removed before the answer is looked at, so the question closes on no as well as on yes.
        PopupManager::instance().removeBox(**box);
        if (button != 0 || isOver())
            return;
        // Automatic play stops first, so that it doesn't go on rolling while the reply to giving
        // up is awaited.
        setSelftMotionDice(false);
        giveUp(p_cid);
    });
    *box = MessageService::instance().Confirm(
        LanguageHelper::T("TIPS"), LanguageHelper::T("FIGHT_SURE_OUT"), answer,
        {LanguageHelper::T("LABEL_OUT"), LanguageHelper::T("LABEL_WRONG")});
    PopupManager::instance().addBox(*box);
}

} // namespace client::copy
