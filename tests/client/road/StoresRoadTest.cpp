/*
 * Plays what follows when client and server have come to differ, because a reply was lost, refused
 * or came without its result, and checks that the client asks for its records again until both
 * agree. A test disturbs the line through switches on PlayDriver, lets time pass or opens a
 * screen, and then expects differencesFromServer() to be empty. How often U_USERINFO or B_GET was
 * sent tells whether a comparison ran, ran twice or was left out. A switch stays as it was set
 * until the test or tapInVain() puts it back.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/CardInfoManager.h"
#include "client/module/BagModule.h"
#include "server/Player.h"
#include "tests/client/subsys/bag/Hoarder.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/Books.h"

namespace client {

namespace {

// The server carries the command out, but its reply is lost. The second try fails, and the player is told so.
// If the screen then asks what became of it, that fails, too.
PlayDriver::Result tapInVain(PlayDriver& player, std::string_view word) {
    // The word is tapped while replies are dropped; the repeat through 确定 then meets a plain 500.
    // Both switches are put back even when a tap fails, so that the caller has a working line
    // again, and the first failure is what gets returned.
    player.losesReplies = true;
    PlayDriver::Result result = player.tap(word);
    player.pass(1);
    player.httpError = 500;
    if (result)
        result = player.tap("确定");
    player.pass(1);
    player.losesReplies = false;
    player.httpError = {};
    return result;
}

// The captain grows by a card with two stars, and the client doesn't know.
void feedInVain(PlayDriver& player) {
    ASSERT_TRUE(
        player.startAtHome("{'level': 40, 'user': {'gamepoint': 90000}, 'team': ['13000001'],"
                           " 'cards': {'13000001': {'level': 1}, '13000002': {}, '13000011': {'star': 2}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(upgrade::tapAll(
        player, upgrade::choosing("tab0", "13000001", {"addFeed", "pick:13000011", "pickConfirm"})));
    // Feeding uses up 13000011 on the server, while the client still holds it along with the old
    // figures of 13000001. The check below proves that gap; without it the callers could find both
    // sides in step although nothing had gone wrong.
    ASSERT_TRUE(tapInVain(player, "start"));
    ASSERT_TRUE(differencesFromServer(player).contains("card 13000001"));
}

// The count is taken when the lambda is made, before the waiting starts, so a command that was
// sent earlier does not end the wait.
PlayDriver::Result waitUntilSent(PlayDriver& player, std::string_view command) {
    return player.waitFor(
        [&, before = player.timesSent(command)] { return player.timesSent(command) > before; });
}

void expectInStepAtHome(PlayDriver& player) {
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

} // namespace

TEST(StoresRoad, ABagThatDidNotComeWithTheLoginIsThereForTheNextScreen) {
    PlayDriver player;
    player.replies = {{"B_GET", {}}}; // Its result is missing.
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    ASSERT_TRUE(BagModule::instance().GetItems().isEmpty());
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP)) << "a screen opens without it, too";

    // A prepared reply holds until it is cleared. From here B_GET is answered properly, and
    // opening one more screen must be enough to fetch the bag.
    player.replies.clear();
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    EXPECT_FALSE(BagModule::instance().GetItems().isEmpty());
}

TEST(StoresRoad, WhatAnUnwellServerRefusesIsAskedForAgainUntilItAnswers) {
    for (const char* question : {"U_USERINFO", "B_GET", "T_GINFO", "T_SAVE"}) {
        SCOPED_TRACE(question);
        PlayDriver player;
        feedInVain(player);
        // One question is refused per round while the other three are answered, so each of the
        // four alone must be enough to keep the comparison unfinished.
        player.replies[question] = Value::object({{"r", "-1"}});
        player.unpushed = {"U_CH"}; // The figures, which come with it.
        // Opens a screen and returns how many comparisons that set off, counted by U_USERINFO.
        const auto timesCompared = [&] {
            const int before = player.timesSent("U_USERINFO");
            EXPECT_TRUE(player.open(MenuBtnEnum::HELP));
            player.pass(0.5); // The team is answered last.
            return player.timesSent("U_USERINFO") - before;
        };
        for (int i = 0; i < 2; ++i)
            EXPECT_EQ(timesCompared(), 1);
        EXPECT_TRUE(CardInfoManager::GetCardInfo("13000001")) << "what is known stays";
        EXPECT_FALSE(CardInfoManager::GetCardInfo("13000011")) << "the next of its kind would show its stars";

        player.replies.clear();
        player.unpushed.clear();
        // The counts run 1, 1, 1, 0: two attempts that stay unfinished, one that succeeds, and
        // then no more reason to ask.
        EXPECT_EQ(timesCompared(), 1);
        EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
        EXPECT_EQ(timesCompared(), 0);
    }
}

TEST(StoresRoad, ARecordThatIsPushedWithoutAResultIsAskedForOnce) {
    struct Screen {
        std::optional<int> httpError;
        Value result;
        int asked;
    };
    PlayDriver player;
    feedInVain(player);
    const Value refusal = Value::object({{"r", "-1"}});
    // The rows share one player and build on each other. The first asks because of the feeding,
    // the second because the first was refused, the third because the second got a 500. The third
    // receives an empty result, which counts as an answer, so the fourth expects no question.
    for (const Screen& s :
         {Screen{{}, refusal, 1}, Screen{500, {}, 1}, Screen{{}, {}, 1}, Screen{{}, {}, 0}}) {
        player.httpError = s.httpError;
        player.replies["U_USERINFO"] = s.result;
        const int before = player.timesSent("U_USERINFO");
        ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
        player.pass(0.5); // The team is answered last.
        EXPECT_EQ(player.timesSent("U_USERINFO") - before, s.asked);
    }
}

TEST(StoresRoad, OnlyWhoOpensAScreenWaitsForTheComparisonAfterAnOutage) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(bag::kHoarder));
    ASSERT_TRUE(player.open(MenuBtnEnum::BAG));
    ASSERT_TRUE(upgrade::tapAll(player, {"tab4", "row:13000004", "BAG_SELL"}, 1));
    ASSERT_TRUE(tapInVain(player, "LABEL_YES"));
    // Slow answers keep the comparison open long enough to look at the stage while it runs.
    player.serverSeconds = 2;
    const int before = player.timesSent("B_GET");
    ASSERT_TRUE(waitUntilSent(player, "U_USERINFO"));
    EXPECT_TRUE(player.app().gameStage().isTouchable());

    // ChangeMenu is called directly, without waiting for the screen, so that the next line can
    // still find the stage blocked. B_GET rises by just one in the end: the screen waits for the
    // comparison under way and starts none of its own.
    Game::instance().ChangeMenu(MenuBtnEnum::HELP);
    EXPECT_FALSE(player.app().gameStage().isTouchable());
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::HELP));
    player.pass(5);
    EXPECT_EQ(player.timesSent("B_GET"), before + 1);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

TEST(StoresRoad, WhatThePlayerDoesInTheMomentOfAComparisonCountsOnce) {
    const std::string state =
        "{'level': 40, 'user': {'goldpoint': 9000}, 'team': ['13000001'],"
        " 'cards': {'13000001': {}, '13000002': {}}}";
    struct Case {
        std::string_view screen;
        std::vector<std::string> taps;
        std::string_view last;
        std::string_view question; // The client's own, on its way when he taps.
    };
    const Case cases[] = {
        {MenuBtnEnum::SHOP, {"buy:1003"}, "LABEL_YES", "U_USERINFO"},
        {MenuBtnEnum::FORMATION, {"member1", "pick:13000002", "pickConfirm"}, "home", "U_USERINFO"},
        {MenuBtnEnum::FORMATION, {"member1", "pick:13000002", "pickConfirm"}, "home", "T_GINFO"},
    };
    for (const Case& c : cases) {
        // Each case runs a second time with answersBackwards set, since the outcome must not hang
        // on the order of the answers.
        for (const bool isTurned : {false, true}) {
            SCOPED_TRACE(testing::Message() << c.last << ' ' << c.question << ' ' << isTurned);
            PlayDriver player;
            ASSERT_TRUE(player.startAtHome(state));
            ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
            ASSERT_TRUE(upgrade::tapAll(player, {"buy:1003"}, 1));
            // The purchase and its repeat both fail, which leaves the client in doubt about its
            // records and makes it ask by itself once the error is gone.
            player.httpError = 500;
            ASSERT_TRUE(upgrade::tapAll(player, {"LABEL_YES", "确定"}, 1));
            if (c.screen != MenuBtnEnum::SHOP)
                ASSERT_TRUE(player.open(c.screen));
            ASSERT_TRUE(upgrade::tapAll(player, c.taps, 1));
            player.httpError.reset();
            player.serverSeconds = 0.3;
            player.answersBackwards = isTurned;
            // The last tap has to fall between a question and its answer: the question has just
            // gone out, and the server takes 0.3 seconds.
            ASSERT_TRUE(waitUntilSent(player, c.question));
            ASSERT_TRUE(player.tap(c.last));
            player.pass(8);
            EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
            // Leaving the formation with home must bring the new member to index 2 on the server.
            // The shop case does not touch the team, so that place stays empty.
            EXPECT_EQ(player.onServer().team()["members"][2], c.last == "home" ? "13000002" : "");
        }
    }
}

TEST(StoresRoad, AQuestionThatAlwaysFailsIsNotRepeatedForEver) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(bag::kHoarder));
    // httpError keeps its last value, so a command that is not named here meets whatever the
    // previous match left. After B_GET_EQUIP that is a 500, until U_USERINFO or B_GET is sent
    // again.
    player.onCommand = [&](const PlayDriver::Command& sent) {
        if (sent.name == "U_USERINFO" || sent.name == "B_GET") // They come first.
            player.httpError.reset();
        else if (sent.name == "SS_BUYITEM" || sent.name == "B_GET_EQUIP")
            player.httpError = 500;
    };
    ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
    ASSERT_TRUE(upgrade::tapAll(player, {"buy:1003", "LABEL_YES", "确定"}, 1));
    const int before = player.timesSent("B_GET_EQUIP");
    // Ten minutes leave time for a great many repeats, yet one more is the limit.
    player.pass(600);
    EXPECT_LE(player.timesSent("B_GET_EQUIP"), before + 1);
    EXPECT_TRUE(player.app().gameStage().isTouchable());
}

TEST(StoresRoad, WhatWasBoughtWithAReplyThatNeverCameIsThereOnTheNextScreen) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 40, 'user': {'goldpoint': 9000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
    ASSERT_TRUE(player.tap("tab0"));
    ASSERT_TRUE(player.sees("buy:1001"));
    ASSERT_TRUE(player.tap("buy:1001"));
    ASSERT_TRUE(tapInVain(player, "LABEL_YES"));
    // Proves that the server has booked the purchase while the client has not, so that being in
    // step afterwards means something.
    EXPECT_GE(differencesFromServer(player).size(), 2u) << "the price and the goods";
    expectInStepAtHome(player);
}

TEST(StoresRoad, WhatWasSoldBeforeALongOutageHasLeftTheBagWhenTheServerIsBack) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(bag::kHoarder));
    ASSERT_TRUE(player.open(MenuBtnEnum::BAG));
    ASSERT_TRUE(upgrade::tapAll(player, {"tab4", "row:13000004", "BAG_SELL"}, 1));
    player.losesReplies = true;
    ASSERT_TRUE(player.tap("LABEL_YES"));
    player.pass(1);
    // Goes like tapInVain(), except that the error lasts a whole minute after the repeat. The row
    // is still there at its end, because the client could not learn of the sale.
    player.httpError = 500;
    ASSERT_TRUE(player.tap("确定"));
    player.pass(60);
    ASSERT_TRUE(player.find("row:13000004"));
    player.losesReplies = false;
    player.httpError.reset();
    // No screen is opened here; the client has to notice by itself, within seven seconds, that the
    // server answers again.
    player.pass(7);
    EXPECT_FALSE(player.find("row:13000004"));
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

TEST(StoresRoad, CardsAndTeamAreInStepAgainAfterAReplyThatNeverCame) {
    PlayDriver player;
    feedInVain(player);
    expectInStepAtHome(player);
    EXPECT_FALSE(CardInfoManager::GetCardInfo("13000011")) << "the next of its kind would show its stars";

    ASSERT_TRUE(player.open(MenuBtnEnum::FORMATION));
    ASSERT_TRUE(upgrade::tapAll(player, {"member1", "pick:13000002", "pickConfirm"}, 1));
    ASSERT_TRUE(tapInVain(player, "home"));
    ASSERT_EQ(player.onServer().team()["members"][2], "13000002");
    expectInStepAtHome(player);
}

TEST(StoresRoad, ACardThatWasFedWithAReplyThatNeverCameHasGrown) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'goods': {'item': {'21000005': 1}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    // The state names no team, so the captain's id has to be read from the server.
    const std::string captain = player.onServer().team()["master"].toText();
    ASSERT_TRUE(upgrade::tapAll(player, upgrade::choosing("tab0", captain, {"autoFeed"})));
    ASSERT_TRUE(tapInVain(player, "start"));
    ASSERT_TRUE(differencesFromServer(player).contains("card " + captain));

    // Emptied so that the B_GET of the login does not count below. ChangeMenu then returns without
    // waiting, and MAIN is asked for while HELP is still on its way.
    player.commands.clear();
    Game::instance().ChangeMenu(MenuBtnEnum::HELP);
    expectInStepAtHome(player);
    EXPECT_EQ(player.timesSent("B_GET"), 1) << "two screens in quick succession share one comparison";
}

} // namespace client
