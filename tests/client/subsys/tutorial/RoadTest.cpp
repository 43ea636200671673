/*
 * Walks the lessons under trouble and checks that each one can still be ended. The player is
 * started at a step with beginAt, then the game is restarted, commands fail or are refused,
 * replies are lost or a fight is lost, while a pupil or a patient or impatient player does the
 * tapping. Trouble is injected through PlayDriver: `replies` replaces the answer to a command,
 * while `onCommand` sets httpError, losesReplies or serverSeconds as commands go out. The errors
 * the player collected are mostly expected to be empty at the end, so getting through is not
 * enough by itself.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/guide/core/Steps.h"
#include "server/Player.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/Books.h"
#include "tests/support/ImpatientPlayer.h"
#include "tests/support/PatientPlayer.h"
#include "tests/support/ServerTest.h"

#include <set>

namespace client::tutorial {

namespace {

using namespace guide::GuideType;

// Follows the lessons, but ends the game each time the client sends a command whose result the server keeps.
void restartAllTheWay(std::string_view first, std::string_view last) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, first));
    // Counts the commands that change lasting state, told by their "NEW_" prefix or by name.
    // Commands that only ask for data cause no restart.
    auto kept = [&] {
        return std::ranges::count_if(player.commands, [](const PlayDriver::Command& command) {
            static const std::set<std::string> kOthers{"CS_UNBREAK", "ACT_SELECTCARD", "ACT_SHORTTIME",
                                                       "EQUIP_UPDATE"};
            return command.name.starts_with("NEW_") || kOthers.contains(command.name);
        });
    };
    // The server's own record decides when the road is done, not the device's. The limit catches a
    // lesson that each restart throws back to the same place.
    for (int starts = 0; !player.onServer().steps().has(last); ++starts) {
        ASSERT_LT(starts, 12) << Pupil::lesson();
        // `before` is fixed when the condition is made, so each round stops at the very next such
        // command, before its reply is dealt with.
        ASSERT_TRUE(Pupil(player).follow([&, before = kept()] { return kept() > before; }));
        player.whyBooksDiffer = "the reply is still on its way";
        ASSERT_TRUE(player.become("{}"));
    }
    // Once the server has the step, the restarted client must not teach it again.
    EXPECT_NE(Pupil::lesson(), last);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

// Starting anew takes long, so the lessons are split into suites that run side by side.
TEST(TutorialRestartsEarly, GoOnWhereTheServerStands) {
    // The three ranges follow one another in kRoad, so together they cover it without an overlap.
    restartAllTheWay(COPY_OPERATE, BREAK_OPERATE);
}

TEST(TutorialRestartsMidway, GoOnWhereTheServerStands) {
    restartAllTheWay(COPY_OPERATE_2, TEAM_TEAM_OPERATE);
}

TEST(TutorialRestartsLate, GoOnWhereTheServerStands) {
    restartAllTheWay(REFINE_MEETING_OPERATE, VIP);
}

struct Deed {
    std::string_view step;
    std::string command;
    std::string_view code = "7022"; // Some lead elsewhere, or are told by a tip, which unlocks nothing.
};

// The command fails every time, or is refused every time although it was carried out. The pupil gets through
// the lesson or is let off it, after a few boxes.
void getPast(std::initializer_list<Deed> deeds) {
    for (const Deed& deed : deeds) {
        // Two troubles for each deed. The refusal replaces the reply for good, so a pupil who just
        // repeats the command gets nowhere in either case.
        for (const bool isRefused : {true, false}) {
            SCOPED_TRACE(std::string(deed.step) + ' ' + deed.command +
                         (isRefused ? " is refused" : " fails"));
            PlayDriver player;
            ASSERT_TRUE(beginAt(player, deed.step));
            if (isRefused)
                player.replies[deed.command] = Value::object({{"r", deed.code}});
            else
                player.onCommand = [&](const PlayDriver::Command& command) {
                    // Set anew for each command: without the reset, one failure would make all the
                    // later commands fail too.
                    player.httpError = command.name == deed.command ? std::optional(500) : std::nullopt;
                };
            // A fixed seed keeps the taps the same on each run, so a failure can be repeated.
            engine::Random random(1);
            EXPECT_TRUE(PatientPlayer(player, random).goHome());
            EXPECT_NE(Pupil::lesson(), deed.step);
            // Without this, a deed whose command the lesson never sends would pass and prove
            // nothing.
            EXPECT_GT(player.timesSent(deed.command), 0);
            EXPECT_TRUE(player.open(MenuBtnEnum::MAIN)); // Where a battle that goes on has paid.
            EXPECT_EQ(player.errors, std::vector<std::string>());
        }
    }
}

TEST(TutorialFailures, OfEachCommandOnceLeaveAWayOn) {
    for (const bool isCarriedOut : {true, false}) {
        SCOPED_TRACE(isCarriedOut);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, COPY_OPERATE));
        player.onCommand = [&](const PlayDriver::Command& command) {
            // With isCarriedOut, a command loses its reply at a count of 1, fails at 2 and gets
            // through from 3 on, so the repeat after a lost reply is tried as well. Without it, a
            // command fails at 1 and gets through from 2 on.
            const int times = player.timesSent(command.name);
            player.losesReplies = isCarriedOut && times == 1;
            player.httpError = times == (isCarriedOut ? 2 : 1) ? std::optional(500) : std::nullopt;
        };
        for (int lessons = 0; !Pupil::lesson().empty(); ++lessons) {
            // One visit home per lesson has to do, so kRoad's 11 steps are the limit.
            ASSERT_LT(lessons, std::ssize(kRoad));
            engine::Random random(1);
            ASSERT_TRUE(PatientPlayer(player, random).goHome());
            player.pass(1); // Until the server has opened the next one.
        }
        EXPECT_TRUE(guide::steps().getIsStepComplete(VIP));
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        // A command carried out whose reply was lost may leave the device behind the server; by
        // now the two must agree again.
        EXPECT_EQ(lastingDifferences(player), (std::map<std::string, std::string>()));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialFailuresInThePrologue, LeaveAWayOn) {
    getPast({{COPY_OPERATE, "BA_PRO"},
             {COPY_OPERATE, "BA_ENTERB", "7008"},
             {COPY_OPERATE, "BA_CHECKACTIVE"},
             {COPY_OPERATE, "BA_FIGHTNPC"},
             {COPY_OPERATE, "BA_VAIL"},
             {COPY_OPERATE, "NEW_BATTLE"}});
}

TEST(TutorialFailuresOfGrowth, LeaveAWayOn) {
    getPast({{COPY_OPERATE_2, "BA_GET"},
             {LEVEL_UP_OPERATE, "NEW_LEVEL", "-1"},
             {BREAK_OPERATE, "NEW_BREAK"},
             {BREAK_OPERATE, "CS_UNBREAK", "7004"},
             {COPY_OPERATE_2, "BA_FIGHTNPC"},
             {SUMMON_OPERATE, "S_ENTERSUMMON", "-1"},
             {SUMMON_OPERATE, "NEW_SUMMON"},
             {TEAM_TEAM_OPERATE, "NEW_SAVE"}});
}

TEST(TutorialFailuresInTheTrial, LeaveAWayOn) {
    getPast({{REFINE_MEETING_OPERATE, "ACT_ACTINFO"},
             {REFINE_MEETING_OPERATE, "ACT_RAVIKINFO"},
             {REFINE_MEETING_OPERATE, "ACT_SELECTCARD", "9304"},
             {REFINE_MEETING_OPERATE, "ACT_SHORTTIME", "7004"},
             {REFINE_MEETING_OPERATE, "NEW_RAVIKREWARD", "-1"},
             {STARTUP_OPERATE, "NEW_STAR", "-1"},
             {VIP, "SS_GINFO"},
             {VIP, "NEW_BATTLE"}});
}

TEST(TutorialFailuresInTheDark, LeaveAWayOn) {
    getPast({{DARK_FIGHT, "DARK_PRO"},
             {DARK_FIGHT, "DARK_FIGHT", "7008"},
             {DARK_FIGHT, "BA_GET"},
             {DARK_FIGHT, "NEW_BATTLE", "-1"}});
}

TEST(TutorialFailuresOfEquipment, LeaveAWayOn) {
    // Some commands are also listed under other lessons. Each deed starts a new player at its own
    // step, so DARK_FIGHT fails here on the way through this lesson, with the earlier ones
    // complete.
    getPast({{Use_EQUIP, "EQUIP_MAKEUP", "10600"},
             {Use_EQUIP, "DARK_FIGHT", "-1"},
             {Use_EQUIP, "EQUIP_UPDATE", "10601"},
             {Use_EQUIP, "NEW_BATTLE"}});
}

TEST(TutorialAfterASkip, GoesOnAtTheNextStart) {
    PlayDriver player;
    // Set before the start, so that this answer is already in place for the first command.
    player.replies["BA_PRO"] = server::json("{'r': '0', 'd': [{}, {}, {}]}"); // It only records steps.
    ASSERT_TRUE(beginAt(player, REFINE_MEETING_OPERATE));
    EXPECT_EQ(Pupil::lesson(), REFINE_MEETING_OPERATE);
}

TEST(TutorialAfterASkip, HasWhatTheSkippedLessonWouldHaveBrought) {
    for (const bool isStartedAnew : {false, true}) {
        SCOPED_TRACE(isStartedAnew);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, DARK_FIGHT));
        // The refusal never ends, so the lesson can only be left by being let off, which is the
        // one skip counted below.
        player.replies["DARK_FIGHT"] = Value::object({{"r", "7022"}});
        Pupil pupil(player);
        ASSERT_TRUE(pupil.follow([] { return Pupil::lesson() == Use_EQUIP; }));
        EXPECT_EQ(pupil.skips, 1);
        // From here the server answers for itself again. The next lesson needs what the skipped
        // one would have brought, both in the same run and after a new start.
        player.replies.clear();
        if (isStartedAnew)
            ASSERT_TRUE(player.become("{}"));
        EXPECT_TRUE(pupil.follow([] { return guide::steps().getIsStepComplete(Use_EQUIP); }));
        EXPECT_EQ(pupil.skips, 1);
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialAfterALoss, TheDarkBattleIsFoughtAgain) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, DARK_FIGHT));
    // The loss is reported as round 2 of 2, so one command ends that battle. The next one goes to
    // the server and takes two, which makes the three counted below.
    player.replies["DARK_FIGHT"] =
        server::json("{'r': '0', 'iswin': 0, 'round': '2/2', 'die': 5, 'reward': {'iswin': 0}}");
    player.replies["BA_GET"] = server::json("{'r': '0', 'd': ''}"); // The lesson shows a record of its own.
    Pupil pupil(player);
    const std::string advice = LanguageHelper::T("FIGHT_NOT_COOL_FORAMATE");
    ASSERT_TRUE(pupil.follow([&] { return player.find(advice) != nullptr; }));
    // Cleared before the advice is closed, as the battle is fought again after that and must not
    // meet the prepared loss.
    player.replies.clear();
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_NO")));
    ASSERT_TRUE(pupil.follow([] { return Pupil::lesson() == Use_EQUIP; }));
    EXPECT_EQ(player.timesSent("DARK_FIGHT"), 3) << "the lost one, and both rounds of the next";
    EXPECT_EQ(pupil.skips, 0);
}

TEST(TutorialExtras, TeachSweepingAfterALostFight) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, VIP));
    // Leaves the first step of the line due and the third open, as after a fight that was lost.
    ASSERT_TRUE(player.become("{'steps': {'fragOperation1': '1', 'fragOperation3': '0'}}"));
    player.onCommand = [&](const PlayDriver::Command& command) {
        // Only the command that ends the first fight is slow; the others get the usual delay back.
        const bool endsFight = command.name == "NEW_BATTLE" && command.params[0] == FRAG_OPERATION_1;
        player.serverSeconds = endsFight ? 2 : PlayDriver::kServerSeconds; // Time for a tap too early.
    };
    ASSERT_TRUE(Pupil(player).follow([] { return guide::steps().getIsStepComplete(FRAG_OPERATION_3); }));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
    // Exactly one of each: a tap made before the answer is in must not send anything twice.
    EXPECT_EQ(player.timesSent("BA_RAIDS"), 1);
    EXPECT_EQ(player.timesSent("CS_STAR"), 1);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialExtras, ShowTheEventsOfTheFirstEliteJourney) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 8, 'user': {'energy': 0}"));
    // Returns whether the button could be tapped, not whether the server or the game accepted the
    // challenge; with no energy the tap works and still no lesson starts.
    auto challenge = [&] {
        Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP, Value::object({{"scrollToId", "80001"}}));
        player.pass(2);
        return player.tap("challenge");
    };
    ASSERT_TRUE(challenge());
    EXPECT_EQ(Pupil::lesson(), "") << "a refused challenge begins no lesson";

    ASSERT_TRUE(player.become("{'user': {'energy': 100}}"));
    ASSERT_TRUE(challenge());
    ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
    ASSERT_TRUE(Pupil(player).follow([] { return guide::steps().getIsStepComplete(JYCOPY); }));
    EXPECT_EQ(player.timesSent("BA_ENTERB"), 1);
    EXPECT_TRUE(player.tap("roll"));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

// The impatient player plays in each lesson; then the patient one must be able to end it and get home.
TEST(TutorialUnderImpatience, TrapsNobody) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, COPY_OPERATE));
    // Each round plays with another seed, so the impatient taps differ. The loop ends when no
    // lesson is left, and a player who is trapped runs into the limit of 40.
    for (int seed = 1; !Pupil::lesson().empty(); ++seed) {
        ASSERT_LT(seed, 40);
        ASSERT_TRUE(ImpatientPlayer(player, seed).play(25)) << Pupil::lesson();
    }
}

} // namespace

} // namespace client::tutorial
