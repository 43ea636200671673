/*
 * Runs the dungeon part of the lessons, one step per visit: onShow picks the running step into
 * m_stepName, and the later callbacks branch on that name. Depending on the step, it brings
 * helpers into the prologue, teaches after a lost fight, or leads to the events of an elite
 * journey. Server answers arrive in onActionSubmitHandle, which ends a step or moves it on and
 * then refreshes locks and hints. An empty m_stepName means that no lesson is going on.
 */
#include "client/managers/guide/panels/fight/StrongGuideFightPanel.h"

#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideFightRecord.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/fight/StrongGuideMonsterTileCell.h"
#include "client/module/BagModule.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/fightPanelClass/cells/MonsterTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/TileCellManager.h"
#include "client/subsys/copy/tool/RollButton.h"
#include "client/subsys/copy/ui/MessageBar.h"
#include "client/subsys/copy/ui/SelfMotionButton.h"
#include "client/subsys/copy/ui/TeamBar.h"
#include "client/subsys/copy/ui/ToolBar.h"
#include "client/subsys/copy/ui/ToolButton.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/EventTipPanel.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "client/subsys/fight/FightCard.h"
#include "client/subsys/fight/Team.h"
#include "client/utils/Hooks.h"
#include "client/utils/data/CardInfo.h"

#include <utility>

namespace client::guide {

namespace {

using namespace GuideType;
using copy::TileCellManager;

constexpr double kSecondsAfterBuff = 0.3;

constexpr copy::GridPoint kFirstHelperAt{9, 6};
constexpr copy::GridPoint kSecondHelperAt{12, 10};
constexpr copy::GridPoint kBossAt{18, 11};
constexpr int kHelperExp = 10'000'000;
constexpr int kHelperLevelLimit = 80;

constexpr copy::GridPoint kDefeatAt{24, 20};
constexpr engine::Rectangle kUpgradeAnswer{85, 560, 140, 73};

constexpr engine::Rectangle kEventsButton{416, 247, 85, 86};
constexpr engine::Point kEventOfFirstElite{1360, 935};
constexpr engine::Point kEventOfSecondElite{700, 1800};
constexpr double kSecondsToNextMask = 1;
constexpr double kSecondsToLook = 2;

template <class Cell>
void meetMonstersAs() {
    // The table is shared by all boards, so a replaced class stays in force until onDispose puts
    // the ordinary one back.
    TileCellManager::MAPPER()[copy::CellTypes::MONSTER] = TileCellManager::classOf<Cell>;
}

} // namespace

void StrongGuideFightPanel::checkAutoBtnOpen() {
    // Outside the prologue the button is usable from the start.
    if (steps().getIsLineStepComplete(kAutoRollKey) || p_cid != journeys::kPrologue)
        setUsable(*uiLayer().selfMotionBtn, true);
    else
        lockAutoRoll();
}

void StrongGuideFightPanel::onShow() {
    m_stepName = firstRunning({COPY_OPERATE, COPY_OPERATE_2, FRAG_OPERATION_1, JYCOPY});
    if (m_stepName == JYCOPY && !journeys::teachesEvents(p_cid))
        m_stepName = {}; // This journey doesn't teach events.
    // Must precede FightPanel::onShow: cells made before the change would be of the ordinary
    // class.
    if (m_stepName == COPY_OPERATE)
        meetMonstersAs<StrongGuideMonsterTileCell>();
    FightPanel::onShow();

    if (m_stepName == COPY_OPERATE) {
        board().onStandTileNoEffect = [this](copy::GridPoint tile) { meetHelpers(tile); };
        leadToFirstRoll();
    } else if (m_stepName == COPY_OPERATE_2) {
        leadToFirstRoll();
    } else if (m_stepName == FRAG_OPERATION_1) {
        board().onStandTileNoEffect = [this](copy::GridPoint) { teachAfterDefeat(); };
    } else if (m_stepName == JYCOPY) {
        followEvents();
    }
}

void StrongGuideFightPanel::onDispose() {
    meetMonstersAs<copy::MonsterTileCell>();
    FightPanel::onDispose();
}

void StrongGuideFightPanel::onCloseEventTipPanel() {
    FightPanel::onCloseEventTipPanel();
    if (m_stepName != JYCOPY)
        return;
    // Cleared first, so that a leadToEvents that is still waiting for a message box to close gives
    // up at its first test.
    m_stepName = {};
    uiLayer().msgBar->onClickShowChild = uiLayer().msgBar->onClickEventsBtn = nullptr;
    uiLayer().msgBar->showRow(false); // It would lie over what is talked about.
    m_script->unlock();
    m_script->removeMask();
    m_script->talk("shijian1", [] {
        report(JYCOPY);
        steps().onLineComplete();
    });
}

void StrongGuideFightPanel::onActionSubmitHandle(const Value& reply) {
    FightPanel::onActionSubmitHandle(reply);
    const Value& outcome = reply["d"];
    // A step ends only with a win in its own journey: COPY_OPERATE in the prologue, COPY_OPERATE_2
    // in the second. Winning elsewhere leaves it running.
    const bool endsStep = (m_stepName == COPY_OPERATE && p_cid == journeys::kPrologue) ||
                          (m_stepName == COPY_OPERATE_2 && p_cid == journeys::kSecond);
    if (endsStep && outcome.has("end") && outcome["win"] == 1) {
        reportThenComplete(m_stepName);
    } else if (m_stepName == FRAG_OPERATION_1) {
        // The exit stays locked as long as the lesson of the lost fight is still to come.
        setUsable(*uiLayer().toolBar->btns[copy::ToolBar::kExit], !board().check3Boss1NotDie());
    } else if (m_stepName == JYCOPY) {
        leadToEvents();
    }
    // Repeated after every answer, because what the player knows may change with the tile he
    // stands on.
    checkAutoBtnOpen();
    lockUnknownTools();
    hintAtRoll(outcome, kSecondsAfterBuff);
}

// Also tried here, because the captain may have come to rest before the box opens.
void StrongGuideFightPanel::onLoseTipsPanelShow() {
    if (m_stepName == FRAG_OPERATION_1)
        m_script->after(0, [this] { teachAfterDefeat(); });
}

// The exit may be locked, and a roll is what he can try again.
void StrongGuideFightPanel::onFightRefused() {
    m_script->maskAround(rollBtn());
}

void StrongGuideFightPanel::leadToFirstRoll() {
    setUsable(*uiLayer().msgBar, false);
    setUsable(*uiLayer().toolBar->btns[copy::ToolBar::kExit], false);
    m_script->maskAround(rollBtn());
}

// The tile decides who joins: at (9, 6) card "14000006" takes slot 1 with an army of 3180, at (12,
// 10) card "15000004" takes slot 2 with 1180.
void StrongGuideFightPanel::meetHelpers(copy::GridPoint tile) {
    if (tile == kFirstHelperAt) {
        addHelper(1, "14000006", 3180);
    } else if (tile == kSecondHelperAt) {
        if (!steps().getIsStepComplete(StrongGuideMonsterTileCell::kHelpHasCome))
            report(StrongGuideMonsterTileCell::kHelpHasCome);
        addHelper(2, "15000004", 1180);
    } else if (tile == kBossAt) {
        BagModule::instance().FreshLocalData();
    }
    // Tested on every such tile, not just where the second helper joins, so the record is also
    // chosen when the help had come on an earlier visit.
    if (!steps().getStepStateByStepName(StrongGuideMonsterTileCell::kHelpHasCome).empty())
        GuideFightRecord::instance().setCurRecordId(GuideFightRecord::kPrologueBoss);
}

// Changes only the team bar; the server's team stays as it is.
void StrongGuideFightPanel::addHelper(int slot, std::string_view cardId, int army) {
    copy::TeamBar& bar = *uiLayer().teamBar;
    // With no team there is nothing to join, and the helper is left out.
    const Ref<fight::Team> team = bar.serverFightTeam();
    if (!team)
        return;
    const auto card = make<CardInfo>(Value::list({"", cardId, kHelperExp, 0, 0}));
    card->lvLimit = kHelperLevelLimit;
    team->cards[slot] = make<fight::FightCard>(card, Value());
    team->cards[slot]->Card::SetFightArmy(army, army);
    bar.UpdateData(team);
}

void StrongGuideFightPanel::teachAfterDefeat() {
    // The flag is exchanged last, so a call that comes too early, before the defeat or away from
    // its tile, doesn't use up the lesson. Both callers may therefore try freely, and only the
    // first fitting call teaches.
    if (!p_onFightLose || board().role().standTile().point != kDefeatAt ||
        std::exchange(m_hasTaughtDefeat, true))
        return;
    CopyProgressManager::instance().copyPprogress().set(journeys::kFirstElite, CopyProgressManager::kDone);
    m_script->maskOverBox({}); // The next screen teaches only what has begun by then.
    // The empty hole above leaves nothing in the box to tap until the report is answered; then the
    // upgrade answer is opened.
    reportThenComplete(FRAG_OPERATION_1,
                       m_script->whileAlive([this] { m_script->maskOverBox(kUpgradeAnswer); }));
}

// The hand comes with the answer to the first stand. A roll before that would lead away from it.
void StrongGuideFightPanel::followEvents() {
    m_releaseRoll = board().holdRoll();
    // Opening the row calls leadToEvents again, which moves the hand from the bar's button to the
    // events button.
    uiLayer().msgBar->onClickShowChild = m_script->whileAlive([this] { leadToEvents(); });
    uiLayer().msgBar->onClickEventsBtn = m_script->whileAlive([this] { showEventPlace(); });
}

void StrongGuideFightPanel::leadToEvents() {
    if (m_stepName != JYCOPY) // He has found them by himself.
        return;
    if (MessageBoxManager::instance().isAnyShowing()) // It would lie between the hand and its button.
        return m_script->after(0, [this] { leadToEvents(); });
    m_script->lockFor(kSecondsToNextMask, [this] {
        // Asked a second time, because a box may have opened during the second of waiting.
        if (MessageBoxManager::instance().isAnyShowing())
            return leadToEvents();
        setSelftMotionDice(false); // It would walk on while he listens.
        // leadToEvents can run several times, but the hold on the roll is released once; later
        // passes find the member empty.
        tell(std::exchange(m_releaseRoll, nullptr));
        copy::MessageBar& bar = *uiLayer().msgBar;
        // lockUnknownTools may have locked the bar after the same answer, and the hand would then
        // point at a dead button.
        setUsable(bar, true);
        if (bar.isRowShown())
            m_script->mask(kEventsButton);
        else
            m_script->maskAround(*bar.child("messages"));
    });
}

// Moves the view to the event, rests there for 2 seconds, talks, and then points at the button
// that closes the event panel. onCloseEventTipPanel finishes the step.
void StrongGuideFightPanel::showEventPlace() {
    m_script->lock();
    m_script->removeMask();
    auto explain = [this] {
        m_script->talk("shijian", [this] { m_script->maskAround(*p_eventTipPanel->cancelBtn); });
    };
    board().mapMoveControl().MoveViewTo(
        p_cid == journeys::kSecondElite ? kEventOfSecondElite : kEventOfFirstElite,
        m_script->whileAlive([this, explain] { m_script->lockFor(kSecondsToLook, explain); }));
}

} // namespace client::guide
