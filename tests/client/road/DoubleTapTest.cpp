/*
 * Taps a place again within fractions of a second, then counts the commands sent or looks for a
 * complaint on the screen. A second tap must not spend on what has just opened or been uncovered,
 * yet it must still turn the next line of a story. Where a button's place is needed, it is
 * measured before the tap that changes the screen, since something may cover the button
 * afterwards; `tapAt` then strikes that point whatever lies there.
 */
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/subsys/sendMailPanel/SendMailPanel.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

// An empty `screen` stands for the mail panel, which `writeTo` opens with a neighbour's name
// instead of the menu. `complaint` is a language key and is translated only in `isTold`.
struct Sending {
    std::string_view screen;
    std::vector<std::string> way;
    std::string typed;
    std::string_view button;
    std::string_view complaint;
};

// Boxes and tips lie in two layers, so both are searched. A word must equal the whole translated
// text; one that merely contains it isn't counted.
bool isTold(std::string_view key) {
    const LayerManager& layers = LayerManager::instance();
    return std::ranges::count(sight::words(*layers.messageParent), LanguageHelper::T(key)) +
               std::ranges::count(sight::words(*layers.tipsParent), LanguageHelper::T(key)) >
           0;
}

TEST(DoubleTap, AsksForNoWordsWhenTheFirstTapHasSentThem) {
    for (const Sending& c :
         {Sending{MenuBtnEnum::CHAT, {}, "大家好", "LABEL_SEND", "CHAT_PLEASE_INPUT"},
          Sending{"", {}, "交个朋友吧", "LABEL_SEND", "MAIL_NOT_LESS_3_WORD"},
          Sending{MenuBtnEnum::GIFT_BAG,
                  {"turn_right", "turn_right", "兑换码"},
                  "seagull",
                  "GIFT_REDEEM",
                  "GIFT_PLEASE_INSERT"},
          Sending{MenuBtnEnum::TRADE, {}, "星辰阁", "TRADE_SEARCH", "TRADE_INPUT_TRADENAME"}}) {
        SCOPED_TRACE(c.complaint);
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome("{'level': 60}"));
        if (c.screen.empty())
            sendMailPanel::writeTo(neighbour(player).name);
        else
            ASSERT_TRUE(player.open(c.screen));
        player.pass(1);
        for (const std::string& word : c.way) {
            ASSERT_TRUE(player.tap(word));
            player.pass(1);
        }
        ASSERT_TRUE(player.fill(c.typed));
        // The first tap sends the words. The other three may find the field already emptied, and
        // must not blame the player for that.
        for (int taps = 0; taps < 4; ++taps) {
            (void)player.tap(c.button, 0.1); // Something may lie over it by now.
            player.pass(0.1);
            EXPECT_FALSE(isTold(c.complaint)) << taps;
        }
        player.pass(2);
        // After the pause an empty field is complained of again. If the tap doesn't succeed,
        // nothing is checked.
        if (player.tap(c.button, 0.1))
            EXPECT_TRUE(isTold(c.complaint)) << "later";
    }
}

TEST(DoubleTap, PaysNothingBeforeTheQuestionCanBeRead) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'goldpoint': 9000}}"));
    ASSERT_TRUE(trade::enterGuild(player));
    ASSERT_TRUE(trade::tapAll(player, {"technology"}));
    // `timesSent` counts from the start of the test, so the one gap that lets the donation through
    // stands last: the counts are 0, 0, 0, then 1. A question left open is cancelled, so that the
    // next round can tap the donate button.
    for (const auto& [gap, given] : {std::pair{0.0, 0}, {0.1, 0}, {0.2, 0}, {0.4, 1}}) {
        ASSERT_TRUE(trade::tapAll(player, {"TECH_DONATE", "all"}));
        const engine::Point place = *player.reach(*player.find("confirm")); // The yes opens there.
        player.tapAt(place);
        player.pass(gap);
        player.tapAt(place);
        player.pass(1);
        EXPECT_EQ(player.timesSent("UNIONS_DONATIONS"), given) << gap;
        if (given == 0)
            ASSERT_TRUE(trade::tapAll(player, {"取消"}));
    }
}

// Each taps his way to a place where something opens or closes under the finger, with a button below or upon
// it that spends at once.
TEST(DoubleTap, PressesNothingThatHasJustComeToLight) {
    struct Case {
        std::string screen;
        std::vector<std::string> way;
        std::string last; // Its place is tapped twice, when it can be reached.
        engine::Point offset;
        std::string spends;
    };
    // In the first two, confirming a pick closes the chooser above the button that spends; the
    // offset of -55 moves the second one's taps to the left. In the third, a battle opens under
    // the finger.
    for (const Case& c : {Case{"UPGRADE",
                               {"target", "pick:13000002", "pickConfirm", "addFeed", "pick:21000005"},
                               "pickConfirm",
                               {},
                               "CS_LEVEL"},
                          Case{"smelting",
                               {"target", "pick:13000011", "pickConfirm", "helper0", "pick:13000002"},
                               "pickConfirm",
                               {-55, 0},
                               "DECOMPOSE_START"},
                          Case{"darkWorldMap", {"previousPage"}, "battle:20003", {}, "DARK_RAIDS"}}) {
        SCOPED_TRACE(c.spends);
        PlayDriver player;
        std::string state = upgrade::grower();
        // Position 1 is just behind the opening brace, so the inserted text must end with a comma.
        state.insert(
            1,
            "'vip': 3, 'data': {'dark': {'best': {'20001': 0, '20002': 0, '20003': 0, '20004': 0, '20005': 0,"
            " '20006': 1, '20007': 0, '20008': 0, '20009': 2, '20010': 0, '20011': 0}}}, ");
        // 11 is the length of `'train': 30`. If the grower's state no longer held that text,
        // `find` would return npos and `replace` would throw.
        state.replace(state.find("'train': 30"), 11, "'train': 30, 'redisCard': 12");
        ASSERT_TRUE(player.startAtHome(state));
        ASSERT_TRUE(player.open(c.screen));
        player.pass(1.5);
        ASSERT_TRUE(upgrade::tapAll(player, c.way, 1.5));
        const engine::Point place = *player.reach(*player.find(c.last)) + c.offset;
        for (int taps = 0; taps < 2; ++taps) {
            player.tapAt(place);
            player.pass(0.15);
        }
        player.pass(1);
        EXPECT_EQ(player.timesSent(c.spends), 0);
    }
}

TEST(DoubleTap, DrinksNoMedicineThatABattlesResultHasHidden) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(copy::kVeteran));
    copy::Adventurer adventurer(player);
    ASSERT_TRUE(
        adventurer.rollFrom({"60001", {5, 10}, copy::kLeft, "2222", "{'wounded': {'13000002': 0.5}}"}));
    ASSERT_TRUE(adventurer.playByHand([&] { return player.find("closeResult") != nullptr; }));
    player.pass(0.5);
    // The first tap meets the result, the second may fall on what lay beneath it. The point is
    // fixed, so it must follow the medicine if the layout moves.
    for (int taps = 0; taps < 2; ++taps) {
        player.tapAt({285, 912});
        player.pass(0.12);
    }
    player.pass(1);
    EXPECT_FALSE(player.find("closeResult"));
    EXPECT_EQ(player.timesSent("BA_HEALING"), 0);
}

// Each line of a story has a box of its own, but to the player it is the same one.
TEST(DoubleTap, TurnsTwoLinesOfAStory) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(copy::kVeteran));
    copy::Adventurer adventurer(player);
    ASSERT_TRUE(adventurer.rollFrom({"60001", {5, 10}, copy::kLeft}));
    ASSERT_TRUE(player.sees("dialog"));
    // Before each tap the fight must not have been asked for: the first turns a line, the second
    // ends the story and sends the one `BA_FIGHTNPC`. The gap of 0.15 is the same at which a
    // second tap must do nothing in the test of things that come to light.
    for (int taps = 0; taps < 2; ++taps) {
        EXPECT_EQ(player.timesSent("BA_FIGHTNPC"), 0);
        player.tapAt({170, 690});
        player.pass(0.15);
    }
    player.pass(1);
    EXPECT_EQ(player.timesSent("BA_FIGHTNPC"), 1);
    player.whyBooksDiffer = "the battle's reward comes with its end";
}

TEST(DoubleTap, DrawsNoMoreCardsWhenTheResultIsGone) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'user': {'goldpoint': 9000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::SUMMON));
    ASSERT_TRUE(player.tap("nextPage"));
    player.pass(1.5);
    // Measured while the page is bare, as the result of `drawOne` then lies over it. The one
    // summon counted is that of `drawOne`: the two taps have closed the result and drawn nothing.
    const engine::Point place = *player.reach(*player.find("drawTen"));
    ASSERT_TRUE(player.tap("drawOne"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("SUMMON_GO_ON")));
    player.pass(1);
    for (int taps = 0; taps < 2; ++taps) {
        player.tapAt(place);
        player.pass(0.15);
    }
    player.pass(1);
    EXPECT_EQ(player.timesSent("S_SUMMON"), 1);
    EXPECT_FALSE(player.find(LanguageHelper::T("SUMMON_GO_ON")));
}

} // namespace

} // namespace client
