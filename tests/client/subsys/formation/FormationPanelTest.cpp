/*
 * Checks when the formation screen saves a team and what remains if it can't. Teams are changed by
 * drags and picks, the player leaves by the home button, another menu, the back key or the
 * window's close, and T_SAVE is counted along the way. What the client holds afterwards is read
 * through stored(). The tests of the closing window stand outside the fixture, as they end with an
 * app that is exiting.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/CatchUp.h"
#include "client/managers/TeamInfoManager.h"
#include "client/module/ChatModule.h"
#include "client/module/TeamModule.h"
#include "client/subsys/formation/TeamStage.h"
#include "client/utils/LanguageHelper.h"
#include "server/Player.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/support/PlayDriver.h"

namespace client::formation {
namespace {

class Formation : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
        enter();
    }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    void enter() {
        ASSERT_TRUE(player.open(MenuBtnEnum::FORMATION));
        player.pass(1); // Until the cards have dropped in.
    }
    // Opens a slot, chooses a card and confirms, with half a second for each pop-up. A failed
    // assertion here ends only this helper, not the test that called it.
    void pick(std::string_view slot, std::string_view card) {
        for (const std::string& word :
             {std::string(slot), "pick:" + std::string(card), std::string("pickConfirm")}) {
            ASSERT_TRUE(player.tap(word));
            player.pass(0.5);
        }
    }
    void leave() {
        ASSERT_TRUE(player.tap("home"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    }
    // The last digit of each slot's card, then the captain's.
    static std::string stored() {
        const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
        std::string digits;
        // An empty slot gives a dash. "3-12-- 2" reads: slot 0 holds 13000003, slots 2 and 3 hold
        // 13000001 and 13000002, and the captain is 13000002.
        for (const Ref<CardInfo>& card : team->mebers())
            digits += card ? card->sourceID.back() : '-';
        return digits + ' ' + team->master()->sourceID.back();
    }

    PlayDriver player{{900, 1100}}; // With bars beside the picture.
};

TEST_F(Formation, SavesOnlyWhatHasChangedAndKeepsTheOldTeamWhenRefused) {
    EXPECT_EQ(player.find<TeamStage>()->checkCollide({405, 725})->index, 4);
    // Neither drag changes the team, so leaving must send nothing.
    player.drag({160, 480}, {320, 400}); // Dropped where no table is.
    player.drag({322, 690}, {160, 558}); // Dragged from an empty table.
    leave();
    EXPECT_EQ(player.timesSent("T_SAVE"), 0);

    enter();
    player.drag({160, 480}, {140, 783});
    leave();
    EXPECT_EQ(stored(), "3-12-- 2");

    // Makes the server refuse the next save with 9509.
    player.onServer().set("exp", 0);
    player.whyBooksDiffer = "only the server has taken his experience";
    enter();
    player.drag({160, 480}, {497, 783});
    // The two steps of leave(), taken apart to look for the refusal between them.
    ASSERT_TRUE(player.tap("home"));
    EXPECT_TRUE(player.sees(LanguageHelper::T("ERR_9509")));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_EQ(stored(), "3-12-- 2");
}

TEST_F(Formation, IsSavedOnceWhicheverWayThePlayerLeaves) {
    player.drag({160, 480}, {140, 783});
    Game::instance().ChangeMenu(MenuBtnEnum::BAG); // As a card's page does, for example.
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::BAG));
    EXPECT_EQ(player.timesSent("T_SAVE"), 1);
    EXPECT_EQ(stored(), "3-12-- 2");

    player.onServer().set("exp", 0);
    player.whyBooksDiffer = "only the server has taken his experience";
    enter();
    player.drag({140, 700}, {160, 558});
    Game::instance().ChangeMenu(MenuBtnEnum::BAG);
    EXPECT_TRUE(player.sees(LanguageHelper::T("ERR_9509")));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::BAG));
    // The refused save counts as sent, but the client goes back to the team saved before.
    EXPECT_EQ(player.timesSent("T_SAVE"), 2);
    EXPECT_EQ(stored(), "3-12-- 2");

    enter();
    // Choosing the present captain again takes him out of his place.
    pick("captain", "13000002");
    Game::instance().ChangeMenu(MenuBtnEnum::BAG);
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::BAG));
    EXPECT_EQ(player.timesSent("T_SAVE"), 2) << "nobody leads this team";

    enter();
    player.drag({140, 700}, {160, 558});
    // Only now, since opening the screen above still needed answers.
    player.isServerSilent = true;
    for (int tries = 0; tries < 2; ++tries) {
        // In the second round this shows that one confirmed exit has not yet closed the app: it
        // waits for the save. The second one closes it, and the count of 3 below shows that no
        // further save was sent.
        EXPECT_FALSE(player.app().isExiting());
        player.app().keyDown(engine::App::kBackKey);
        ASSERT_TRUE(player.tap("确定")) << "also while the team is on its way";
        player.pass(1);
    }
    EXPECT_TRUE(player.app().isExiting());
    EXPECT_EQ(player.timesSent("T_SAVE"), 3);
}

TEST(FormationAtTheEnd, IsSavedBeforeTheWindowClosesWhichItDoesInAnyCase) {
    for (const bool isServerSilent : {false, true}) {
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
        ASSERT_TRUE(player.open(MenuBtnEnum::FORMATION));
        player.pass(1);
        player.drag({160, 480}, {140, 783});
        player.isServerSilent = isServerSilent;
        player.app().close();
        // Closing is put off while the save is under way. An answer ends the wait within a second;
        // without one the app must still exit within three.
        EXPECT_FALSE(player.app().isExiting());
        player.pass(isServerSilent ? 3 : 1);
        EXPECT_TRUE(player.app().isExiting());
        EXPECT_EQ(player.timesSent("T_SAVE"), 1);
    }
}

TEST(FormationAtTheEnd, IsSavedAlsoWhenTheWindowClosesRightAfterTheWayHome) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
    ASSERT_TRUE(player.open(MenuBtnEnum::FORMATION));
    player.pass(1);
    player.drag({160, 480}, {140, 783});
    player.serverSeconds = 0.5;
    // A request that takes 0.5 s and is still open after 0.15 s, so that the save and the closing
    // meet a busy line.
    ChatModule::instance().getMsgInfo([](const Value&) {});
    player.pass(0.15);
    ASSERT_TRUE(player.tap("home"));
    player.app().close();
    EXPECT_TRUE(player.waitFor([&] { return player.app().isExiting(); }, 1));
    EXPECT_EQ(player.timesSent("T_SAVE"), 1);
}

TEST(FormationAtTheEnd, IsSavedAlsoWhileManyCardsAreAskedFor) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
    ASSERT_TRUE(player.open(MenuBtnEnum::FORMATION));
    player.pass(1);
    player.drag({160, 480}, {140, 783});
    player.serverSeconds = 0.3;
    // One after the other, 387 requests of 0.3 s would take 116.1 s. The save has to get out
    // within the 3 s allowed below, so it can't wait for them.
    for (int card = 0; card < 387; ++card)
        TeamModule::instance().GetCardInfo("13000001");
    player.app().close();
    player.pass(3);
    EXPECT_TRUE(player.app().isExiting());
    EXPECT_EQ(player.timesSent("T_SAVE"), 1);
}

TEST_F(Formation, NewsOfOtherGoodsMoveNobody) {
    player.drag({160, 480}, {140, 783});
    // Raised between the drag and the save: reading the team anew here would undo the unsaved
    // drag.
    catchUp::news().raise(catchUp::kCorrected);
    leave();
    EXPECT_EQ(stored(), "3-12-- 2");
}

TEST_F(Formation, NeedsACaptainAndSavesANewOneEvenWhenEveryCardStandsAsBefore) {
    pick("captain", "13000002");
    ASSERT_TRUE(player.tap("home"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("FORMATION_NO_CAPTAIN")));
    ASSERT_TRUE(player.tap("确定"));

    pick("captain", "13000001"); // He was a member, and leaves that place.
    pick("member4", "13000002");
    player.drag({160, 480}, {140, 783});
    // The two drags bring the members back to their first places, so that only the captain differs
    // and has to be reason enough to save.
    player.drag({480, 480}, {140, 783});
    leave();
    EXPECT_EQ(stored(), "2-13-- 1");
}

} // namespace
} // namespace client::formation
