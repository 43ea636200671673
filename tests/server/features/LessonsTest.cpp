/*
 * Checks how the lessons for new characters are skipped, provided for and caught up with at a
 * login. Each test starts a server with the lessons on or off, logs in, bends the saved state with
 * become() and then reads the pushes or the player's data. The state outlives a restart within a
 * test, so a second start or login shows what the server makes of what it finds.
 */
#include "server/Player.h"
#include "server/Tutorial.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

class ServerLessons : public ServerTest {
protected:
    // The switch has to be set before start(). Called again in one test, it restarts the server
    // over the same saved player.
    void startWithTutorial(bool isOn) {
        hasTutorial = isOn;
        start();
        play();
    }
    // Reads the login's own push, so it belongs right after startWithTutorial().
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
    // Run 10000 lies in the prologue and 60001 beyond it. A restart with the lessons still on must
    // keep the first; only the skip may drop it.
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
    // An unfinished JSON list: the calls below append their own arguments and the closing bracket.
    const std::string card = "['" + ownId("13000001") + "', ";
    EXPECT_NE(ask("NEW_STAR", json(card + "0, 'startupOperate', '-1']"))["r"], "0");
    ASSERT_EQ(ask("NEW_BREAK", json(card + "'UPGRADE.breakOnce', '-1', 1]"))["r"], "0");
    const std::int64_t coins = player().amount("gamepoint");
    // The step is reported a second time and only the purse is compared: whatever the reply says,
    // no coins may be added.
    ask("NEW_BATTLE", json("['levelUpOperate', '-1']"));
    EXPECT_EQ(player().amount("gamepoint"), coins);

    ASSERT_EQ(ask("CS_UNBREAK", json(card + "'point']"))["r"], "0");
    EXPECT_EQ(ask("NEW_BREAK", json(card + "'breakOperate', '-1', 2]"))["r"], "0");
    become("{'user': {'gamepoint': 90000}}");
    // The request that has just succeeded now fails although the purse holds 90000 coins, so the
    // luck belonged to the step and not to the money.
    EXPECT_NE(ask("NEW_BREAK", json(card + "'breakOperate', '-1', 2]"))["r"], "0");
}

TEST_F(ServerLessons, CatchUpWithAJourneyWhoseEndWasNeverReported) {
    startWithTutorial(true);
    // The journey is marked as cleared while its step stays unreported; the next login has to
    // close the step and hand over the item.
    become("{'data': {'campaign': {'cleared': {'10000': true}}}}");
    play();
    EXPECT_EQ(pushed("U_SetUser")[1]["copyOperate"], "-1");
    EXPECT_EQ(player().store("item")["21000005"], 1);
}

TEST_F(ServerLessons, BringWhatAnEarlierVersionLeftOutWhenItLetAPupilOff) {
    startWithTutorial(true);
    become("{'steps': {'copyOperate2': '-1', 'darkFight': '-1'}}");
    // Two logins, because the first has to make good what is absent and the second must not do so
    // again: the equipment stays at two pieces.
    for (int login = 0; login < 2; ++login) {
        play();
        EXPECT_TRUE(player().data("campaign")["cleared"].has("60002"));
        EXPECT_TRUE(player().data("dark")["best"].has("20001"));
        EXPECT_EQ(player().store("equip").size(), 2u) << "the second piece is won in the dark";
    }
}

TEST_F(ServerLessons, TeachFragmentsOnlyByTheRule) {
    startWithTutorial(true);
    become("{'steps': {'useEquip': '-1'}}");
    play();
    EXPECT_EQ(player().steps()["fragOperation3"], "-1");
    // The change goes through a temporary Value, so it works only because the copy shares the
    // rules' data.
    Value(world().sharedRules("tutorial")).set("teachesFragments", true);
    play();
    EXPECT_EQ(player().steps()["fragOperation1"], "1");
    EXPECT_FALSE(player().steps().has("fragOperation3"));
}

TEST_F(ServerLessons, ReplaceWhatAPupilHasSpentElsewhereOnceAndNeverLeaveHimWithout) {
    startWithTutorial(true);
    const Value road = world().sharedRules("tutorial")["road"];
    std::int64_t vouchers = 0;
    for (int login = 0; login < 20; ++login) {
        if (login == 10) // Skips two lessons that cost nothing.
            become("{'steps': {'refineMeetingOperate': '-1'}}");
        // Adds up what the login before has left, so it must come before the purse is emptied.
        // What the twentieth login hands out is no longer counted.
        vouchers += player().amount("point");
        become("{'user': {'energy': 0, 'gamepoint': 0, 'point': 0}}");
        play();
        Player pupil = player();
        for (const Value& row : road.items()) {
            // Only rows whose step the pupil stands at are checked. Stripped to zero a moment ago,
            // he must again hold at least what such a row needs.
            if (!tutorial::isAt(world(), pupil, row["step"].text()))
                continue;
            for (const auto& [figure, least] : row["needs"]["user"].entries())
                EXPECT_GE(pupil.amount(figure), least.toInt()) << row["step"].text() << " " << figure;
        }
    }
    EXPECT_EQ(vouchers, 50 + 30 + 100) << "his own, for the break, for the summoning";
    EXPECT_TRUE(player().data("campaign")["cleared"].has("60002")) << "the next lessons build upon it";
    EXPECT_EQ(player().steps()["useEquip"], "-1");
}

TEST_F(ServerLessons, AreOpenToOneWhoHasSavedAnEmptyTeam) {
    startWithTutorial(true);
    become("{'steps': {'refineMeetingOperate': '-1'}}");
    ASSERT_EQ(ask("T_SAVE", json("[['', '', '', '', '', ''], '', '']"))["r"], "0");
    play();
    // The save with six blanks was accepted, yet the login puts the first partner back as master
    // and as first member.
    EXPECT_EQ(pushed("T_SetTeam")[0]["master"], "13000001");
    EXPECT_EQ(pushed("T_SetTeam")[0]["members"][0][1], "13000001");
}

TEST_F(ServerLessons, KeepOnlyTheirOwnSteps) {
    startWithTutorial(true);
    const std::size_t before = player().steps().size();
    EXPECT_EQ(ask("NEW_BATTLE", json("['FIGHT.roll', '-1']"))["r"], "0");
    // The refused name must leave no trace: two requests, but only one more step.
    EXPECT_EQ(ask("NEW_BATTLE", json("['FIGHT.roll2', '-1']"))["r"], "7022");
    EXPECT_EQ(player().steps().size(), before + 1);
}

} // namespace

} // namespace server
