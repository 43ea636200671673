/*
 * Runs the prison's three towers, from the list of rows to the end of a chain of bouts. `onPlay`
 * leads to `startBout`, which asks the server for a bout; `playBout` replays it, and
 * `onBoutSettled` then starts the next bout, finishes the chain or breaks it off. All of them
 * share `m_data`, whose `unComplete` names the tower under way, so that `running` works only
 * between the start of a chain and `finish`. Opening the screen loads the data and offers to take
 * up a chain that was left.
 */
#include "client/subsys/prisonEscape/PrisonEscapePanel.h"

#include <algorithm>
#include <array>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/PrisonEscapeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/activity/DesPanel.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/utils/LanguageHelper.h"

namespace client::prisonEscape {

namespace {

constexpr Pictures kPictures{"prison_escape"};
constexpr engine::Point kDescriptionPos{20, 114};
constexpr engine::Point kFirstRow{20, 728};
constexpr engine::Point kRowStep{0, -162}; // Upwards: one tower stands above the other.
constexpr std::array<activity::DesPanel::Prize, 3> kPrizes{
    {{"user", "exp"}, {"other", "train"}, {"user", "gamepoint"}}};
constexpr std::string_view kTowerNames[] = {"勇者之塔", "地狱之塔", "炼狱之塔"};
// `playBout` counts this down: the resumed bout takes it from 2 to 1, the next from 1 to 0, and
// both begin on an empty field; the third doesn't.
constexpr int kFreshFieldsAfterResuming = 2;

} // namespace

PrisonEscapePanel::Assets PrisonEscapePanel::createNeedSkinInfos() {
    return atlasFiles({"texture/prison_escape/prison_escape"});
}

void PrisonEscapePanel::onShow() {
    // The view is built only on the first showing, the data is loaded on each.
    if (!std::exchange(p_isCreated, true))
        build();
    load([this] { updateDisplay(); });
}

void PrisonEscapePanel::homeHandler() {
    Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY);
}

void PrisonEscapePanel::updateDisplay() {
    showTowers();
    // Floor 0 means that no chain was left, so there is nothing to resume.
    if (m_data->unComplete.floor == 0)
        return;
    say::alert(unfinishedText(), whileAlive([this] {
                   m_freshFields = kFreshFieldsAfterResuming;
                   // The bout was already fought and its record came with the data, so it is
                   // replayed without a new request to `Fight`.
                   playBout(Start::ByPlayer);
                   onStartFight();
               }));
}

void PrisonEscapePanel::build() {
    auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"]});
    frame->onHome = whileAlive([this] { homeHandler(); });
    frame->content().add<activity::DesPanel>(kDescriptionPos, kPictures, "warden", kPrizes);
    for (int floor = 1; floor <= std::ssize(kTowerNames); ++floor) {
        // Rows are added from floor 1 up, so floor n is at index n - 1, as `showTowers` expects.
        p_listItems.push_back(
            frame->content().add<activity::LevelRow>(kFirstRow + kRowStep * (floor - 1), kPictures, floor));
        p_listItems.back()->onPlay = whileAlive([this, floor] { onPlay(floor); });
    }
    // A refresh only redraws the rows; going through `updateDisplay` could ask about the
    // unfinished chain again.
    catchUp::whenOutdated(*this, [this] { load([this] { showTowers(); }); });
}

void PrisonEscapePanel::load(std::function<void()> then) {
    PrisonEscapeModule::instance().GetMainInfo(whileAlive([this, then = std::move(then)](const Value& reply) {
        // On failure `then` isn't called and the previous data, if there is any, stays in place.
        if (!isDone(reply))
            return say::alert("PRISON_GETINFO_FAIL");
        m_data.emplace(reply);
        then();
    }));
}

void PrisonEscapePanel::showTowers() {
    for (const ListItemData& tower : m_data->listData)
        p_listItems[tower.index - 1]->show(tower.engry, tower.leaveNum);
}

std::string PrisonEscapePanel::unfinishedText() const {
    const UnCompleteData& chain = m_data->unComplete;
    return LanguageHelper::T2("PRISON_NOT_FINISH", kTowerNames[chain.floor - 1], chain.fightData.bout);
}

void PrisonEscapePanel::onPlay(int floor) {
    // The rows can be pressed before the first reply has arrived.
    if (!m_data)
        return;
    // Only one chain can be open at a time: while one is, the other towers just name it.
    if (m_data->unComplete.floor > 0 && m_data->unComplete.floor != floor)
        return say::alert(unfinishedText());
    startBout(floor, Start::ByPlayer);
}

void PrisonEscapePanel::startBout(int floor, Start start) {
    const ListItemData& tower = m_data->listData[floor - 1];
    // These checks run before every bout, also those that follow by themselves, so `breakOff`
    // needs `start` to know whether a battle is on.
    if (tower.leaveNum < 1)
        return breakOff(start, "PRISON_NO_TIME");
    if (UserInfoManager::s_user()->energy < tower.engry)
        return breakOff(start, "ERROR_CODE_NOT_ENERGY");
    m_data->unComplete.floor = floor;
    PrisonEscapeModule::instance().Fight(
        PrisonEscapeData::serverId(floor), whileAlive([this, start](const Value& reply) {
            if (const std::string code = reply["r"].toText(); code != Codes::DONE)
                return breakOff(start, code == Codes::ERR_INVITE_NUMBER_IS_MAX
                                           ? "ERR_9308"
                                           : say::why(reply, LanguageHelper::T("PRISON_DEFEAT") + code));
            // The record must be stored before `playBout`, which takes the id, the number and the
            // result of the bout from it.
            m_data->unComplete.fightData.reset(reply);
            onStartFight();
            playBout(start);
        }));
}

void PrisonEscapePanel::playBout(Start start) {
    const ListItemData& tower = m_data->running();
    const FightData& bout = m_data->unComplete.fightData;
    fight::Battle battle{.recordId = bout.fightId,
                         .options = {.isNew = start == Start::ByPlayer || m_freshFields > 0,
                                     .isShowWinLoseAni = bout.bout >= tower.bouts || bout.result != 1,
                                     .showSpeedUp = true},
                         .round = bout.bout,
                         .rounds = tower.bouts};
    m_freshFields = std::max(m_freshFields - 1, 0);
    // Only a bout that the player started gets the entrance; the following ones go straight on.
    if (start == Start::ByPlayer)
        battle.entrance = {.enemy = tower.master, .animation = fight::kStartPrison};
    battle.onReplayed = whileAlive([this] {
        // The server settles a bout only after its replay, and its answer decides how the chain
        // goes on.
        PrisonEscapeModule::instance().GetAwardAndClearFight(
            creditingWhenLate(whileAlive([this](const Value& reply) { onBoutSettled(reply); })));
    });
    fight::playBattle(std::move(battle));
}

// Three answers are expected: bouts are left, the chain is won, or it is lost. Any other code
// breaks the chain off.
void PrisonEscapePanel::onBoutSettled(const Value& reply) {
    const std::string code = reply["r"].toText();
    if (code == Codes::ERR_TASK_NOT_FINISH) {
        say::tip("PRISON_TO_NEXT_ROUND");
        startBout(m_data->unComplete.floor, Start::Following);
    } else if (code == Codes::DONE) {
        // Energy is taken off once for a won chain, not for each bout. This must come before
        // `finish`, which resets the floor that `running` needs.
        UserInfoManager::s_user()->count(&UserInfo::energy, -m_data->running().engry);
        finish(reply["reward"]);
    } else if (code == Codes::ERR_FIGTH_LOSE) {
        finish(Value::object());
    } else {
        breakOff(Start::Following, LanguageHelper::GetError(code));
    }
}

void PrisonEscapePanel::finish(const Value& reward) {
    // Won or lost, a finished chain uses up one try. Count it before the floor is reset below, or
    // `running` would throw.
    --m_data->running().leaveNum;
    UnCompleteData& chain = m_data->unComplete;
    // The floor goes back to 0 before `updateDisplay`, which would otherwise offer to resume the
    // chain that has just ended.
    const std::string tower = PrisonEscapeData::serverId(std::exchange(chain.floor, 0));
    fight::endBattle({.result = fight::PKResultInfo(chain.fightData.result == 1, tower, reward),
                      .onDone = whileAlive([this] { onFightComplete(); })});
    updateDisplay();
}

void PrisonEscapePanel::breakOff(Start start, std::string_view words) {
    // A bout that follows another fails while the battle is still open, so that is ended first. If
    // the player's own start fails, no battle has begun and the words are enough.
    if (start == Start::Following) {
        fight::endBattle();
        // Don't ask whether to go on: the player can't decline, and would run into the same failure again.
        load([this] { showTowers(); });
    }
    say::alert(words);
}

} // namespace client::prisonEscape
