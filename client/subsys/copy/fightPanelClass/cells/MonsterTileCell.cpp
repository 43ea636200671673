/*
 * Runs the meeting with a monster as a queue of steps: a dialog before, the fight, a dialog after.
 * Execute stores the visit in the `p_` fields, onActiveChecked fills `p_actionline`, and next
 * takes one step off it at a time. A step must lead to next or abort, directly or from its
 * callback, or the visit never ends. The fields hold one visit, so a second must not begin before
 * finish or abort has closed the first.
 */
#include "client/subsys/copy/fightPanelClass/cells/MonsterTileCell.h"

#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"
#include "client/subsys/copy/fightPanelClass/cells/DialogReward.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/subsys/fight/BattleRoad.h"

namespace client::copy {

namespace {

std::string masterOf(const std::string& roundId) {
    // The chapter id is the part before the underscore: "3_2" belongs to chapter "3". An id
    // without one is taken whole, because find then gives npos.
    const Ref<ChapterConfigInfo> chapter =
        CopyConfigManager::instance().getChapterInfoByID(roundId.substr(0, roundId.find('_')));
    for (std::size_t i = 0; chapter && i < chapter->rounds.size(); ++i) {
        if (chapter->rounds[i].text() == roundId)
            return chapter->masters[i].toText();
    }
    return {};
}

} // namespace

// `monsterid` is worked out from `roundid`, so `roundid` must be declared before it in the class:
// members are initialised in the order of declaration.
MonsterTileCell::MonsterTileCell(const Value& source)
    : TileCellBase(source), roundid(parmas["roundid"].toText()), monsterid(masterOf(roundid)) {
    chooseDialogs("");
}

void MonsterTileCell::Execute(const CellVisit& visit) {
    // A beaten monster neither asks the server nor fights again.
    if (istrigged)
        return visit.complete({.isActive = false});
    p_map = &visit.map;
    p_role = &visit.role;
    p_tile = &visit.tile;
    p_fightData = visit.encounter;
    p_callback = visit.callback;
    // Neither won nor lost yet. finish shows the tip for losers on 0 alone, so a captain who is
    // sent away before the fight doesn't get it.
    p_fightresult = kNotFought;
    ActionManager::instance().flush();
    BattleModule::instance().CheckActive(
        p_map->copyid, point.tile(), whileRunning([this](const Value& reply) { onActiveChecked(reply); }));
}

// The suffix picks a variant of all three dialogs at once: "2" reads "befordialogid2" and its two
// companions. An empty suffix reads the plain names.
void MonsterTileCell::chooseDialogs(const std::string& suffix) {
    dialogBefor = dialogIdIn(parmas["befordialogid" + suffix]);
    dialogAfterWin = dialogIdIn(parmas["afterwindialogid" + suffix]);
    dialogAfterLose = dialogIdIn(parmas["afterlosedialogid" + suffix]);
}

void MonsterTileCell::onActiveChecked(const Value& reply) {
    if (!succeeded(reply))
        return abort();
    p_isactive = reply["a"][0].isTrue();
    // The fight and what follows it are queued even when the server calls the event inactive; the
    // dialogs are what is then left out.
    p_actionline = {&MonsterTileCell::fightNpc, &MonsterTileCell::showDialogWinOrLose};
    if (p_isactive) {
        p_activeStr = reply["a"][1].toText();
        chooseDialogs(p_activeStr.empty() ? "" : p_activeStr.substr(p_activeStr.size() - 1));
        // Goes to the front, because it has to be over before the fight is asked for.
        p_actionline.push_front(&MonsterTileCell::showDialogBefor);
    }
    next();
}

void MonsterTileCell::next(bool isSendTo) {
    if (isSendTo) {
        // Being sent away ends the visit, and the steps still in the queue are not run.
        p_role->SendRoleTo(*p_map, *p_tile, p_map->dialogControl().sendtoPointDirection());
        return finish(isSendTo);
    }
    if (!p_actionline.empty()) {
        const auto step = p_actionline.front();
        // Taken off before it runs, since a step may call next again before it returns, as
        // showDialogBefor does without a dialog. Left in the queue, it would be run over and over.
        p_actionline.pop_front();
        return (this->*step)();
    }
    if (p_fightData)
        p_fightData->onComplete();
    finish(isSendTo);
}

void MonsterTileCell::showDialogBefor() {
    if (dialogBefor.empty())
        return next();
    p_map->dialogControl().ShowDialog(dialogBefor,
                                      std::bind_front(&MonsterTileCell::onDialogBeforComplete, this));
}

void MonsterTileCell::showDialogWinOrLose() {
    const bool hasWon = p_fightresult == 1;
    // The winner steps onto the monster's tile, the loser stays in front of it.
    p_role->moveControl().BreakMove(hasWon ? 1 : 0);
    // The tile is picked before the dialog opens, so this does not depend on how the dialog ends.
    if (hasWon)
        p_tile->pick();
    DialogControl& dialogs = p_map->dialogControl();
    if (!p_isactive || (hasWon ? dialogAfterWin : dialogAfterLose).empty()) {
        next();
    } else if (hasWon) {
        // Only the winner's dialog gets a reward handler. It waits for the flying items, so next,
        // and with it finish, comes after they have landed.
        dialogs.ShowDialog(dialogAfterWin, std::bind_front(&MonsterTileCell::onDialogWinComplete, this),
                           dialogRewardOf(*p_map, GoOn::WhenItemsLanded));
    } else {
        dialogs.ShowDialog(dialogAfterLose, std::bind_front(&MonsterTileCell::onDialogLoseComplete, this));
    }
}

void MonsterTileCell::onDialogBeforComplete(bool isSendTo, const Value& actions) {
    // The answers are filed under the dialog's id: fightNpc sends those given before the fight,
    // and finish reports the whole collection.
    p_dialogAction.set(dialogBefor, actions);
    next(isSendTo);
}

void MonsterTileCell::onDialogWinComplete(bool isSendTo, const Value& actions) {
    p_dialogAction.set(dialogAfterWin, actions);
    next(isSendTo);
}

void MonsterTileCell::onDialogLoseComplete(bool isSendTo, const Value& actions) {
    p_dialogAction.set(dialogAfterLose, actions);
    next(isSendTo);
}

void MonsterTileCell::fightNpc() {
    BattleModule::instance().FightNpc(
        p_map->copyid, point.tile(), p_dialogAction[dialogBefor],
        creditingWhenLate(whileRunning([this](const Value& reply) { onFightCallBack(reply); }), isDone));
}

void MonsterTileCell::onFightCallBack(const Value& reply) {
    if (!succeeded(reply))
        return abort();
    FightPanel& screen = fightPanel();
    screen.uiLayer().teamBar->playWardSound(false);
    screen.setBgSound(false);
    // Whatever is not a win of 1 counts as a loss. A win also sets `istrigged`, which makes
    // Execute turn later visits away.
    p_fightresult = reply["win"] == 1 ? 1 : 0;
    istrigged = p_fightresult == 1;
    // Before the battle starts: one that can't be shown ends inside the call that starts it.
    screen.MakeActionResult(Value::object({{"d", Value::object({{"members", reply["members"]}})}}));
    // The fight uses up its buffs whether it was won or lost.
    p_map->buffControl().reduceFightBuff();
    playEnterMovie();
    // Runs when the battle is over: the reward is added and the background sound returns only
    // then, and next goes on to the dialog after the fight. `reward` is copied because the reply
    // may be gone by that time.
    auto goOn = whileRunning([this, &screen, reward = reply["reward"]] {
        screen.propControl().addFrom(reward);
        screen.setBgSound(true);
        next();
    });
    getPlayerRechord({.recordId = reply["recordid"].toText(),
                      .ending = {.result = fight::PKResultInfo(reply["reward"]), .onDone = goOn}});
}

void MonsterTileCell::playEnterMovie() {
    fight::AttackMoviePlayManager::instance().PlayEnterEffect({}, monsterid);
}

void MonsterTileCell::getPlayerRechord(fight::Battle battle) {
    fight::playBattle(std::move(battle));
}

void MonsterTileCell::finish(bool isSendTo) {
    // The report comes before the callback, so it is made before the visitor hears that the visit
    // is over.
    ActionManager::instance().MonsterDone(point, p_dialogAction);
    if (p_callback) // A monster that was not beaten stays, also under the captain's feet.
        p_callback({.isActive = istrigged, .isSendToOtherPoint = isSendTo});
    fightPanel().updateTeam();
    if (p_fightresult == 0)
        fightPanel().loseTip();
}

// The server has refused, and nothing was fought: the captain stops where he is, and may roll again.
void MonsterTileCell::abort() {
    // Empties the queue, so that no leftover step can start a fight after the refusal. Unlike
    // finish, this reports nothing to ActionManager, but it still tells both the encounter and the
    // visitor that it is over.
    p_actionline.clear();
    p_role->moveControl().BreakMove();
    if (p_fightData)
        p_fightData->onComplete();
    if (p_callback)
        p_callback({.isActive = false});
    fightPanel().onFightRefused();
}

} // namespace client::copy
