#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/guide/core/Steps.h"
#include "server/Player.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/ImpatientPlayer.h"
#include "tests/support/PatientPlayer.h"

#include <set>

namespace client::tutorial {

namespace {

using namespace guide::GuideType;

// Follows the lessons, but ends the game each time the client sends a command whose result the server keeps.
void restartAllTheWay(std::string_view first, std::string_view last) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, first));
    auto kept = [&] {
        return std::ranges::count_if(player.commands, [](const PlayDriver::Command& command) {
            static const std::set<std::string> kOthers{"CS_UNBREAK", "ACT_SELECTCARD", "ACT_SHORTTIME",
                                                       "EQUIP_UPDATE"};
            return command.name.starts_with("NEW_") || kOthers.contains(command.name);
        });
    };
    for (int starts = 0; !player.onServer().steps().has(last); ++starts) {
        ASSERT_LT(starts, 12) << Pupil::lesson();
        ASSERT_TRUE(Pupil(player).follow([&, before = kept()] { return kept() > before; }));
        player.whyBooksDiffer = "the reply is still on its way";
        ASSERT_TRUE(player.become("{}"));
    }
    EXPECT_NE(Pupil::lesson(), last);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

// Starting anew takes long, so the lessons are split into suites that run side by side.
TEST(TutorialRestartsEarly, GoOnWhereTheServerStands) {
    restartAllTheWay(COPY_OPERATE, BREAK_OPERATE);
}

TEST(TutorialRestartsMidway, GoOnWhereTheServerStands) {
    restartAllTheWay(COPY_OPERATE_2, TEAM_TEAM_OPERATE);
}

TEST(TutorialRestartsLate, GoOnWhereTheServerStands) {
    restartAllTheWay(REFINE_MEETING_OPERATE, VIP);
}

// The server refuses for good: it may have other rules for tries, hours, prices or levels.
TEST(TutorialRefusals, LeaveAWayOn) {
    struct Case {
        std::string_view step;
        std::string command;
        std::string_view code;
    };
    const Case cases[] = {
        {LEVEL_UP_OPERATE, "NEW_LEVEL", "-1"},
        {BREAK_OPERATE, "CS_UNBREAK", "7004"},
        {COPY_OPERATE_2, "BA_ENTERB", "7008"},
        {SUMMON_OPERATE, "S_ENTERSUMMON", "-1"},
        {REFINE_MEETING_OPERATE, "ACT_SELECTCARD", "9304"},
        {REFINE_MEETING_OPERATE, "ACT_SHORTTIME", "7004"},
        {DARK_FIGHT, "DARK_FIGHT", "7008"},
        {Use_EQUIP, "EQUIP_MAKEUP", "10600"}, // A tip tells this failure. Tips unlock nothing.
        {Use_EQUIP, "EQUIP_UPDATE", "10601"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.command);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, c.step));
        player.replies[c.command] = Value::object({{"r", c.code}});
        ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent(c.command) > 0; }));
        engine::Random random(1);
        EXPECT_TRUE(PatientPlayer(player, random).goHome());
        EXPECT_NE(Pupil::lesson(), c.step);
    }
}

struct Failure {
    std::string_view step;
    std::string command;
    bool isCarriedOut = false;
};

// The command fails once. Then the pupil takes the way on that the game offers him, and must get through the
// lesson.
void getPast(std::initializer_list<Failure> failures) {
    for (const Failure& failure : failures) {
        SCOPED_TRACE(failure.command);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, failure.step));
        player.onCommand = [&](const PlayDriver::Command& command) {
            if (command.name != failure.command || player.timesSent(command.name) > 1)
                return;
            if (failure.isCarriedOut)
                player.replies[command.name] = Value::object({{"r", "-1"}});
            else
                player.httpError = 500;
        };
        ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent(failure.command) > 0; }));
        player.replies.clear();
        player.httpError = {};
        engine::Random random(1);
        EXPECT_TRUE(PatientPlayer(player, random).goHome());
        EXPECT_NE(Pupil::lesson(), failure.step);
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialDoneButRefused, EndsWithANewStart) {
    getPast({{REFINE_MEETING_OPERATE, "NEW_RAVIKREWARD", true}, {STARTUP_OPERATE, "NEW_STAR", true}});
}

TEST(TutorialWonButRefused, FindsTheLootAllTheSame) {
    getPast({{Use_EQUIP, "DARK_FIGHT", true}});
}

TEST(TutorialFailuresInTheDark, LeaveAWayOn) {
    getPast({{Use_EQUIP, "DARK_FIGHT"}, {Use_EQUIP, "NEW_BATTLE"}, {DARK_FIGHT, "NEW_BATTLE"}});
}

TEST(TutorialExtras, TeachSweepingAfterALostFight) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, VIP));
    ASSERT_TRUE(player.become("{'steps': {'fragOperation1': '1', 'fragOperation3': '0'}}"));
    player.onCommand = [&](const PlayDriver::Command& command) {
        const bool endsFight = command.name == "NEW_BATTLE" && command.params[0] == FRAG_OPERATION_1;
        player.serverSeconds = endsFight ? 2 : PlayDriver::kServerSeconds; // Time for a tap too early.
    };
    ASSERT_TRUE(Pupil(player).follow([] { return guide::steps().getIsStepComplete(FRAG_OPERATION_3); }));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
    EXPECT_EQ(player.timesSent("BA_RAIDS"), 1);
    EXPECT_EQ(player.timesSent("CS_STAR"), 1);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialExtras, ShowTheEventsOfTheFirstEliteJourney) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 8, 'user': {'energy': 0}"));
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
    for (int seed = 1; !Pupil::lesson().empty(); ++seed) {
        ASSERT_LT(seed, 40);
        ASSERT_TRUE(ImpatientPlayer(player, seed).play(25)) << Pupil::lesson();
    }
}

} // namespace

} // namespace client::tutorial
