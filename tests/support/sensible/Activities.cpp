/*
 * Plays the side activities of a day for the simulated player, through the same modules and data
 * classes that the client uses. visitHub reads the hub once and calls one function for each place
 * that is open to him, and fightInArena is called on its own. Each activity asks for its present
 * state, leaves early if tries, energy or room in the bag are lacking, and then plays and collects
 * the reward through the session. Energy is shared, so what an earlier place spends is missing at
 * a later one.
 */
#include "tests/support/sensible/Activities.h"

#include <algorithm>

#include "client/module/ActivityModule.h"
#include "client/module/BossFightModule.h"
#include "client/module/FingerGuessModule.h"
#include "client/module/PrisonEscapeModule.h"
#include "client/module/RefineMeetingModule.h"
#include "client/module/SkyArenaModule.h"
#include "client/net/Codes.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/utils/LanguageHelper.h"
#include "tests/support/sensible/Shopping.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

constexpr std::string_view kArena = "default";
constexpr int kFightsARound = 3;
constexpr double kSecondsAGuess = 1.5;
constexpr int kGuessesToASlip = 8;
constexpr int kSettle = 1; // No revival.

// The card may come back with a soul, so he sends the one that can evolve, else the one with fewest stars.
void attendTrial(Session& session) {
    const Value info = session.ask(&RefineMeetingModule::GetInfo);
    const bool isOver = info["lastFBInfo"]["laveTime"] == 0;
    if (isOver)
        session.gain("reward", &RefineMeetingModule::GetAward);
    // A trial that is still running ends the visit. After a finished one the count must be at
    // least 2, since it was read before the reward was taken: 1 leaves, 2 goes on. Without an
    // earlier trial 1 is enough.
    if ((info.has("lastFBInfo") && !isOver) || info["laveNums"].toInt() <= int{isOver})
        return;
    std::vector<Ref<CardInfo>> cards = members();
    // Drops cards that have all their stars, and those whose colour has no entry in the trial's
    // reply.
    std::erase_if(cards, [&](const Ref<CardInfo>& card) {
        return card->starLv == CardInfo::starLimit ||
               !info["cardUseInfo"].has(std::to_string(card->statusConfig->color));
    });
    if (!cards.empty())
        session.ask(&RefineMeetingModule::SelectCard,
                    std::ranges::min(cards, {}, [](const Ref<CardInfo>& card) {
                        // Pairs compare their first part first, and false comes before true. A
                        // card with three stars that can evolve gives (false, 3) and goes ahead of
                        // one with a single star that cannot, (true, 1).
                        return std::pair(!canEvolve(*card), card->starLv);
                    })->sourceID);
}

// Tries a higher tower after a win, and a lower one after a loss. A loss costs the try, but no energy.
void escapeFromPrison(Session& session) {
    const Value towers = session.ask(&PrisonEscapeModule::GetMainInfo)["FbInfo"];
    // The memory holds a position in the list of towers, not an id, so the key is looked up on
    // each visit.
    const std::string id = towers.entries()[session.memory.tower].key;
    if (towers[id]["laveNums"].toInt() < 1 || user().energy < towers[id]["energy"].toInt())
        return;
    Value end;
    // A tower can take several fights. While the reward is refused as unfinished, he fights again,
    // and each fight is counted.
    do {
        session.countFight(session.ask(&PrisonEscapeModule::Fight, id)["isWin"].isTrue());
        end = session.gain("reward", &PrisonEscapeModule::GetAwardAndClearFight);
    } while (end["r"] == Codes::ERR_TASK_NOT_FINISH);
    // The clamp keeps the position within the list: with five towers, a win at 4 stays at 4 and a
    // loss at 0 stays at 0.
    session.memory.tower =
        std::clamp<int>(session.memory.tower + (isDone(end) ? 1 : -1), 0, towers.size() - 1);
}

void guessFingers(Session& session) {
    const fingerGuess::FingerGuessData hall(session.ask(&FingerGuessModule::GetInfo));
    const fingerGuess::ListItemData& level = hall.listsData.back();
    if (level.challengeCount < 1 || user().energy < level.engry || !chart::checkRoomInBag())
        return;
    fingerGuess::FightData game;
    game.reset(level.index, level.challengeTime,
               session.ask(&FingerGuessModule::StartGuess, std::to_string(level.index)));
    std::string answers;
    // A part of a turn at the end still counts: a time of 30 gives 20 turns, and 10 gives 7.
    for (int turn = 0; turn < game.time / kSecondsAGuess; ++turn) {
        // Every eighth answer is wrong on purpose. The slip moves on by one button, and the
        // remainder wraps it, so a right answer of 2 becomes 0.
        const int slip = (turn + 1) % kGuessesToASlip == 0;
        answers += std::to_string((fingerGuess::Turn(game.guessId, turn).rightButton() + slip) % 3);
    }
    session.gain("reward", &FingerGuessModule::GetAward, answers);
}

// Alone, nobody can win this, so it does not count as a fight.
void huntBoss(Session& session) {
    const bossFight::MainData hunt(session.ask(&BossFightModule::GetMainInfo)["curFbInfo"]);
    if (hunt.fightCount <= 0 || user().energy < hunt.energyCount || hunt.bossHp <= 0 ||
        !chart::checkRoomInBag())
        return;
    session.ask(&BossFightModule::FightBoss);
    // The reply to the fight is not used, because the reward comes with this settling call.
    session.gain("reward", &BossFightModule::Revive, kSettle);
}

// The needed level stands in no table, so he reads it in the arena's own text.
int arenaLevel() {
    // Reads from the first digit up to the next other character, so "Reach level 30 first" gives
    // 30. A text without digits makes substr throw, which ends the run.
    const std::string words = LanguageHelper::T("SKY_ERR_NOT_ENOUGH_LEVEL");
    return std::stoi(words.substr(words.find_first_of("0123456789")));
}

} // namespace

void visitHub(Session& session) {
    // The order of the rows is the order of the visits.
    constexpr std::pair<std::string_view, void (*)(Session&)> kPlaces[] = {{"1", attendTrial},
                                                                           {"2", escapeFromPrison},
                                                                           {"3", guessFingers},
                                                                           {"4", huntBoss},
                                                                           {"5", visitMerchant}};
    const Value hub = session.ask(&ActivityModule::GetInfo)["ActInfo"];
    for (const auto& [id, attend] : kPlaces) {
        if (!hub[id]["isReadyOpen"].isTrue() && user().level() >= hub[id]["openLevel"].toInt() &&
            hub[id]["laveNum"] != 0)
            attend(session);
    }
}

// Against the weakest of those above him.
void fightInArena(Session& session) {
    for (int fight = 0; fight < kFightsARound && user().level() >= arenaLevel(); ++fight) {
        // Asked anew before each fight, since the last one may have changed ranks, rivals and
        // remaining tries.
        const Value arena = session.ask(&SkyArenaModule::GetSkyArenaBase, kArena);
        const Value own = arena["i"];
        if (own["reward"] == 0)
            session.gain("f", &SkyArenaModule::GetRewardData, kArena);
        Value weakest;
        for (const Value& rival : arena["f"].items()) {
            // A smaller rank stands higher. At rank 10, with rivals at 8 (power 500), 9 (power
            // 400) and 12 (power 100), he picks rank 9. Of equal powers the first is kept.
            if (rival["rank"].toInt() < own["rank"].toInt() &&
                (weakest.isNull() || rival["power"].toInt() < weakest["power"].toInt()))
                weakest = rival;
        }
        if (weakest.isNull() || own["cd"].toInt() > 0 || own["leftchallege"].toInt() <= 0)
            return;
        const Value result = session.ask(&SkyArenaModule::Fight, kArena, weakest["uid"].toText())["f"];
        // The reward comes within the fight's own reply, so it is booked here and not through
        // session.gain.
        GoodsHelper::getGoods(result["reward"]);
        session.countFight(result["result"] == "win");
    }
}

} // namespace client::sensible
