/*
 * Records what is played on a board as a list of actions and sends it to the server in batches.
 * Actions gather in an open batch until a stand or an event closes it and puts it in a queue.
 * Normally one batch is on its way at a time, and its reply sends the next, while `flush` and
 * `leave` empty the queue without waiting. A run number travels with each batch, so that a reply
 * can be matched to the run it belongs to.
 */
#include "client/subsys/copy/fightPanelClass/ActionManager.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/copy/fightPanelClass/Actions.h"
#include "client/subsys/copy/utils/MapData.h"
#include "client/subsys/copy/utils/PropControl.h"
#include "client/utils/data/GoodsTypeEnum.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client::copy {

namespace {

// Credits and takes what the server has decided, even when the player has left the screen.
void settle(const Value& outcome, const Value& earned) {
    for (const Value& goods : earned.items())
        GoodsHelper::getGoods(goods);
    if (outcome["fight"].isTrue())
        GoodsHelper::getGoods(outcome["reward"]);
    if (outcome["isBuyDice"] == 0)
        removeUsedProp(GoodsTypeEnum::DICE);
}

} // namespace

ActionManager& ActionManager::instance() {
    return engine::service<ActionManager>();
}

bool ActionManager::areFaces(std::string_view faces) {
    return !faces.empty() && faces.find_first_not_of("123456") == std::string_view::npos;
}

// The faces are checked before any member changes, so a throw leaves the earlier state as it was.
// Batches of an earlier run that still wait here are dropped.
void ActionManager::Init(std::string copyId, const Value& entry) {
    std::string faces = entry["roll"].toText();
    if (!areFaces(faces))
        throw BadMap("the run's dice are \"" + faces + '"');
    m_copyid = std::move(copyId);
    m_randomstr = std::move(faces);
    m_randomindex = std::max(0, entry["rollindex"].toInt());
    ++m_run;
    m_onTheirWay = 0;
    m_hasFailed = false;
    m_waitsubmit.clear();
    ClearAction();
}

int ActionManager::Roll() {
    // Wrapping comes before the read, so the index may rest one past the end: with faces "352" and
    // index 3, 3 % 3 = 0 deals a 3 and leaves 1. `Init` refuses an empty text, which would make
    // this a division by zero.
    m_randomindex %= static_cast<int>(m_randomstr.size());
    const int face = m_randomstr[m_randomindex++] - '0';
    addAction(RollAction(face));
    return face;
}

// Leaves the index alone, so the next `Roll` deals the same face that it would have dealt without
// this one.
int ActionManager::CustomRoll(int face) {
    addAction(CustomRollAction(face));
    return face;
}

void ActionManager::ChooseDirction(GridPoint direction) {
    addAction(ChooseDirctionAction(direction));
}

void ActionManager::MonsterDone(GridPoint point, const Value& choices) {
    addAction(MonsterDoneAction(point, choices));
}

void ActionManager::StandTile(GridPoint point, bool isActive) {
    addAction(StandAction(point, isActive));
    closeBatch();
}

void ActionManager::EventDone(GridPoint point, std::string_view activeStr, const Value& choices) {
    addAction(EventDoneAction(point, activeStr, choices));
    closeBatch();
}

void ActionManager::flush() {
    while (!m_waitsubmit.empty() && !m_hasFailed)
        sendOldest();
}

void ActionManager::leave() {
    isInBattemap = false;
    // Must come before the run number changes, as each batch takes the current number with it. The
    // open batch is not sent.
    flush();
    ++m_run; // Replies to these batches may come when the next run has begun.
}

// A batch on its way has left the queue and is not counted. One roll in the open batch and two in
// a waiting one give 3.
int ActionManager::unsentRolls() const {
    const auto rollsIn = [](const Batch& batch) {
        return std::ranges::count_if(batch.actions.items(), [](const Value& action) {
            const auto type = static_cast<ActionEnum>(action["t"].toInt());
            return type == ActionEnum::ROLL || type == ActionEnum::CUSTOM_ROLL;
        });
    };
    auto rolls = rollsIn(m_open);
    for (const Batch& batch : m_waitsubmit)
        rolls += rollsIn(batch);
    return static_cast<int>(rolls);
}

void ActionManager::addAction(const ActionBase& action) {
    m_open.actions.append(action.GetVailFormat());
}

void ActionManager::closeBatch() {
    m_waitsubmit.push_back(std::exchange(m_open, {}));
    Submit();
}

void ActionManager::Submit() {
    if (!m_waitsubmit.empty() && m_onTheirWay == 0 && !m_hasFailed)
        sendOldest();
}

void ActionManager::sendOldest() {
    // The books are in order before the call, so even a reply that came during it would find the
    // right count and queue.
    ++m_onTheirWay;
    const Batch batch = std::move(m_waitsubmit.front());
    m_waitsubmit.pop_front();
    auto onReply = [this, earned = batch.earned, run = m_run](const Value& reply) {
        onSubmitCallBack(reply, earned, run);
    };
    BattleModule::instance().SubmitLocalData(m_copyid, batch.actions, onReply);
}

void ActionManager::onSubmitCallBack(const Value& reply, const Value& earned, int run) {
    // Settled before the run is compared, as the goods are due whichever run is on now.
    if (isDone(reply))
        settle(reply["d"], earned);
    else
        catchUp::doubtGoods(); // Some of it may have been played all the same.
    // The count is not lowered here, since it may already belong to a newer run. After a refusal,
    // replies to other batches also end here, so the player is alerted once.
    if (run != m_run || !isFollowed()) {
        if (reply["d"].has("progress"))
            CopyProgressManager::instance().updateProgress(reply["d"]["progress"]);
        return;
    }
    --m_onTheirWay;
    if (!isDone(reply)) {
        m_hasFailed = true;
        say::alert(say::why(reply, "ERROR_CODE_FAILED"),
                   [] { Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP); });
        return;
    }
    // Works on a copy, so a handler that replaces `OnSubmitHandle` does not destroy itself while
    // it runs.
    if (const auto handle = OnSubmitHandle)
        engine::guarded("the reply to a step", [&] { handle(reply); });
    Submit();
}

} // namespace client::copy
