#include "server/Player.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

class ServerLessons : public ServerTest {
protected:
    void startWithTutorial(bool isOn) {
        hasTutorial = isOn;
        start();
        play();
    }
    bool isToldOff() const { return pushed("U_SetUser")[2].isTrue(); }
};

TEST_F(ServerLessons, AreForNewCharactersAndOnceSkippedStaySkipped) {
    startWithTutorial(true);
    EXPECT_FALSE(isToldOff());
    startWithTutorial(false);
    EXPECT_TRUE(isToldOff());
    startWithTutorial(true);
    EXPECT_TRUE(isToldOff());
    EXPECT_NE(ask("NEW_BATTLE", json("['copyOperate', '-1']"))["r"], "0");
}

TEST_F(ServerLessons, LeaveNoRunOpenInThePrologueWhenSkipped) {
    startWithTutorial(true);
    become("{'data': {'campaign': {'runs': {'10000': {'percent': 40}, '60001': {'percent': 20}}}}}");
    startWithTutorial(true);
    EXPECT_TRUE(player().data("campaign")["runs"].has("10000"));
    startWithTutorial(false);
    EXPECT_FALSE(player().data("campaign")["runs"].has("10000"));
    EXPECT_TRUE(player().data("campaign")["runs"].has("60001"));
}

TEST_F(ServerLessons, ProvideForAStepOnlyOnceAndAreLuckyOnlyInIt) {
    startWithTutorial(true);
    become("{'user': {'gamepoint': 0}, 'steps': {'copyOperate': '-1'}, 'goods': {'item': {'23000001': 9}}}");
    ASSERT_EQ(ask("NEW_BATTLE", json("['levelUpOperate', '-1']"))["r"], "0");
    EXPECT_NE(ask("NEW_STAR", json("['13000001', 0, 'startupOperate', '-1']"))["r"], "0");
    ASSERT_EQ(ask("NEW_BREAK", json("['13000001', 'UPGRADE.breakOnce', '-1', 1]"))["r"], "0");
    const std::int64_t coins = player().amount("gamepoint");
    ask("NEW_BATTLE", json("['levelUpOperate', '-1']"));
    EXPECT_EQ(player().amount("gamepoint"), coins);

    ASSERT_EQ(ask("CS_UNBREAK", json("['13000001', 'point']"))["r"], "0");
    EXPECT_EQ(ask("NEW_BREAK", json("['13000001', 'breakOperate', '-1', 2]"))["r"], "0");
    become("{'user': {'gamepoint': 90000}}");
    EXPECT_NE(ask("NEW_BREAK", json("['13000001', 'breakOperate', '-1', 2]"))["r"], "0");
}

TEST_F(ServerLessons, CatchUpWithAJourneyWhoseEndWasNeverReported) {
    startWithTutorial(true);
    become("{'data': {'campaign': {'cleared': {'10000': true}}}}");
    play();
    EXPECT_EQ(pushed("U_SetUser")[1]["copyOperate"], "-1");
    EXPECT_EQ(player().store("item")["21000005"], 1);
}

TEST_F(ServerLessons, TeachFragmentsOnlyByTheRule) {
    startWithTutorial(true);
    become("{'steps': {'useEquip': '-1'}}");
    play();
    EXPECT_EQ(player().steps()["fragOperation3"], "-1");
    Value(world().sharedRules("tutorial")).set("teachesFragments", true);
    play();
    EXPECT_EQ(player().steps()["fragOperation1"], "1");
    EXPECT_FALSE(player().steps().has("fragOperation3"));
}

} // namespace

} // namespace server
