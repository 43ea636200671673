/*
 * Plays the chart of dark battles through its buttons against a test server. Each battle is a
 * chain of up to three DARK_FIGHT requests, and the tests break it at different points: by a
 * defeat, a lost reply, an outage, a chain missing on the server, or leaving the screen. After
 * that the fragments, tickets and energy of the client must equal those of the server, and a win
 * must be on the chart once. Other tests cover free tickets, sweeps, the arrow to the newest
 * battle and the purchase of energy.
 */
#include "client/subsys/darkLand/DarkWorldMapPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBroadcaster.h"
#include "client/subsys/darkLand/Atlas.h"
#include "client/subsys/darkLand/Tickets.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/utils/LanguageHelper.h"
#include "server/Goods.h"
#include "tests/support/Books.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client::darkLand {
namespace {

// The first eight battles are won and the ninth, 20009, is the next. The figures under 'best'
// count down from three stars: 0 stands for three, and the 1 of 20006 for two.
constexpr std::string_view kBeforeTheNinth =
    "{'level': 60, 'vip': 3, 'team': ['13000001', '', '13000002', '13000003', '13000043'],"
    " 'cards': {'13000001': {'level': 60, 'stage': 5}},"
    " 'goods': {'other': {'redisCard': 4}}, 'data': {'dark': {'best': {'20001': 0, '20002': 0, '20003': 0,"
    " '20004': 0, '20005': 0, '20006': 1, '20007': 0, '20008': 0}}}}";
// The longest time in seconds that a tap or a wait allows for, enough for a chain of battles to be
// played out on the screen.
constexpr double kLongestChain = 240;

class DarkChart : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome(kBeforeTheNinth));
        // Battles run at double speed, which shortens the waits.
        fight::AttackMoviePlayManager::instance().fightSpeedTimes = 2;
        ASSERT_TRUE(tap({"fight_up", "darkTab", "darkTab"}));
    }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Taps the words in order and stops at the first that fails. A button may take until the end
    // of a chain to appear, so one call can begin a battle and close its result. The 0.6 s after
    // each tap let the screen settle.
    PlayDriver::Result tap(std::initializer_list<std::string_view> words) {
        for (std::string_view word : words) {
            if (auto result = player.tap(word, kLongestChain); !result)
                return result;
            player.pass(0.6);
        }
        return testing::AssertionSuccess();
    }
    // Lists the rounds sent since the last call, such as "20009_1 20009_2 ". It takes the recorded
    // commands away, so a second call starts from an empty record.
    std::string roundsAsked() {
        std::string rounds;
        for (const PlayDriver::Command& command : std::exchange(player.commands, {}))
            rounds += command.name == "DARK_FIGHT" ? command.params[0].toText() + " " : "";
        return rounds;
    }
    // Compares fragments, tickets and energy, which battles and sweeps change. It is meant for
    // moments when no reply is under way.
    void expectInStepWithTheServer() {
        EXPECT_EQ(EquipFragInfoManager::instance().digest(),
                  server::digestOf(player.onServer().store("equip_frag")));
        EXPECT_EQ(ticketsInBag(), player.onServer().store("other")["redisCard"].toInt());
        EXPECT_EQ(UserInfoManager::s_user()->energy, player.onServer().amount("energy"));
    }

    PlayDriver player;
};

// The first chain is won in three rounds and opens 20010. The second is made to fail in its second
// round, so no third may be asked for, 20011 stays shut and nothing is credited.
TEST_F(DarkChart, AChainWonOpensTheNextPageAndOneLostInItsSecondRoundGivesNothing) {
    ASSERT_TRUE(tap({"battle:20009"}));
    player.tapAt({142 + 62, 671 + 32}); // Where the tutorial points.
    ASSERT_TRUE(tap({"closeResult"}));
    EXPECT_EQ(roundsAsked(), "20009_1 20009_2 20009_3 ");
    // The server keeps a figure that counts down from three stars, the client the stars
    // themselves.
    EXPECT_EQ(DarkProgressManager::instance().getCopyStar("20009"),
              3 - player.onServer().data("dark")["best"]["20009"].toInt());
    expectInStepWithTheServer();

    ASSERT_TRUE(tap({"battle:20010", "challenge"}));
    Value chain = player.onServer().data("dark")["chain"];
    // Leaves the first fighter almost no health and the others none. It is set on the server while
    // the first round is being shown, so the second begins with it and is lost.
    chain.set("health", server::json("[0.0001, 0, 0, 0, 0, 0]"));
    ASSERT_TRUE(tap({"closeResult"}));
    EXPECT_EQ(roundsAsked(), "20010_1 20010_2 ");
    EXPECT_TRUE(player.find(LanguageHelper::T("FIGHT_NOT_COOL_FORAMATE")));
    ASSERT_TRUE(tap({"取消"}));
    EXPECT_FALSE(player.find("battle:20011")->isTouchable());
    expectInStepWithTheServer();
}

// A gift of two tickets arrives by message while the last round is being shown. Neither the gift
// nor the reward of the battle may be lost or counted twice when the result is closed.
TEST_F(DarkChart, GoodsGivenDuringABattleCountOnceAndSoDoesItsReward) {
    ASSERT_TRUE(tap({"battle:20009", "challenge"}));
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("DARK_FIGHT") == 3; }, kLongestChain));
    player.pass(1);
    const Value given = server::json("{'other': {'redisCard': 2}}");
    Value held = player.onServer().store("other");
    // The message is handed to the client directly, so the server's store must be raised by the
    // same two tickets by hand.
    held.set("redisCard", held["redisCard"].toInt() + 2);
    MessageBroadcaster::acceptNetMsg(Value::object({{"m", "NO_ALERT"}, {"p", Value::list({1, given})}}));
    player.pass(2);
    for (int taps = 0; taps < 4; ++taps, player.pass(0.5))
        player.tapAt({320, 60}); // Ends a celebration.
    ASSERT_TRUE(player.sees("closeResult", kLongestChain));
    // The fragments won must agree even before the result is closed. Tickets and energy are
    // compared after it.
    EXPECT_EQ(EquipFragInfoManager::instance().digest(),
              server::digestOf(player.onServer().store("equip_frag")));
    ASSERT_TRUE(tap({"closeResult"}));
    player.pass(2);
    for (int taps = 0; taps < 4; ++taps, player.pass(0.5))
        player.tapAt({320, 60});
    player.pass(6);
    expectInStepWithTheServer();
}

TEST_F(DarkChart, TheArrowCallsToTheNewestBattleWhoseTapNamesTheLevelThatItNeeds) {
    // The ninth battle needs level 27, as the message at the end says.
    ASSERT_TRUE(player.become("{'level': 26}")); // One too few.
    ASSERT_TRUE(player.open(MenuBtnEnum::DARK_WORLD_MAP));
    player.pass(1.5);
    // The arrow has no name to look for, so it is found by its picture.
    const auto arrow = player.findIf([](engine::DisplayObject& object) {
        const auto* image = dynamic_cast<engine::Image*>(&object);
        return image && image->texture() == kDark["newOpen"];
    });
    ASSERT_TRUE(arrow);
    // Both positions have to be in the coordinates of the arrow's parent before their centres can
    // be compared. Up to 10 units of difference are allowed for.
    const engine::Rectangle battle = player.find("battle:20009")->bounds(arrow->parent());
    EXPECT_LT(std::abs(arrow->x() + arrow->width() / 2 - (battle.x + battle.right()) / 2), 10);
    ASSERT_TRUE(tap({"battle:20009"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("WORLDMAP_NOT_ENOUGH_LV", 27)));
}

// Breaks a chain in two ways: the server forgets it after the first round, and then the request
// after the first round is refused. Both times the player gets back to the chart. The third
// attempt must begin anew, and is left during its last round.
TEST_F(DarkChart, ABrokenChainLeadsBackToTheChartAndBeginsAnew) {
    ASSERT_TRUE(tap({"battle:20003", "challenge"}));
    player.onServer().data("dark").remove("chain");
    ASSERT_TRUE(tap({"确定"}));
    EXPECT_FALSE(fight::AttackMoviePlayManager::instance().isShown());
    EXPECT_EQ(roundsAsked(), "20003_1 20003_2 ");

    // With BA_GET refused, the second round isn't asked for, so only 20003_1 is recorded.
    player.replies["BA_GET"] = server::json("{'r': '-1'}");
    ASSERT_TRUE(tap({"battle:20003", "challenge", "确定"}));
    EXPECT_EQ(roundsAsked(), "20003_1 ");
    EXPECT_EQ(UserInfoManager::s_user()->energy, player.onServer().amount("energy"));

    player.replies.clear();
    ASSERT_TRUE(tap({"challenge"}));
    // A chain of three rounds has two gaps, and the second BA_GET marks the one before the last
    // round.
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("BA_GET") == 2; }, kLongestChain));
    player.pass(1);
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN)) << "in the middle of the last round";
    expectInStepWithTheServer();
}

// The server has counted the win but the client gets no reply to the last round. The stars must be
// on the chart and the next battle open all the same.
TEST_F(DarkChart, AWinWhoseReplyIsLostIsOnTheChartAllTheSame) {
    player.failAfterwards("DARK_FIGHT", "20009_3");
    ASSERT_TRUE(tap({"battle:20009", "challenge", "确定"}));
    // Makes sure that the win did reach the server, without which the checks below would mean
    // nothing.
    ASSERT_TRUE(player.onServer().data("dark")["best"].has("20009"));
    EXPECT_TRUE(player.tap("battle:20010"));
    EXPECT_EQ(DarkProgressManager::instance().getCopyStar("20009"),
              3 - player.onServer().data("dark")["best"]["20009"].toInt());
}

// The battle is tried during an outage of over 30 s and tried again after it. The failed attempt
// must leave no trace in the goods or energy.
TEST_F(DarkChart, AWinAfterAnOutageIsCreditedOnce) {
    ASSERT_TRUE(player.become("{'data': {'dark': {'best': {'20001': 0}}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::DARK_WORLD_MAP));
    player.httpError = 500;
    ASSERT_TRUE(tap({"battle:20002", "challenge", "确定"}));
    player.pass(30);
    player.httpError.reset();
    ASSERT_TRUE(tap({"challenge", "closeResult"}));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    expectInStepWithTheServer();
}

// A failed purchase in the shop must not disturb what the chart knows of its stars: 20003 has
// three and can still be swept afterwards.
TEST_F(DarkChart, APurchaseThatFailedElsewhereTakesNoStars) {
    ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
    ASSERT_TRUE(tap({"buy:1001"}));
    player.httpError = 500;
    ASSERT_TRUE(tap({"LABEL_YES", "确定"}));
    player.httpError.reset();
    // Uses up today's free tickets behind the client's back, so it has to ask once more before it
    // can know.
    Value(player.onServer().data("daily")["today"]["counts"]).set("dark.freeTickets", 9);
    ASSERT_TRUE(player.open(MenuBtnEnum::DARK_WORLD_MAP));
    // One request comes from the showing in SetUp() and one from this one.
    EXPECT_EQ(player.timesSent("DARK_FREE_REDIS"), 2) << "none are left, as has only been heard now";
    ASSERT_TRUE(tap({"battle:20003"}));
    EXPECT_TRUE(player.find("sweep")->isTouchable());
}

// The request for free tickets fails each time, while the others get through. The chart must open
// and allow sweeps nevertheless, and ask again at the next showing, once for each.
TEST_F(DarkChart, AsksForFreeTicketsAtEachShowingWithoutAnyAndOpensThoughThatAlwaysFails) {
    EXPECT_EQ(player.timesSent("DARK_FREE_REDIS"), 1);
    player.onCommand = [this](const PlayDriver::Command& command) {
        // Decided anew for each command, so the error set for the tickets is gone when the next
        // request of another kind is sent.
        player.httpError = command.name == "DARK_FREE_REDIS" ? std::optional(500) : std::nullopt;
    };
    ASSERT_TRUE(player.become("{}"));
    player.commands.clear();
    for (int showings = 1; showings <= 2; ++showings) {
        ASSERT_TRUE(player.open(MenuBtnEnum::DARK_WORLD_MAP));
        player.pass(30);
        EXPECT_EQ(player.timesSent("DARK_FREE_REDIS"), showings);
        ASSERT_TRUE(tap({"battle:20003"}));
        EXPECT_TRUE(player.find("sweep")->isTouchable());
        DarkProgressManager::instance().vipTicket = 0; // As when a day begins.
    }
}

// The player leaves while the reply to the last round is under way. It takes 1 s and three are let
// pass, so it arrives on another screen, where the win must still be credited.
TEST_F(DarkChart, AWinWhoseReplyComesAfterLeavingIsCredited) {
    player.onCommand = [this](const PlayDriver::Command& command) {
        // Only the deciding round is slowed, so the two before it run as usual.
        if (command.name == "DARK_FIGHT" && command.params[0] == "20009_3")
            player.serverSeconds = 1;
    };
    ASSERT_TRUE(tap({"battle:20009", "challenge"}));
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("DARK_FIGHT") == 3; }, kLongestChain));
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    player.pass(3);
    EXPECT_TRUE(differencesFromServer(player).empty());
}

// Battle 20006 has two stars and can't be swept, 20003 has three and can. Ten sweeps use up the
// tickets held.
TEST_F(DarkChart, SweepsNeedThreeStarsAndUseUpTickets) {
    ASSERT_TRUE(tap({"battle:20006"}));
    EXPECT_FALSE(player.find("sweep")->isTouchable());
    ASSERT_TRUE(tap({"closeBattle", "battle:20003", "sweepTen"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("DARK_WIPE_COST", 3)));
    ASSERT_TRUE(tap({"确定", "close"}));
    EXPECT_EQ(ticketsHeld(), 0);
    expectInStepWithTheServer();

    // The reward is listed by kind, whatever the order in the reply: equipment, fragments,
    // tickets, then items. Within the first two kinds the piece ending in 33 comes before the one
    // ending in 01. The ticket appears under its picture, 50000080.
    std::string order;
    for (const GoodsItemData& goods : listSweepReward(
             server::json("{'item': {'21000001': 1}, 'other': {'redisCard': 1}, 'equip_frag': {'70000001': 1,"
                          " '70000033': 1}, 'equip': {'u|60000001': 1, 'u|60000033': 1}}")))
        order += goods.imageId + " ";
    EXPECT_EQ(order, "60000033 60000001 70000033 70000001 50000080 21000001 ");
}

// The question names the purchases left, and a purchase made here has to lower it from 5 to 4 at
// once.
TEST_F(DarkChart, EnergyBoughtHereIsOneLeftLess) {
    ASSERT_TRUE(player.become("{'user': {'energy': 0, 'goldpoint': 900}}"));
    ASSERT_TRUE(tap({"fight_up", "darkTab", "darkTab", "battle:20009", "challenge"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("DARK_ASK_BUY_ENEGY", 5)));
    // This answer takes 20 diamonds but leaves the energy at 0. The next challenge therefore has
    // to ask again, which brings the new count to the screen.
    player.replies["U_CH"] = server::json("{'energy': 0, 'goldpoint': 880}");
    ASSERT_TRUE(tap({"确定", "challenge"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("DARK_ASK_BUY_ENEGY", 4)));
}

} // namespace
} // namespace client::darkLand
