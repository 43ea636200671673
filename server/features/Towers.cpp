/*
 * Runs chains of bouts against the guards of a tower. fightBout fights the next bout and stores it
 * as "run"; settleBout then either marks it as passed, so that another bout may follow, or ends
 * the chain. With 3 bouts a full win is fight, settle, fight, settle, fight, settle, and only the
 * last settling pays the reward. Because the run lives in the activity's state, a chain outlasts
 * the single request.
 */
#include <string>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/activities/Activity.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

namespace server {

namespace {

// A chain is kept as "run": the last bout as clients read it, the team's "health", and "isPassed" once the
// client has been told to go on.
Value boutOf(const Value& run) {
    return done({{"fb", run["fb"]},
                 {"bout", run["bout"]},
                 {"recid", run["recid"]},
                 {"isWin", run["isWin"]},
                 {"master", run["master"]}});
}

Value listTowers(Player& player, Call& call) {
    Activity prison(call.world, player, "towers");
    Value towers = Value::object();
    for (const auto& [id, tower] : prison.rules()["levels"].entries())
        towers.set(id, Value::object({{"energy", tower["energy"]},
                                      {"bouts", tower["bouts"]},
                                      {"master", tower["master"]},
                                      {"laveNums", prison.triesLeft(id)}}));
    Value reply = done({{"FbInfo", towers}});
    // Lets a client that comes back find the bout it has not finished with.
    if (prison.state().has("run"))
        reply.set("lastFBInfo", boutOf(prison.state()["run"]));
    return reply;
}

Value fightBout(Player& player, Call& call) {
    Activity prison(call.world, player, "towers");
    const std::string id = call.params[0].toText();
    const Value& tower = prison.rules()["levels"][id];
    const Value last = prison.state()["run"];
    // An open run ties the player to its tower; another one can be entered only after settleBout
    // has removed the run.
    if (tower.isNull() || (last.isObject() && last["fb"] != id))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    // Answered before the checks below, so a repeated request gets its result even if the activity
    // has closed meanwhile.
    if (last.isObject() && !last["isPassed"].isTrue())
        return boutOf(last); // A bout is fought once, however often it is asked for.
    prison.needOpen();
    // Tries and energy are only checked here, before each bout. settleBout takes them when the
    // chain ends.
    prison.needTry(id);
    prison.needEnergy(tower["energy"].toInt());

    // Without a run the missing number reads as 0, so a chain starts at bout 1.
    const int bout = last["bout"].toInt() + 1;
    const bool isLast = bout == tower["bouts"].toInt();
    battle::Side team = battle::sideOf(call.world, player);
    // From the second bout on, the team starts with the health it had left, plus the rest's
    // healing. The shares must be set first, since the healing builds on them.
    if (last.isObject()) {
        team.setHealthShares(last["health"]);
        team.heal(prison.rules()["rest"].toReal());
    }
    // The last bout alone names the tower's master as captain and uses the strength under "last".
    // The seed depends only on tower and bout, so it is the same for every player and every
    // attempt.
    const battle::Side guards =
        battle::sideOf(call.world, {.captain = isLast ? tower["master"].toText() : "",
                                    .level = tower["level"].toInt(),
                                    .strength = tower[isLast ? "last" : "strength"].toReal(),
                                    .seed = seedOf(id, bout)});
    const battle::Outcome outcome = battle::fight(call.world, team, guards, {.land = "bat07"});
    const Value run = Value::object({{"fb", id},
                                     {"bout", bout},
                                     {"recid", outcome.recordId},
                                     {"isWin", outcome.isWon ? 1 : 0},
                                     {"master", guards.captain},
                                     {"health", outcome.lower.healthShares()}});
    // Replaces the previous bout together with its "isPassed", so the new one has to be settled
    // before the chain goes on.
    prison.state().set("run", run);
    if (outcome.isWon)
        call.did(Deeds::kTowerFloorCleared);
    return boutOf(run);
}

// "Go on" and "lost" are not thrown as refusals: those would undo what has changed.
Value settleBout(Player& player, Call& call) {
    Activity prison(call.world, player, "towers");
    Value run = prison.state()["run"];
    if (!run.isObject())
        throw Refusal(Codes::ERR_PLAYER_NOT_IN_MATCH);
    const Value& tower = prison.rules()["levels"][run["fb"].text()];
    const bool isWon = run["isWin"].isTrue();
    // Bout 1 or 2 of 3, when won, only opens the way to the next. Settling it again changes
    // nothing and gives the same answer.
    if (isWon && run["bout"].toInt() < tower["bouts"].toInt()) {
        // Writes through to the stored run, where fightBout looks for the mark.
        run.set("isPassed", true);
        return Value::object({{"r", Codes::ERR_TASK_NOT_FINISH}});
    }
    prison.state().remove("run");
    // A chain costs one try, whether it was won or lost and however many bouts it had. Energy is
    // taken further down, for a full win only.
    prison.useTry(run["fb"].text());
    if (!isWon)
        return Value::object({{"r", Codes::ERR_FIGTH_LOSE}});
    prison.takeEnergy(tower["energy"].toInt());
    return done({{"reward", give(call.world, player, tower["reward"])}});
}

} // namespace

void addTowers(Commands& commands) {
    using namespace param;
    commands.add("ACT_FBINFO", listTowers);
    commands.add("ACT_FIGHT", fightBout, {text});
    commands.add("ACT_REWARD", settleBout);
}

} // namespace server
