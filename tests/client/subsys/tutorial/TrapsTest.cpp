/*
 * Plays the tutorial's lessons with a simulated player against a server whose tables and books the
 * test can reach, and checks the byways: damaged files, refused or lost replies, odd saved states
 * and departures in mid lesson. Usually beginAt puts the player at a named step, a Pupil follows
 * the pointing hand until a predicate holds, and the outcome is read from steps(), the screen or
 * the server. Faults go in through the driver's replies, httpError, onCommand or failAfterwards,
 * and must be set before the command they concern is sent. Many tests end by expecting no errors,
 * so a complaint from the client fails them even when the lesson is done.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/GameAssetManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/panels/refineMeeting/StrongGuideGamePanel.h"
#include "client/module/BagModule.h"
#include "client/module/UserModule.h"
#include "client/subsys/summon/CardItem.h"
#include "engine/files/Files.h"
#include "server/Player.h"
#include "tests/client/subsys/activity/Roads.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/ServerTest.h"

namespace client::tutorial {

namespace {

using namespace guide;
using namespace guide::GuideType;
using activity::tapAll;
using activity::text;

// Leaves a lone brace in the file, so that it exists but can't be parsed as JSON. It must run
// before the client reads the file. A failed ASSERT here leaves only this helper, and the calling
// test goes on.
void damage(std::string_view file) {
    ASSERT_TRUE(engine::Files::instance().write(GameAssetManager::getSystemAssetNormalUrl(file), "{"));
}

// At an hour when all is open, and as if the levels had just been reached.
void beginHints(PlayDriver& player) {
    ASSERT_TRUE(beginAt(player, kAfterLessons,
                        "'level': 20, 'user': {'gamepoint': 90000, 'exploit': 90000},"
                        "'team': ['13000001', '', '13000002', '13000008', '13000037']"));
    player.jump(server::kDay / 2);
    // Written straight into the client's own record of steps, without playing these three lessons.
    for (std::string_view step : {PRISONESCAPE_OPERATE, SKYARENA_OPERATE, BOSS_FIGHT_OPERATE})
        steps().stepsStateHash.set(step, "1");
}

// One player goes through all the cases in turn, so what one case leaves behind is the start of
// the next. In each, the hand must lead into the fight, vanish when it is over, and give way to an
// offer whose Yes opens the next screen.
TEST(TutorialAfterFights, LeadsToTheNextScreenOfEachLine) {
    // The taps are names of things on the screen, in the order they are tapped. The offer is a
    // language key, looked up with text(), and next is the screen that accepting it must open.
    struct Case {
        std::string_view screen;
        std::vector<std::string_view> taps;
        std::string_view offer;
        std::string_view next;
    };
    using namespace MenuBtnEnum;
    // The title line must stay last, because the steps after the loop go on from the screen that
    // it opens.
    const Case cases[] = {
        {PRISON_ESCAPE, {"play1", "closeResult", "guideDialog"}, "GUIDE_TO_TRAIN", UPGRADE},
        {BOSS_FIGHT,
         {"inspire", "fight", "trust", "gamepointTrust", "closeResult", "guideDialog"},
         "GUIDE_TO_MYSTERY",
         MYSTERY_SHOP},
        {SKY_ARENA, {"challenge", "skip"}, "GUIDE_TO_UP_TITLE", TITLE},
    };
    PlayDriver player;
    // A fatal failure inside a helper ends only the helper, so this check is needed to stop the
    // test as well.
    ASSERT_NO_FATAL_FAILURE(beginHints(player));
    for (const Case& c : cases) {
        SCOPED_TRACE(c.screen);
        ASSERT_TRUE(player.open(c.screen));
        ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
        for (std::string_view word : c.taps) {
            player.pass(1);
            ASSERT_TRUE(tapAll(player, {word}));
        }
        ASSERT_TRUE(player.sees(text(c.offer)));
        // A masker without a parent is not on the stage, so neither the mask nor its hand is
        // shown.
        EXPECT_FALSE(controls().masker().parent()) << "the hand points at a fight that is over";
        ASSERT_TRUE(player.tap(text("LABEL_YES")));
        ASSERT_TRUE(player.waitForScreen(c.next));
        player.pass(2);
        EXPECT_TRUE(activity::isOutOfBattle(player));
    }

    // Still on the screen of the last case. Opening the upgrade from here must bring no hand; the
    // guide speaks only after the window is closed.
    ASSERT_TRUE(player.tap("upgrade"));
    EXPECT_FALSE(Pupil::isPointedAt());
    ASSERT_TRUE(tapAll(player, {"close"}));
    ASSERT_TRUE(player.sees("guideDialog"));
    player.pass(1);
    EXPECT_TRUE(tapAll(player, {"guideDialog", "home"}));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, TheFirstDrawAsksForTheTapThatItTakesAlsoWithoutItsShowAndWords) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, SUMMON_OPERATE));
    damage("texture/ui_animations/summon/skeleton.json");
    damage("texture/guide/dialog.json");
    // He comes back after the files were damaged, so that they are read anew in their broken
    // state.
    ASSERT_TRUE(player.become("{}"));
    ASSERT_TRUE(Pupil(player).follow([&] { return player.find<summon::CardItem>() != nullptr; }));
    // The card is out, and just one of the two prompts may show: the one that asks for a tap on
    // the card, since that is the tap the lesson takes.
    EXPECT_FALSE(player.find(text("SUMMON_GO_ON")));
    EXPECT_TRUE(player.find(text("GUIDE_TAP_DRAWN_CARD")));
    EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(TEAM_TEAM_OPERATE); }));
    // Errors are wanted here. Without this check a wrong path in damage() would let the test pass
    // with whole files.
    EXPECT_FALSE(player.errors.empty()) << "the damaged files were never read";
}

TEST(TutorialTraps, ALessonBeginsAlsoWhenThePlayersRecordComesAfterTheLoginsResult) {
    PlayDriver player;
    // This must be set before beginAt, for the order of the answers matters during the login
    // there.
    player.answersBackwards = true;
    ASSERT_TRUE(beginAt(player, SUMMON_OPERATE));
    EXPECT_EQ(Pupil::lesson(), SUMMON_OPERATE);
}

TEST(TutorialTraps, TheFirstDrawMayBringNoCard) {
    // An item, a piece of equipment, and nothing at all. The first two have something to show,
    // which waits for a tap; the empty draw shows nothing, so the lesson has to go on without one.
    for (std::string_view drawn : {"{'item': {'21000001': 1}}", "{'equip': {'60000001': 1}}", "{}"}) {
        SCOPED_TRACE(drawn);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, SUMMON_OPERATE));
        // The string_view is made a string because the two can't be joined with + directly. For
        // the last case the reply becomes {'r': '0', 'f': {}}.
        player.replies["NEW_SUMMON"] = server::json("{'r': '0', 'f': " + std::string(drawn) + "}");
        ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent("NEW_SUMMON") > 0; }));
        if (drawn != "{}") {
            ASSERT_TRUE(player.sees(text("SUMMON_GO_ON")));
            player.pass(0.5);
            player.tapAt({320, 900});
        }
        EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(SUMMON_OPERATE); }));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

// The third place is filled before the lesson begins. It must still come to its end, and must not
// start again when he comes back.
TEST(TutorialTraps, ATeamThatHasItsCompanionIsTaughtOnce) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, TEAM_TEAM_OPERATE, "'team': ['13000001', '', '13000025']"));
    ASSERT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(TEAM_TEAM_OPERATE); }));
    ASSERT_TRUE(player.become("{}"));
    EXPECT_NE(Pupil::lesson(), TEAM_TEAM_OPERATE);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, TheTeamsLessonPassesOverACompanionWhoIsTooGreatForTheCaptain) {
    constexpr std::string_view kSmall = "13000025";
    // With the small companion the lesson must put him in the team; without him only those too
    // great for the captain are left, and the lesson must end all the same.
    for (bool hasSmallOne : {true, false}) {
        SCOPED_TRACE(hasSmallOne);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, TEAM_TEAM_OPERATE, "'goods': {'item': {'13000008': 1}}"));
        if (!hasSmallOne) {
            player.onServer().cards().remove(kSmall);
            player.onServer().store("item").remove(kSmall);
            player.jump(0); // Sends a command, so that the server saves.
            // The card was taken from the server's books behind the client's back, so the two
            // differ until he comes back. This tells the driver the reason.
            player.whyBooksDiffer = "he hears of it when he comes back";
            ASSERT_TRUE(player.become("{}"));
        }
        EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(TEAM_TEAM_OPERATE); }));
        player.pass(1);
        const Value members = player.onServer().team()["members"];
        // The bool counts as 1 or 0, so one line covers both cases: the small one stands in the
        // team exactly once, or not at all.
        EXPECT_EQ(std::ranges::count(members.items(), kSmall), hasSmallOne);
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialTraps, WhoHasNoTeamChoosesACaptainBeforeHisLesson) {
    for (std::string_view step : {TEAM_TEAM_OPERATE, REFINE_MEETING_OPERATE}) {
        SCOPED_TRACE(step);
        PlayDriver player;
        // This answer has no captain, and its members are three kinds of empty place: null, an
        // empty text and a zero. It has to be there before beginAt, and to go before he saves a
        // real team, or it would answer that save too.
        player.replies["T_SetTeam"] = server::json("[{'master': '', 'members': [null, '', 0]}]");
        ASSERT_TRUE(beginAt(player, step));
        player.replies.clear(); // The server tells of every team that is saved.
        for (std::string_view word : {"captain", "pick:13000001", "pickConfirm", "home"}) {
            ASSERT_TRUE(player.tap(word));
            player.pass(0.5);
        }
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        // Choosing a captain must not count as the lesson, which is still to come.
        EXPECT_EQ(Pupil::lesson(), step);
        EXPECT_TRUE(Pupil(player).follow([&] { return steps().getIsStepComplete(step); }));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialTraps, ALostDarkBattleLeavesItsQuestionWithinReach) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, Use_EQUIP));
    // The Value shares its contents with the server's rules, so setting the strength changes the
    // battle that the server fights. The old strength is kept in order to make the battle winnable
    // again further down.
    Value battle = player.server().world().sharedRules("darkland")["battles"]["20002"];
    const Value strength = battle["strength"];
    battle.set("strength", 500);
    const std::string question = text("FIGHT_NOT_COOL_FORAMATE");
    Pupil pupil(player);
    std::string battlePointedAt;
    // Before a tap, notes which battle's row lies under the hand, in the coordinates of the whole
    // game. A row named "way:20002" leaves "20002", and the first five characters of the command's
    // parameter are compared with that. So the battle that is fought must be the one he was shown.
    pupil.beforeTap = [&](std::string_view) {
        const auto row = player.findIf([](const engine::DisplayObject& object) {
            return object.name().starts_with("way:") &&
                   object.bounds(&Game::instance()).contains(controls().masker().target());
        });
        if (row)
            battlePointedAt = row->name().substr(4);
    };
    player.onCommand = [&](const PlayDriver::Command& command) {
        if (command.name == "DARK_FIGHT")
            EXPECT_EQ(command.params[0].toText().substr(0, 5), battlePointedAt);
    };
    ASSERT_TRUE(pupil.follow([&] { return player.find(question) != nullptr; }));
    // Time enough for a mask to come up over the question, if one were to come. The No below must
    // still be within reach.
    player.pass(3);
    // Put back before he answers, so that the lesson can be finished by winning.
    battle.set("strength", strength);
    ASSERT_TRUE(player.tap(text("LABEL_NO")));
    EXPECT_TRUE(pupil.follow([] { return steps().getIsStepComplete(Use_EQUIP); }));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, APieceThatNoBattleIsNamedForLeavesItsPopUpOpen) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, Use_EQUIP));
    player.onServer().store("equip").clear();
    player.jump(0); // Sends a command, so that the server saves.
    player.whyBooksDiffer = "he hears of it when he comes back";
    ASSERT_TRUE(player.become("{}"));
    ASSERT_TRUE(Pupil(player).follow([&] { return player.find("EQUIP_WEAR") != nullptr; }));
    player.pass(3);
    // He has to be able to use the pop-up himself: the mask is gone, and a part in it answers to a
    // tap.
    EXPECT_FALSE(controls().masker().parent());
    EXPECT_TRUE(player.tap("part:70000001"));
}

TEST(TutorialTraps, APieceIsFetchedAlsoWhereTheTableNamesNoBattle) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, Use_EQUIP));
    // A deep copy, because clearing FRAG in a shared Value would empty the server's table as well.
    const Value table = player.server().world().tables["equip"].deepCopy();
    // The table is const, but a temporary Value of its entry shares the contents, so clear()
    // reaches them.
    Value(table["FRAG"]).clear(); // Everything is won whole.
    EquipConfigManager::instance().initConfig(table);
    EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(Use_EQUIP); }));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, ADarkBattleOfAnotherLengthIsShownAsTheServerFoughtIt) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, DARK_FIGHT));
    Value rounds = player.server().world().tables["ah"]["M"]["20001"]["round"];
    // The battle loses a round in the server's table once the lesson has begun, so the fight has
    // another length than the table gave before. One DARK_FIGHT must be enough to get through it.
    rounds.remove(1);
    EXPECT_TRUE(
        Pupil(player).follow([] { return Game::instance().getCurrentPanelType() == MenuBtnEnum::EQUIP; }));
    EXPECT_EQ(player.timesSent("DARK_FIGHT"), 1);
    EXPECT_EQ(Pupil::lesson(), Use_EQUIP);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, TheTrialEndsWithOneTryADayAndACaptainWhomItRefuses) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, REFINE_MEETING_OPERATE, "'team': ['13000008']"));
    // Only one try a day is allowed, so a second ACT_SELECTCARD could not help; the lesson must
    // end after the first.
    Value(player.server().world().sharedRules("activities")["trial"]).set("tries", 1);
    EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(REFINE_MEETING_OPERATE); }));
    EXPECT_EQ(player.timesSent("ACT_SELECTCARD"), 1);
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_EQ(Pupil::lesson(), STARTUP_OPERATE);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

// An early claim brings a fraction of what the trial pays.
TEST(TutorialTraps, ASpeedUpThatFailsOnceIsTriedAgain) {
    // In the first case the server does the work and the reply is lost; in the second the command
    // fails with status 500. Both must lead to another try, or he would claim the reward early.
    for (const bool isCarriedOut : {true, false}) {
        SCOPED_TRACE(isCarriedOut);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, REFINE_MEETING_OPERATE));
        if (isCarriedOut)
            player.failAfterwards("ACT_SHORTTIME");
        else
            player.onCommand = [&](const PlayDriver::Command& command) {
                // The count already includes the command at hand, so 1 means the first try.
                // Anything else clears the error, and the second try goes through.
                const bool fails = command.name == "ACT_SHORTTIME" && player.timesSent(command.name) == 1;
                player.httpError = fails ? std::optional(500) : std::nullopt;
            };
        Pupil pupil(player);
        ASSERT_TRUE(pupil.follow([&] { return player.timesSent("NEW_RAVIKREWARD") > 0; }));
        // No time is left when the reward is claimed, so the speed-up did take effect.
        EXPECT_EQ(player.find<StrongGuideGamePanel>()->data().leaveTime, 0);
        EXPECT_TRUE(pupil.follow([] { return steps().getIsStepComplete(REFINE_MEETING_OPERATE); }));
        // A skipped lesson is marked as complete too, so completion alone would not show that it
        // was played to its end.
        EXPECT_EQ(pupil.skips, 0);
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

// Anything may open another screen just then.
TEST(TutorialTraps, WhoIsTakenAwayBeforeTheLastWordsHasDoneHisLesson) {
    constexpr std::pair<std::string_view, std::string_view> kLessons[] = {
        {LEVEL_UP_OPERATE, "NEW_LEVEL"},
        {REFINE_MEETING_OPERATE, "NEW_RAVIKREWARD"},
        {STARTUP_OPERATE, "NEW_STAR"}};
    // Each pair names a lesson and the command after which its work is done.
    for (const auto& [step, command] : kLessons) {
        SCOPED_TRACE(step);
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, step));
        ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent(command) > 0; }));
        // Lets the reply arrive, but leaves before the lesson has said its last words.
        player.pass(0.5);
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        // The next lesson is the one that follows on the road: after REFINE_MEETING_OPERATE it is
        // STARTUP_OPERATE. This needs a step that is on the road and not at its end.
        EXPECT_EQ(Pupil::lesson(), *std::ranges::next(std::ranges::find(kRoad, step)));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(TutorialAfterRecharge, PointsAtTheVipGiftOnce) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons));
    ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
    ASSERT_TRUE(player.tap("tab2"));
    // Before the purchase there is no gift to point at, so the tab must open without the hand.
    EXPECT_FALSE(Pupil::isPointedAt());
    ASSERT_TRUE(tapAll(player, {"tab1", "buy:103", "确定"}));
    player.pass(2);
    ASSERT_TRUE(player.tap("tab2"));
    EXPECT_TRUE(Pupil::isPointedAt());
    ASSERT_TRUE(tapAll(player, {"tab0", "tab2"}));
    EXPECT_FALSE(Pupil::isPointedAt());
}

TEST(TutorialTraps, WhoGoesHomeAfterARefusedBreakIsLedBack) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, BREAK_OPERATE));
    player.replies["NEW_BREAK"] = activity::refusal("-1");
    ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent("NEW_BREAK") > 0; }));
    ASSERT_TRUE(tapAll(player, {text("LABEL_YES"), "home"}));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // The refusal still stands, so the break can't succeed. What counts is that he is led from
    // home to a second try.
    EXPECT_TRUE(Pupil(player).follow([&] { return player.timesSent("NEW_BREAK") > 1; }));
}

TEST(TutorialPauses, StayLockedAfterAQuestion) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, LEVEL_UP_OPERATE));
    ASSERT_TRUE(Pupil(player).follow([&] { return player.find("tab3") != nullptr; }));
    player.app().keyDown(engine::App::kBackKey);
    player.pass(0.05);
    player.app().keyDown(engine::App::kBackKey); // Closes the question again.
    player.pass(0.1);
    // The closed question must not take the lock with it. An empty result from reach() means that
    // a tap would not get to the tab, and it has to stay so for a whole second.
    EXPECT_FALSE(player.waitFor([&] { return player.reach(*player.find("tab3")).has_value(); }, 1))
        << "on another page the mask would never go";
    EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(LEVEL_UP_OPERATE); }));
}

TEST(TutorialPauses, KeepHimThereWhenTheStarComesAtASecondTry) {
    for (const auto& [step, star] :
         {std::pair{STARTUP_OPERATE, "NEW_STAR"}, std::pair{FRAG_OPERATION_3, "CS_STAR"}}) {
        for (const int failure : {0, 500}) {
            SCOPED_TRACE(std::string(star) + ' ' + std::to_string(failure));
            PlayDriver player;
            ASSERT_TRUE(beginAt(player, step == FRAG_OPERATION_3 ? VIP : step));
            // The third step is played alone: the first two are set as done, the third as open.
            if (step == FRAG_OPERATION_3)
                ASSERT_TRUE(player.become(
                    "{'steps': {'fragOperation1': '-1', 'fragOperation2': '-1', 'fragOperation3': '0'}}"));
            player.onCommand = [&](const PlayDriver::Command& command) {
                // Only the star command changes the error. It is set at the first try and stays
                // for whatever else is sent until the second try clears it.
                if (command.name == star)
                    player.httpError = player.timesSent(star) == 1 ? std::optional(failure) : std::nullopt;
            };
            Pupil pupil(player);
            // After the failure there may be no hand to follow, so he taps the button himself.
            pupil.whenLost = [&] { player.tap("start"); };
            ASSERT_TRUE(pupil.follow([&] { return player.timesSent(star) == 2; }));
            player.pass(0.5);
            EXPECT_FALSE(player.reach(*player.find("home"))) << "the lesson has more to say";
            EXPECT_FALSE(player.reach(*player.find("start")));
            EXPECT_TRUE(Pupil(player).follow([&] { return steps().getIsStepComplete(step); }));
        }
    }
}

TEST(TutorialPauses, BringNoOfferToSkipAfterAFailureInTheBackground) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, LEVEL_UP_OPERATE));
    player.pass(1);
    player.httpError = 500;
    // A request that no lesson asked for. Its failure must not count against the lesson, so no
    // offer may come in the 25 seconds after it.
    UserModule::instance().UpdateUserInfo([](const Value&) {});
    player.pass(1);
    player.httpError = {};
    EXPECT_FALSE(player.sees(text("GUIDE_SKIP"), 25));
}

TEST(TutorialTraps, TheOfferToSkipWaitsForTheEndOfTheBattle) {
    constexpr std::string_view kGift = "21000005";
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, DARK_FIGHT));
    // The battle's end can't be reported, which would be a reason to offer a skip. It must not
    // come while he is still in the battle.
    player.replies["NEW_BATTLE"] = activity::refusal("-1");
    ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent("NEW_BATTLE") > 0; }));
    EXPECT_FALSE(player.sees(text("GUIDE_SKIP"), 30));
    player.onServer().store("item").set(kGift, 2); // The report has brought it, and the reply was wrong.
    ASSERT_TRUE(Pupil(player).follow(Pupil::isPointedAt));
    player.tapAt(controls().masker().target());
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // The bag has the server's figure, although the refused reply brought no goods.
    EXPECT_EQ(BagModule::instance().getItem(kGift), 2);
    player.replies.clear();
    EXPECT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(DARK_FIGHT); }));
}

TEST(TutorialTraps, ThreeTapsInVainBringAnOfferToSkipAndTheNextLessonFollows) {
    constexpr engine::Point kBesideTheButton{111, 846};
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, TEAM_TEAM_OPERATE));
    ASSERT_TRUE(player.tap("guideDialog"));
    ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
    // Taps fall at 0, 0.1 and 0.2 seconds, then after a pause at 1.2, 1.3 and 1.4. Quick repeats
    // count as one, which makes two in vain; the tap after the loop is the third and brings the
    // offer.
    for (int tap = 0; tap < 6; ++tap) { // Two double taps and more, but only two that count.
        player.tapAt(kBesideTheButton);
        player.pass(tap == 2 ? 1 : 0.1);
    }
    EXPECT_FALSE(player.sees(text("GUIDE_SKIP"), 2));
    player.tapAt(kBesideTheButton);
    ASSERT_TRUE(player.tap(text("GUIDE_SKIP_YES")));
    player.pass(1);
    EXPECT_EQ(Pupil::lesson(), REFINE_MEETING_OPERATE);
    // A skipped lesson is recorded on the server as "-1", so it won't come back at the next login.
    EXPECT_EQ(player.onServer().steps()[TEAM_TEAM_OPERATE], "-1");
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialTraps, ASkippedLessonStaysAwayAlsoWhenTheServerRefusesToRecordIt) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, TEAM_TEAM_OPERATE));
    player.replies["NEW_BATTLE"] = activity::refusal("9004");
    ASSERT_TRUE(player.tap("guideDialog"));
    ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
    // A second between the taps, so that each counts by itself.
    for (int tap = 0; tap < 4; ++tap) {
        player.tapAt({111, 846}); // Beside the button.
        player.pass(1);
    }
    ASSERT_TRUE(player.tap(text("GUIDE_SKIP_YES")));
    player.pass(1);
    player.replies.clear();
    // The server's record says nothing new, says open, or says begun. In none of these may the
    // skipped lesson return.
    for (const char* state :
         {"{}", "{'steps': {'teamTeamOperate': '0'}}", "{'steps': {'teamTeamOperate': '1'}}"}) {
        ASSERT_TRUE(player.become(state));
        EXPECT_EQ(Pupil::lesson(), REFINE_MEETING_OPERATE) << state;
    }
}

TEST(TutorialTraps, ADarkBattleThatWasWonButNeverReportedIsNoDeadEnd) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, DARK_FIGHT));
    // The battle stands among those he has won, while its step was not recorded. The lesson must
    // go on to the equipment and make up for the record on the way.
    ASSERT_TRUE(player.become("{'data': {'dark': {'best': {'20001': 0}}}}"));
    ASSERT_TRUE(Pupil(player).follow([&] { return player.timesSent("EQUIP_MAKEUP") > 0; }));
    EXPECT_EQ(player.onServer().steps()[DARK_FIGHT], "-1");
}

} // namespace

} // namespace client::tutorial
