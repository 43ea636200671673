/*
 * Checks how hints and announcements get along with a journey that is under way. One helper starts
 * the first elite journey with a server of chosen slowness, the other raises the level during an
 * ordinary journey; the tests then interfere at an awkward moment and let a Pupil go on from
 * there. What they look for is that the lesson JYCOPY still comes to its end, that no announcement
 * breaks into a journey, and that pupil.skips stays 0 where nobody should have been let off. The
 * delay of the server matters, since the answer to the first stand is what brings the hand.
 */
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/utils/data/UserInfo.h"
#include "engine/base/Json.h"
#include "server/Disk.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/client/subsys/tutorial/Classroom.h"

namespace client::tutorial {

namespace {

using namespace guide;
using namespace guide::GuideType;
using copy::Adventurer;

// Until the captain stands on the board; the server has not answered that yet.
PlayDriver::Result beginFirstElite(PlayDriver& player, double serverSeconds) {
    PlayDriver::Result result = beginAt(player, kAfterLessons, "'level': 8, 'user': {'energy': 100}");
    // Slowed down only after the start at home, so that the delay falls on the journey alone.
    player.serverSeconds = serverSeconds;
    Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP, Value::object({{"scrollToId", "80001"}}));
    // The wait grows with the delay and leaves room for two answers: 2.6 seconds for a delay of
    // 0.3, 12 for one of 5.
    player.pass(2 + 2 * serverSeconds);
    if (result)
        result = player.tap("challenge");
    return result ? player.waitFor(
                        [] { return Game::instance().fightPanel() && Adventurer::screen().isRunning(); })
                  : result;
}

// From level 9 to 16, which opens two screens.
PlayDriver::Result riseInAJourney(PlayDriver& player) {
    PlayDriver::Result result = beginAt(player, kAfterLessons, "'level': 9");
    if (result)
        result = Adventurer(player).begin("60003");
    player.whyBooksDiffer = "only the device hears of the level";
    // Written on the device while the journey runs. The second that follows gives a wrongly timed
    // box the chance to appear.
    UserInfoManager::s_user()->setExp(player.server().world().tables["ue"][15]["needexp"].toInt());
    player.pass(1);
    return result;
}

TEST(TutorialInJourneys, ANewScreenIsAnnouncedOnceWhenTheyAreOver) {
    PlayDriver player;
    ASSERT_TRUE(riseInAJourney(player));
    ASSERT_FALSE(MessageBoxManager::instance().topBox()) << "a yes would leave the journey";

    // Opening the map leaves the journey, and only then may the held-back questions come, one
    // after the other.
    ASSERT_TRUE(player.open(MenuBtnEnum::WORLD_MAP));
    ASSERT_TRUE(player.sees(LanguageHelper::T("GUIDE_STATE_SKY")));
    player.pass(0.5);
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_NO")));
    player.pass(0.5);
    ASSERT_TRUE(player.sees(LanguageHelper::T("GUIDE_STATE_PRISON")));
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::PRISON_ESCAPE));
    EXPECT_TRUE(player.waitFor(Pupil::isPointedAt));

    // The server now knows the level as well. A new start at level 16 must not ask again, neither
    // about the screen that was refused nor about the one that was visited.
    ASSERT_TRUE(player.become("{'level': 16}"));
    player.pass(1);
    EXPECT_FALSE(MessageBoxManager::instance().topBox());
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialInJourneys, AnAnnouncementThatNobodyHasSeenIsForgottenWithTheRunAlsoOneInAnOlderFile) {
    PlayDriver player;
    ASSERT_TRUE(riseInAJourney(player));
    const std::string file = player.folder() + "/stored/datas/guide.txt";
    // The file holds the states of several players under their ids. Both results are used
    // unchecked, so the file must exist and be readable by now.
    const Value players = *engine::parseJson(*server::disk::read(file));
    Value own = players[UserInfoManager::s_user()->id];
    ASSERT_FALSE(own.isEmpty());
    // Announcements that are still waiting must not be in the file: each state that was kept has
    // to be a complete one.
    for (const auto& [key, state] : own.entries())
        EXPECT_EQ(state, "-1") << key;

    own.set("GUIDE_STATE_SKY", "1");
    // Only `players` is written, so the change made through `own` has to be visible in it. The
    // file now holds a waiting announcement, which the next start must ignore.
    server::disk::write(file, engine::writeJson(players));
    ASSERT_TRUE(player.become("{'level': 16}"));
    player.pass(1);
    EXPECT_FALSE(MessageBoxManager::instance().topBox());
    // Forgetting the announcement must not lock the screen itself.
    EXPECT_TRUE(player.open(MenuBtnEnum::SKY_ARENA));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialInJourneys, WhoMovesOnBetweenVisitsToTheShopIsNotToldThatHeCanNot) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, COPY_OPERATE_2));
    Pupil pupil(player);
    for (int visit = 0; visit < 4; ++visit) {
        // `rolls` is taken anew for each visit, and the pupil plays until at least two more rolls
        // were sent: from 3 rolls on, that is until 5. So each visit to the shop follows real
        // progress, which must not be mistaken for being stuck.
        ASSERT_TRUE(pupil.follow([&, rolls = player.timesSent("BA_VAIL")] {
            return Game::instance().fightPanel() && player.timesSent("BA_VAIL") > rolls + 1;
        }));
        player.pass(3);
        ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
        ASSERT_TRUE(player.tap("home"));
    }
    EXPECT_EQ(pupil.skips, 0);
}

TEST(TutorialInJourneys, TheThirdOneShowsAutomaticRolling) {
    PlayDriver player;
    ASSERT_TRUE(beginAt(player, kAfterLessons));
    ASSERT_TRUE(Adventurer(player).begin("60003"));
    ASSERT_TRUE(player.waitFor(Pupil::isPointedAt));
    player.pass(3); // The hint at the roll button comes after each step.
    // Taps wherever the mask points instead of a named button, so the test follows the hand to
    // what it really shows.
    player.tapAt(controls().masker().target());
    EXPECT_TRUE(player.tap("autoMedicine"));
}

// The answer to the first stand brings the hand.
TEST(TutorialInJourneys, TheEventsAreShownAlsoToOneWhoRollsAtOnce) {
    PlayDriver player;
    ASSERT_TRUE(beginFirstElite(player, 0.3));
    // This roll comes before the answer to the first stand, so the lesson has to start although
    // the player is already moving.
    ASSERT_TRUE(player.tap("roll"));
    Pupil pupil(player);
    ASSERT_TRUE(pupil.follow([] { return steps().getIsStepComplete(JYCOPY); }));
    EXPECT_EQ(pupil.skips, 0);
    EXPECT_FALSE(player.find("events")) << "the row lies over the board";
    EXPECT_TRUE(player.tap("roll"));
    EXPECT_TRUE(Adventurer(player).waitUntilFree());
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(TutorialInJourneys, TheEventsAreShownAlsoToOneWhoOpensSomethingElseFirst) {
    using Taps = std::pair<std::string_view, std::string_view>;
    // Each pair names a button that opens something and the one that closes it again.
    for (const auto& [opens, closes] : {Taps{"selfMotion", "LABEL_YES"}, Taps{"dice", "die3"},
                                        Taps{"state", "LABEL_YES"}, Taps{"exit", "LABEL_NO"}}) {
        SCOPED_TRACE(opens);
        PlayDriver player;
        ASSERT_TRUE(beginFirstElite(player, 1));
        ASSERT_TRUE(player.tap(opens));
        // Longer than the server's delay of 1 second, so the answer arrives while the other box is
        // open and the lesson has to wait for it to close.
        player.pass(3);
        ASSERT_TRUE(player.tap(closes));
        Pupil pupil(player);
        ASSERT_TRUE(pupil.follow([] { return steps().getIsStepComplete(JYCOPY); }));
        EXPECT_EQ(pupil.skips, 0);
        EXPECT_TRUE(Adventurer(player).waitUntilFree());
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

// Of a stone that he has used, before a device that hasn't explained such stones yet.
TEST(TutorialInJourneys, WhoLosesTheHandToAnotherHintRollsOnAndFindsItAgain) {
    PlayDriver player;
    ASSERT_TRUE(beginFirstElite(player, PlayDriver::kServerSeconds));
    Adventurer adventurer(player);
    // The captain is put on a stone that is already listed as used, which brings an explanation of
    // its own in place of the hand.
    ASSERT_TRUE(adventurer.standAt({"80001", {3, 6}, copy::kUp, "1", "{'used': {'3_6': [3, 6]}}"}));
    player.pass(1);
    player.tapAt({320, 480}); // The explanation.
    player.pass(5);
    // A tap may fail while a hint covers the button, so its result is dropped; what counts is that
    // the captain has left the tile after at most five tries.
    for (int taps = 0; taps < 5 && Adventurer::tile() == copy::GridPoint{3, 6}; ++taps, player.pass(1))
        (void)player.tap("roll", 0.5); // The first touch takes the hint away.
    EXPECT_NE(Adventurer::tile(), (copy::GridPoint{3, 6}));
    Pupil pupil(player);
    EXPECT_TRUE(pupil.follow([] { return steps().getIsStepComplete(JYCOPY); }));
}

TEST(TutorialInJourneys, TheEventsWaitForADrawThatOpensAgain) {
    PlayDriver player;
    ASSERT_TRUE(beginFirstElite(player, PlayDriver::kServerSeconds));
    guide::markSeen("FIGHT.12");
    ASSERT_TRUE(Adventurer(player).standAt(
        {"80001", {8, 5}, copy::kRight, "1", "{'drawn': 0, 'used': {'8_5': [8, 5]}}"}));
    player.pass(4);
    // The draw that is open again must keep its closing button within reach, not hidden under the
    // mask of the lesson.
    EXPECT_TRUE(player.tap("closeDraw", 3));
}

TEST(TutorialInJourneys, TheEventsAreShownOnceToOneWhoFindsThemBeforeTheServerAnswers) {
    PlayDriver player;
    ASSERT_TRUE(beginFirstElite(player, 5));
    Pupil pupil(player);
    // The player opens the events himself while the answer is still out, which has to count as the
    // lesson.
    ASSERT_TRUE(player.tap("messages"));
    ASSERT_TRUE(player.tap("events"));
    ASSERT_TRUE(pupil.follow([] { return steps().getIsStepComplete(JYCOPY); }));
    // Longer than the delay of 5 seconds, so the late answer has come by now; it must not bring
    // the hand a second time.
    player.pass(6);
    EXPECT_FALSE(Pupil::isPointedAt());
    EXPECT_EQ(pupil.skips, 0);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace

} // namespace client::tutorial
