/*
 * Checks the parts of the tutorial that can be tried without playing the lessons through: how the
 * state of a line of steps is derived, where the hand is placed, and the hints and questions that
 * come with new levels. Most tests start a player with beginAt, set step states on the device or
 * raise the level, open a screen and then ask Pupil whether something is pointed at. In
 * steps().stepsStateHash "1" stands for a step that is due and "-1" for a complete one. The last
 * tests cover a damaged guide file, a dialogue without lines and the recorded battles.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideFightRecord.h"
#include "client/managers/guide/panels/fight/StrongGuideResultPanel.h"
#include "client/managers/guide/panels/refineMeeting/StrongGuideGamePanel.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/data/UserInfo.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/trade/Wars.h"
#include "tests/client/subsys/tutorial/Classroom.h"

#include <numbers>

namespace client::tutorial {

namespace {

using namespace guide;
using namespace guide::GuideType;

// Compares right after the request, without letting time pass, so a locked screen shows as false
// because the old panel is still the current one.
bool opens(std::string_view screen) {
    Game::instance().ChangeMenu(screen);
    return Game::instance().getCurrentPanelType() == screen;
}

TEST(TutorialLines, RunTheStepAfterTheLastCompleteOne) {
    struct Case {
        std::array<std::string_view, 3> states;
        std::string_view line;
        std::string_view running;
    };
    // The last complete step decides, not the first incomplete one. In the fourth case the first
    // step is still "1", but the second is "-1", so the third runs. In the fifth the last step is
    // complete, which completes the line whatever the others say.
    const Case cases[] = {
        {{"0", "", "0"}, "0", ""},
        {{"-1", "", ""}, "1", FRAG_OPERATION_2},
        {{"-1", "1", ""}, "1", FRAG_OPERATION_2},
        {{"1", "-1", ""}, "1", FRAG_OPERATION_3},
        {{"1", "", "-1"}, "-1", ""},
    };
    for (const Case& c : cases) {
        const auto states = make<GuideStateHelper>();
        states->stepsStateHash = Value::object({{FRAG_OPERATION_1, c.states[0]},
                                                {FRAG_OPERATION_2, c.states[1]},
                                                {FRAG_OPERATION_3, c.states[2]}});
        // The line is asked for through its second step and the running step through its first, so
        // a line must be found from different members of it.
        EXPECT_EQ(states->getLineStateByStepName(FRAG_OPERATION_2), c.line);
        EXPECT_EQ(states->getLineRunningStepByStepName(FRAG_OPERATION_1), c.running);
    }
}

TEST(TutorialHand, PointsIntoItsHoleFromEverySide) {
    // The holes lie near the edges and in the middle, some wide and some tall, so that a hand kept
    // on one fixed side would not do for all of them.
    const engine::Rectangle holes[] = {{80, 180, 90, 80},   {500, 100, 90, 80},   {40, 800, 90, 80},
                                       {500, 800, 90, 80},  {120, 100, 400, 100}, {120, 750, 400, 100},
                                       {20, 200, 100, 600}, {500, 200, 100, 600}};
    for (const engine::Rectangle& hole : holes) {
        const PointerPlace hand = MutualMasker::besideHole(hole);
        constexpr double kReach = 70;
        // The fingertip lies 70 from the hand's own position, along its rotation. A rotation of 0
        // gives the offset (0, -70) and a quarter turn gives (70, 0).
        const engine::Point tip =
            hand.at + engine::Point{std::sin(hand.rotation), -std::cos(hand.rotation)} * kReach;
        // The second half keeps the hand itself from covering what it points at.
        EXPECT_TRUE(hole.contains(tip) && !hole.contains(hand.at)) << hole.x << ' ' << hole.y;
    }
}

TEST(TutorialHand, LeavesWhenTheLastLessonsGiftIsTaken) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, VIP, "'vip': 1"));
    // The step already counts as complete while the hand still points at the gift, so its end
    // alone does not prove that the hand has gone.
    ASSERT_TRUE(Pupil(player).follow([] { return steps().getIsStepComplete(VIP); }));
    player.pass(1);
    ASSERT_TRUE(Pupil::isPointedAt());
    ASSERT_TRUE(player.tap("vipReward"));
    player.pass(3);
    EXPECT_FALSE(Pupil::isPointedAt());
}

TEST(TutorialHints, OpenScreensWithTheirLevelAndAskTheNewestFirst) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 9"));
    // Level 9 is too low for both screens. The refusal of the second one is also checked by its
    // text.
    EXPECT_FALSE(opens(MenuBtnEnum::PRISON_ESCAPE));
    EXPECT_FALSE(opens(MenuBtnEnum::TITLE));
    EXPECT_TRUE(player.sees(LanguageHelper::T("GUIDEMAN_TITLE")));

    // Hints wait while a lesson runs.
    steps().openLine(JYCOPY);
    // The experience is set on the device alone, so its level and the server's differ from here
    // on, and the comparison of the two has to be told why.
    player.whyBooksDiffer = "only the device hears of the level";
    UserInfoManager::s_user()->setExp(
        player.server().world().tables["ue"][15]["needexp"].toInt()); // Level 16.
    EXPECT_FALSE(MessageBoxManager::instance().topBox());
    // The lesson is marked as seen before its line is completed. Completing the line is what lets
    // the waiting questions out.
    markSeen(JYCOPY);
    steps().onLineComplete();
    // Both screens were opened by the same rise in level. The one for the sky is asked about
    // first, and a "no" to it must bring up the next question instead of dropping it.
    ASSERT_TRUE(player.sees(LanguageHelper::T("GUIDE_STATE_SKY")));
    player.pass(0.5);
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_NO")));
    player.pass(0.5);
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::PRISON_ESCAPE));
    // Completing a line is what brought up the questions before, so a second call would show them
    // again if the answers had not been kept.
    steps().onLineComplete();
    EXPECT_FALSE(MessageBoxManager::instance().topBox()) << "an answered question is not asked again";
    // Level 16 does not open this screen yet; level 31 does, as the last check shows.
    EXPECT_FALSE(opens(MenuBtnEnum::TRADE));

    ASSERT_TRUE(player.become("{'level': 31}"));
    EXPECT_FALSE(GuideManager::instance().isUpdateData());
    EXPECT_TRUE(opens(MenuBtnEnum::TRADE));
}

TEST(TutorialHints, PointOnceAndLeaveWithTheirScreen) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 20"));
    // beginAt starts the player at level 20 at once, so the rise in level that would make these
    // steps due never happens here.
    for (std::string_view step : {PRISONESCAPE_OPERATE, SKYARENA_OPERATE, BOSS_FIGHT_OPERATE})
        steps().stepsStateHash.set(step, "1"); // As if the levels had just been reached.
    // The nightly visit must not use up the hint: the same screen is expected to point on its
    // first visit by day, further down.
    trade::jumpToHour(player, 3);
    ASSERT_TRUE(player.open(MenuBtnEnum::ACTIVITY));
    player.pass(2);
    EXPECT_FALSE(Pupil::isPointedAt()) << "the boss's entry is locked at night";
    trade::jumpToHour(player, 12);
    for (std::string_view screen : {MenuBtnEnum::PRISON_ESCAPE, MenuBtnEnum::UPGRADE, MenuBtnEnum::SKY_ARENA,
                                    MenuBtnEnum::TITLE, MenuBtnEnum::ACTIVITY}) {
        // Each screen is opened twice in a row. The hand must come at the first visit and stay
        // away at the second.
        for (const bool isFirstVisit : {true, false}) {
            ASSERT_TRUE(player.open(screen));
            player.pass(2);
            EXPECT_EQ(Pupil::isPointedAt(), isFirstVisit) << screen;
        }
    }
    // The player leaves the screen while its hint still locks everything.
    steps().stepsStateHash.set(SKYARENA_OPERATE, "1");
    ASSERT_TRUE(player.open(MenuBtnEnum::SKY_ARENA));
    ASSERT_TRUE(player.open(MenuBtnEnum::BAG));
    player.pass(2);
    // A mask that stayed behind would take the touches meant for the next screen, so the tap on
    // "home" checks that they get through again.
    EXPECT_FALSE(controls().masker().parent());
    EXPECT_TRUE(player.tap("home"));

    // Nothing here seeds TITLE_OPERATE on the server, so after the new start its state can only
    // come from what the device stored.
    ASSERT_TRUE(player.become("{}"));
    EXPECT_TRUE(steps().getIsStepComplete(TITLE_OPERATE)) << "the device remembers";
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialHints, TheFingertipRestsOnWhatLeadsOn) {
    for (const auto& [step, screen] : {std::pair{WEKA_GUIDE_COPY, MenuBtnEnum::MAIN},
                                       std::pair{PRISONESCAPE_OPERATE, MenuBtnEnum::PRISON_ESCAPE},
                                       std::pair{SKYARENA_OPERATE, MenuBtnEnum::SKY_ARENA},
                                       std::pair{BOSS_FIGHT_OPERATE, MenuBtnEnum::ACTIVITY}}) {
        PlayDriver player;
        ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 20"));
        steps().stepsStateHash.set(step, "1");
        trade::jumpToHour(player, 12); // The boss is out by day.
        ASSERT_TRUE(player.open(screen));
        player.pass(2);
        // Commands sent while the screen opened must not count as the effect of a tap, so the
        // count is taken only now.
        const std::size_t sent = player.commands.size();
        int taps = 0;
        Pupil pupil(player);
        // Counts before the tap is carried out, so a tap that hits nothing is counted too.
        pupil.beforeTap = [&](std::string_view) { ++taps; };
        // Ends as soon as a tap has sent a command or left the screen. If the fingertip rested on
        // something dead, the pupil would tap again and the count would reach 2, which ends the
        // loop and fails the check below.
        pupil.follow([&] {
            return taps > 1 || player.commands.size() > sent ||
                   Game::instance().getCurrentPanelType() != screen;
        });
        EXPECT_EQ(taps, 1) << screen;
    }
}

TEST(TutorialHints, TheTrialIsNotCalledFreeDuringAnotherLesson) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 20"));
    // The open line stands for the other lesson; the trial's panel must still appear, but without
    // the text about the free first time.
    steps().openLine(JYCOPY);
    ASSERT_TRUE(player.open(MenuBtnEnum::REFINE_MEETING));
    ASSERT_TRUE(player.waitFor([&] { return player.find<StrongGuideGamePanel>() != nullptr; }));
    EXPECT_FALSE(player.find(LanguageHelper::T("REFINE_FIRST_FREE")));
}

TEST(TutorialHints, AScriptedResultLeadsToItsCloseButton) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons, "'level': 20"));
    int ends = 0;
    // The callback counts its calls, so both a close that reports nothing and one that reports
    // twice would show.
    const auto result = make<StrongGuideResultPanel>([&] { ++ends; });
    LayerManager::instance().messageParent->addChild(result);
    result->ShowData(fight::PKResultInfo{});
    result->Show();
    ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
    ASSERT_TRUE(player.tap("closeResult"));
    player.pass(1);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(result->parent());
    EXPECT_FALSE(controls().masker().parent());
}

TEST(TutorialHints, SurviveADamagedFileAndADialogueWithoutLines) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons));
    // The text breaks off inside a string, so it can't be parsed as JSON. Reading it at the next
    // start must neither stop the game nor lose the text, which is expected under the same name
    // with ".damaged" added.
    DBStore::SaveDB(FilePathEnum::GUIDE_INFO_TXT, "{\"cut");
    ASSERT_TRUE(player.become("{}"));
    std::string kept;
    DBStore::GetDB("datas/guide.txt.damaged", [&](const std::string& text) { kept = text; });
    EXPECT_TRUE(player.waitFor([&] { return kept == "{\"cut"; }));

    int ends = 0;
    controls().ShowDialogView("nobodySaysThis", [&] { ++ends; });
    // No time passes between the call and this check: with nothing to say, the end has to be
    // reported within the call itself, or a lesson waiting for it would hang.
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(controls().dialogView().parent());
}

TEST(TutorialHints, ScriptedBattlesEndAsTheirNumbersSay) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    // Before an id has been set there is no record to play.
    EXPECT_TRUE(GuideFightRecord::instance().getGuideRecord().isNull());
    for (std::string_view id : {"1", "2", "3"}) {
        GuideFightRecord::instance().setCurRecordId(id);
        const Value record = GuideFightRecord::instance().getGuideRecord();
        // Replays the record by its numbers alone. In each step "w" names the acting side, "b"
        // lists the places of those hit on the other side, and "d" holds their hits in the same
        // order.
        for (const Value& step : record["r"].items()) {
            for (std::size_t i = 0; i < step["b"].size(); ++i) {
                // The final loop reads the members from the record again, so this relies on `card`
                // sharing its data with the record rather than being a copy.
                Value card = record[step["w"] == "d" ? "u" : "d"]["members"][step["b"][i].toInt()];
                const Value& hit = step["d"][i];
                // Field 9 is what a card has left, and the three numbers of a hit add up: 100 with
                // a hit of 30, 20 and 0 leaves 50.
                card.set(9, card[9].toInt() - hit[0].toInt() - hit[1].toInt() - hit[2].toInt());
            }
        }
        for (const char* side : {"u", "d"}) {
            // Empty places are skipped. Of the others, the whole winning side must end above 0 and
            // the whole losing side at 0 or below, so a winner who loses a single card fails too.
            for (const Value& card : record[side]["members"].items())
                EXPECT_TRUE(card.isNull() || (card[9].toInt() > 0) == (record["w"] == side))
                    << id << side << card[1].toText();
        }
    }
}

} // namespace

} // namespace client::tutorial
