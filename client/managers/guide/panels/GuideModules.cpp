/*
 * Sends the tutorial's commands to the server, each with the name and state of the step to be
 * recorded. The public methods only put their parameters in order; `send` handles the reply for
 * all of them. A good reply is passed to `GuideManager` before the caller's own callback runs, so
 * the caller already finds the step recorded.
 */
#include "client/managers/guide/panels/GuideModules.h"

#include "client/managers/CatchUp.h"
#include "client/managers/guide/GuideManager.h"
#include "client/net/Codes.h"
#include "engine/base/Run.h"

namespace client::guide {

namespace {

// Without `done` the command goes out with no reply handler at all: `onRecorded` and `doubtGoods`
// are then skipped too. A caller that needs the step recorded on the device must pass a callback.
void send(Command command, std::string_view stepName, std::initializer_list<Value> params, OnReply done) {
    // The name is copied into a string because the reply comes later, when the text behind the
    // caller's view may be gone.
    auto record = [step = std::string(stepName), done](const Value& reply) {
        if (isDone(reply))
            GuideManager::instance().onRecorded(step);
        else
            catchUp::doubtGoods(); // It may all the same have given what the next lesson needs.
        // Runs after failures as well, so the caller must check the reply itself.
        done(reply);
    };
    sendCommand(command, params, done ? OnReply(record) : OnReply());
}

} // namespace

GuideBattleModule& GuideBattleModule::instance() {
    return engine::service<GuideBattleModule>();
}

void GuideBattleModule::SaveStep(std::string_view stepName, std::string_view state, OnReply done) {
    send("NEW_BATTLE", stepName, {stepName, state}, std::move(done));
}

GuideSummonModule& GuideSummonModule::instance() {
    return engine::service<GuideSummonModule>();
}

void GuideSummonModule::SyncSummon(int type, int number, std::string_view stepName, std::string_view state,
                                   OnReply done) {
    send("NEW_SUMMON", stepName, {type, number, stepName, state}, std::move(done));
}

GuideTeamModule& GuideTeamModule::instance() {
    return engine::service<GuideTeamModule>();
}

void GuideTeamModule::SaveTeam(const Value& members, const Value& master, std::string_view type,
                               std::string_view stepName, std::string_view state, OnReply done) {
    // Parameters go by position. Here `type` stands before the step's name, whereas `NEW_BREAK`
    // has it after the state.
    send("NEW_SAVE", stepName, {members, master, type, stepName, state}, std::move(done));
}

GuideCardModule& GuideCardModule::instance() {
    return engine::service<GuideCardModule>();
}

void GuideCardModule::Level(std::string_view cid, const Value& expobj, std::string_view stepName,
                            std::string_view state, OnReply done) {
    send("NEW_LEVEL", stepName, {cid, expobj, stepName, state}, std::move(done));
}

void GuideCardModule::Star(std::string_view cid, int safecardNum, std::string_view stepName,
                           std::string_view state, OnReply done) {
    send("NEW_STAR", stepName, {cid, safecardNum, stepName, state}, std::move(done));
}

void GuideCardModule::Break(std::string_view cid, std::string_view stepName, std::string_view state, int type,
                            OnReply done) {
    send("NEW_BREAK", stepName, {cid, stepName, state, type}, std::move(done));
}

GuideRefineMeetingModule& GuideRefineMeetingModule::instance() {
    return engine::service<GuideRefineMeetingModule>();
}

void GuideRefineMeetingModule::GetAward(std::string_view stepName, std::string_view state, OnReply done) {
    send("NEW_RAVIKREWARD", stepName, {stepName, state}, std::move(done));
}

} // namespace client::guide
