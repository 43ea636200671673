/*
 * Follows a fight from the command to the player that shows it. BA_FIGHT names a record, BA_GET
 * fetches it, and the battle player plays it while the reward waits to be collected. A recorder
 * takes the player's place and logs each call as a word, so order and absence of calls can be
 * compared as one text.
 */
#include "client/module/BattleModule.h"

#include <gtest/gtest.h>

#include "client/managers/BattlePlayer.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class PlayerRecorder final : public BattlePlayer {
public:
    void Play(const Value& record, const PlayOptions& options) override {
        log += "play " + engine::writeJson(record) + (options.canSkip ? " skippable " : " ");
    }
    void SetMovieHandle(Handles handles) override { log += handles.onClose ? "handles " : "no handles "; }
    void Clean() override { log += "clean "; }
    void ResumeStartEffect() override { log += "resume "; }

    std::string log;
};

class Fights : public testing::Test {
protected:
    void fight(std::string result) {
        player.log.clear();
        game.answer("BA_FIGHT", json(std::move(result)));
        BattleModule::instance().Fight("r1", BattleModule::Field::Clear);
        game.exchange();
    }

    ScriptedGame game;
    // Creates the recorder as the run's BattlePlayer, so the module's calls land here. It must be
    // declared after game, since members are initialised in order and this one needs game.run.
    PlayerRecorder& player = static_cast<PlayerRecorder&>(game.run.create<BattlePlayer, PlayerRecorder>());
};

TEST_F(Fights, FetchTheirRecordPlayItAndKeepTheReward) {
    // The record arrives as JSON text inside the JSON reply, so it is parsed a second time before
    // it is played.
    game.answer("BA_GET", *engine::parseJson(R"({"r":"0","d":"{\"u\":1}"})"));
    fight("{'r': '0', 'rid': '10000_1', 'recid': 'rec', 'reward': {'item': {'1000001': 1}}}");
    EXPECT_EQ(game.lastParams("BA_GET"), R"(["rec"])");
    EXPECT_EQ(player.log, R"(clean play {"u":1} skippable )");
    EXPECT_EQ(engine::writeJson(BattleModule::instance().GetAndCleanReward()),
              R"({"item":{"1000001":1},"chapterID":"10000_1"})");
    // Collecting empties the store, so a reward is handed out once.
    EXPECT_TRUE(BattleModule::instance().GetAndCleanReward().isNull());
}

TEST_F(Fights, WithoutARewardLeaveNoneFromBefore) {
    fight("{'r': '0', 'reward': {'item': {}}}");
    fight("{'r': '0'}");
    EXPECT_TRUE(BattleModule::instance().GetAndCleanReward().isNull());
}

TEST_F(Fights, ThatFailAreExplainedExceptWhenTimeRanOut) {
    // When time ran out the player is only cleaned, with no box; other codes also resume the start
    // effect and show a message.
    fight("{'r': '-7'}");
    EXPECT_EQ(player.log, "clean ");
    EXPECT_TRUE(game.messages.boxes.empty());
    fight("{'r': '9009'}");
    EXPECT_EQ(player.log, "clean resume ");
    ASSERT_EQ(game.messages.boxes.size(), 1u);
    EXPECT_EQ(game.messages.boxes[0].content, "ERR_9009");
}

TEST_F(Fights, AreReplayedWithoutTheHooksOfTheLastOne) {
    game.answer("BA_GET", *engine::parseJson(R"({"r":"0","d":"{}"})"));
    player.onFinishMovie = [] {};
    BattleModule::instance().PlayerRecord("rec");
    // Checked before the exchange: the hook must go at the call, not when the record arrives.
    EXPECT_FALSE(player.onFinishMovie);
    game.exchange();
    EXPECT_EQ(player.log, "no handles play {} skippable ");
    game.answer("BA_GET", json("{'r': '-1'}"));
    BattleModule::instance().PlayerRecord("rec");
    game.exchange();
    // The log still holds the first replay. A failed fetch adds only the removal of the handles
    // and plays nothing.
    EXPECT_EQ(player.log, "no handles play {} skippable no handles ");
}

} // namespace

} // namespace client
