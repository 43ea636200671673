/*
 * Decides, after an answer from the server, when the roll hint comes and which controls are dimmed
 * and dead to touch. HintingFightPanel holds the steps that its subclasses combine, and
 * WeakGuideFightPanel runs them in otherGuide. The board must be a GuideBattleMap, as the
 * constructor arranges, because board() casts to it unchecked.
 */
#include "client/managers/guide/panels/fight/BoardHints.h"

#include "client/managers/CopyProgressManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/subsys/copy/ui/MessageBar.h"
#include "client/subsys/copy/ui/SelfMotionButton.h"
#include "client/subsys/copy/ui/ToolBar.h"
#include "client/subsys/copy/ui/ToolButton.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/BeetleTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/StateTipPanel.h"

namespace client::guide {

namespace {

constexpr double kLockedAlpha = 0.5;
constexpr double kSecondsAfterFight = 2;
constexpr double kSecondsAfterBuff = 0.6;

} // namespace

HintingFightPanel::HintingFightPanel() {
    battleMapClass = [] { return make<GuideBattleMap>(); };
}

void HintingFightPanel::setUsable(engine::DisplayObject& control, bool isUsable) {
    control.setAlpha(isUsable ? 1 : kLockedAlpha);
    control.setTouchable(isUsable);
}

// The first matching case wins: an outcome with both "map.buff" and "fight" waits for the state
// pop-up to close, not for the 2 seconds after a fight. A won or empty step hints at once, unless
// automatic rolling is on.
void HintingFightPanel::hintAtRoll(const Value& outcome, double secondsAfterBuff) {
    auto hintAfter = [this](double seconds) {
        return whileAlive([this, seconds] { board().checkRollBefore3Done(seconds); });
    };
    if (outcome.has("map.buff"))
        popupHelper()->stateTip().onHideAndGuide = hintAfter(secondsAfterBuff);
    else if (outcome.has("fight"))
        board().checkRollBefore3Done(kSecondsAfterFight);
    else if (outcome.has("bettle"))
        popupHelper()->beetleTip().onHideAndGuide = hintAfter(0);
    else if (((outcome.has("progress") && outcome["win"] == 1) || outcome.isEmpty()) && !m_isSelfMotionSelect)
        board().checkRollBefore3Done(0);
}

void HintingFightPanel::lockUnknownTools() {
    // These checks are more than questions: each may also show its hint and record it.
    setUsable(*uiLayer().msgBar, board().check2Boss2Die());
    setUsable(*uiLayer().toolBar->btns[copy::ToolBar::kDice], board().check2Boss1Die());
}

// While automatic rolling is on, the button stays usable, so that the player can switch it off.
void HintingFightPanel::lockAutoRoll() {
    setUsable(*uiLayer().selfMotionBtn, m_isSelfMotionSelect);
    // A player who has finished the third journey gets the key reported without a hint.
    if (CopyProgressManager::instance().isDone(journeys::kThird))
        report(kAutoRollKey);
}

void WeakGuideFightPanel::checkAutoBtnOpen() {
    if (steps().getIsLineStepComplete(kAutoRollKey))
        setUsable(*uiLayer().selfMotionBtn, true);
    else
        lockAutoRoll();
}

void WeakGuideFightPanel::onActionSubmitHandle(const Value& reply) {
    // Comes first, so that the pop-ups' closing callbacks are set before the base class handles
    // the same reply.
    otherGuide(reply);
    FightPanel::onActionSubmitHandle(reply);
}

void WeakGuideFightPanel::otherGuide(const Value& reply) {
    hintAtRoll(reply["d"], kSecondsAfterBuff);
    checkAutoBtnOpen();
    board().checkHealRed();
    lockUnknownTools();
}

} // namespace client::guide
