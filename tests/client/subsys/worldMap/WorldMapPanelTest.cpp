/*
 * Plays the world map through the real client and a practice server, and compares what the panel
 * shows with what the server has stored. A test puts the player into a state with become() or
 * useFights(), opens the map, taps widgets by name or text, and lets time pass so that replies and
 * animations can finish. Canned replies stand in for the server where a test needs an odd or fixed
 * answer.
 */
#include "client/subsys/worldMap/WorldMapPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/bag/Capacity.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/worldMap/FileLabel.h"
#include "client/subsys/worldMap/TimeClockLabel.h"
#include "client/subsys/worldMap/WorldMapSelectPanel.h"
#include "client/utils/LanguageHelper.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "server/dungeon/Campaign.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client::worldMap {
namespace {

// Journeys 60001 to 60004 are cleared, which leaves 60005 as the next to fight. No elite copy is
// cleared, and the goldpoint of 500 is what later checks for an unwanted payment compare with.
constexpr std::string_view kFourCleared =
    "{'level': 30, 'vip': 1, 'user': {'goldpoint': 500, 'point': 0, 'gamepoint': 90000},"
    " 'team': ['13000001', '', '13000002', '13000043', '13000004'],"
    " 'cards': {'13000001': {'level': 30, 'stage': 5}},"
    " 'data': {'campaign': {'cleared': {'60001': true, '60002': true, '60003': true, '60004': true}}}}";
constexpr double kLongestChain = 240;

// Starts each test at home as the player above. The player gathers errors during the test, and
// TearDown fails the test if there are any, even when its own checks have passed.
class SeaChart : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(kFourCleared)); }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Stops at the first word that cannot be tapped and hands back that failure. The pause after a
    // tap lets the panel settle before the next word is looked for.
    PlayDriver::Result tap(std::initializer_list<std::string_view> words) {
        for (std::string_view word : words) {
            if (auto result = player.tap(word); !result)
                return result;
            player.pass(0.6);
        }
        return testing::AssertionSuccess();
    }
    // Returns nothing because ASSERT_TRUE needs a void function. A failure here therefore leaves
    // only this helper, and the test itself goes on.
    void open(const Value& info = {}) {
        Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP, info);
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
        player.pass(1);
    }
    bool reads(std::string_view key) { return player.find(LanguageHelper::T(key)) != nullptr; }
    bool isReminded() {
        const Value reminders = NotificationManager::instance().getOverlayNoticeObject("roleNotice");
        return std::ranges::count(reminders.items(), Value(5)) > 0;
    }

    // Uses up fights straight on the server, without playing them. It ends early when none are
    // left, so asking for 5 empties the day even if some are already gone.
    void useFights(std::string_view copy, int fights) {
        server::Player me = player.onServer();
        server::dungeon::Campaign campaign(player.server().world(), me);
        while (fights-- > 0 && campaign.fightsLeft(copy) > 0)
            campaign.useFight(copy);
    }

    PlayDriver player;
};

TEST_F(SeaChart, LeadsThroughASweepAndAJourneyToTheNextChapterAndTheDarkLand) {
    ASSERT_TRUE(tap({"fight_up", "journeysTab"}));
    EXPECT_FALSE(player.find("nextPage"));
    ASSERT_TRUE(tap({"copy:60001"}));
    player.tapAt({347 + 77, 610 + 43}); // Where the tutorial points, as below.
    player.pass(2);
    ASSERT_TRUE(tap({"levelAfter", "WORLDMAP_AUTO_SELL_EXPCARD"}));
    EXPECT_EQ(player.find<TimeClockLabel>()->text(), "15l00");
    player.serverSeconds = 1;
    player.tapAt({267 + 67, 598 + 30});
    player.pass(0.5);
    // Silences what is still playing, the sound of the tap included, so that whatever is heard
    // from here on must come with the rewards.
    SoundManager::instance().stopCategorySounds(SoundManager::SFX_MIXER_CATEGORY);
    std::vector<Ref<SoundHandle>> heard;
    const auto isAnythingHeard = [&] {
        SoundManager::instance().getSoundHandlesInCategory(SoundManager::SFX_MIXER_CATEGORY, heard);
        return !heard.empty();
    };
    // Expected to time out: the wait gives the delayed reply two seconds in which to make a sound.
    EXPECT_FALSE(player.waitFor(isAnythingHeard, 2)) << "a sweep's rewards come without a sound";
    player.serverSeconds = PlayDriver::kServerSeconds;
    ASSERT_TRUE(tap({"close"}));
    EXPECT_EQ(player.onServer().amount("energy"), 135);
    // Equal digests mean that the rewards of the sweep have reached the client's bag just as the
    // server stored them.
    EXPECT_EQ(BagModule::instance().digest(), server::digestOf(player.onServer().store("item")));
    EXPECT_TRUE(player.find("sweeping:60001"));
    EXPECT_EQ(player.find<FileLabel>()->text(), "c1l2");

    // Taken before the sweep is ended for money, as the check below is on the difference of 15 and
    // not on a fixed balance.
    const int before = UserInfoManager::s_user()->paygold();
    ASSERT_TRUE(tap({"endSweep"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("WORLD_WIPE_IS_END", 15)));
    ASSERT_TRUE(tap({"确定"}));
    EXPECT_EQ(UserInfoManager::s_user()->paygold(), before - 15);
    EXPECT_EQ(player.find<TimeClockLabel>()->text(), "05l00");
    EXPECT_FALSE(player.find("sweeping:60001"));
    // Goes past the time at which the sweep would have ended by itself. Having been paid off, it
    // must not leave a reminder behind.
    player.jump(1000);
    EXPECT_FALSE(isReminded());

    ASSERT_TRUE(tap({"closeSweep", "closeCopy", "copy:60005"}));
    player.tapAt({123 + 77, 610 + 43});
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
    copy::Adventurer adventurer(player);
    // With auto on, the fight needs no more taps; accompany() then keeps it going until the fight
    // panel has gone.
    ASSERT_TRUE(adventurer.switchAutoOn());
    ASSERT_TRUE(
        adventurer.accompany([] { return Game::instance().getCurrentPanelType() != MenuBtnEnum::FIGHT; }));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    player.pass(1);
    // Winning 60005 is what makes 60006 appear on the chart.
    EXPECT_TRUE(player.find("copy:60006"));

    ASSERT_TRUE(tap({"darkTab", "darkTab", "battle:20001", "challenge"}));
    ASSERT_TRUE(player.tap("closeResult", kLongestChain));
    ASSERT_TRUE(tap({"battle:20002", "challenge"}));
    ASSERT_TRUE(player.tap("closeResult", kLongestChain));
    ASSERT_TRUE(tap({"battle:20003", "challenge"}));
    // The value shares its contents with the server's data, so setting health on it changes the
    // stored chain without writing it back. This has to happen before the result is closed,
    // because the going on from there meets a team with almost no health.
    Value chain = player.onServer().data("dark")["chain"];
    chain.set("health", server::json("[0.0001, 0, 0, 0, 0, 0]"));
    ASSERT_TRUE(player.tap("closeResult", kLongestChain));
    ASSERT_TRUE(player.sees(LanguageHelper::T("FIGHT_NOT_COOL_FORAMATE")));
    // Five requests for three taps on challenge: some of the fights follow on without a new tap on
    // that button.
    EXPECT_EQ(player.timesSent("DARK_FIGHT"), 2 + 1 + 2);
    ASSERT_TRUE(tap({"取消", "journeysTab", "journeysTab"}));

    ASSERT_TRUE(tap({"previousPage", "preview", "tile:60006", "challenge"}));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
}

TEST_F(SeaChart, ASweepThatEndsUnseenFreesItsPlaceAndReminds) {
    open();
    // There are two places for runs and sweeps together, so these two sweeps leave none for the
    // challenge of 60003 below.
    for (std::string_view copy : {"copy:60001", "copy:60002"})
        ASSERT_TRUE(tap({copy, "sweep", "startSweep", "close", "closeSweep"}));
    ASSERT_TRUE(tap({"copy:60003", "challenge"}));
    EXPECT_TRUE(reads("WORLDMAP_FILE_FULL"));
    ASSERT_TRUE(tap({"确定", "closeCopy", "copy:60001"}));
    EXPECT_TRUE(player.sees("endSweep"));
    player.jump(400);
    player.pass(0.5);
    EXPECT_TRUE(player.find("startSweep"));
    // The first number counts the places taken and the second those there are: one sweep reads
    // c1l2 in the test above, and none reads c0l2 here.
    EXPECT_EQ(player.find<FileLabel>()->text(), "c0l2");
    EXPECT_TRUE(isReminded());
    // Opening the map again is what takes the reminder away.
    open();
    EXPECT_FALSE(isReminded());

    ASSERT_TRUE(tap({"copy:60003", "sweep", "startSweep", "close", "closeSweep"}));
    player.jump(400);
    player.pass(0.1);
    EXPECT_TRUE(isReminded()) << "also with the panel closed";
    EXPECT_FALSE(player.find("sweeping:60003"));
}

TEST_F(SeaChart, FightsAndEnergyAreBoughtOnceAndAreThenThere) {
    ASSERT_TRUE(player.become("{'user': {'energy': 0}}"));
    useFights("60001", 5);
    open();
    // The first two confirmations buy what is lacking, fights and energy; the last one pays for
    // ending the sweep at once.
    ASSERT_TRUE(tap({"copy:60001", "sweep", "startSweep", "确定", "确定", "close", "endSweep", "确定"}));
    // No confirmation is tapped this time: what was bought before must suffice for a second sweep.
    ASSERT_TRUE(tap({"startSweep", "close"}));
    EXPECT_EQ(player.timesSent("SS_BUYENERGY"), 1);
    EXPECT_EQ(player.timesSent("BA_BUYRISK"), 1);
    // The purchase brings back the five fights of a day, and the two sweeps take one each: 5 - 2 =
    // 3.
    EXPECT_EQ(CopyProgressManager::instance().getLaveFightTimes("60001"), 3);
}

// In each case but two, the fights of the day are used up.
TEST_F(SeaChart, NobodyPaysForAFightThatHeCannotHave) {
    // The state is laid over a fresh player, then the taps are made and the told text must show.
    // The defaults suit the common case of a plain challenge with the day's fights gone.
    struct Case {
        std::string copy;
        std::string_view state;
        std::string told;
        std::vector<std::string_view> taps = {"challenge"};
        int fightsUsed = 5;
    };
    // Two runs under way take both places, so 60001 cannot get one.
    const std::string two = "{'data': {'campaign': {'runs': {'60002': {}, '60003': {}}}}}";
    const std::string full = "{'goods': {'item': {'21000001': 200}}}";
    // The end lies so far ahead that the sweep of 80001 is still on during the test. It bars 60001
    // too, as the two are sides of one copy.
    const std::string swept = "{'data': {'campaign': {'sweeps': {'80001': {'end': 9e9}}}}}";
    const std::string tooLow = LanguageHelper::T2("WORLDMAP_NOT_ENOUGH_LV", 7);
    // Must match the panel's wording exactly. The refused cases check that it is absent, which
    // proves something only because the end of the test finds the same text when the purchase is
    // possible.
    const std::string offer = "重置副本进入次数需要花费20钻石，是否继续？（今日已重置该副本0次）";
    int sailors = 0;
    for (const Case& c : {Case{"60001", two, LanguageHelper::T("WORLDMAP_FILE_FULL")},
                          {"60001", full, LanguageHelper::GetError("9009")},
                          {"60001", "{'user': {'energy': 4}}", LanguageHelper::T("ERROR_CODE_NOT_ENERGY")},
                          {"80002", "{'level': 6}", tooLow},
                          {"80002", "{'level': 6}", tooLow, {"challenge"}, 0},
                          {"60001", swept, LanguageHelper::T("ERR_9512")},
                          {"60001", swept, LanguageHelper::T("ERR_9512"), {"challenge"}, 0},
                          {"60001", full, LanguageHelper::GetError("9009"), {"sweep", "startSweep"}},
                          {"60001",
                           "{'user': {'energy': 0}, 'goods': {'item': {'21000001': 200}}}",
                           LanguageHelper::GetError("9009"),
                           {"sweep", "startSweep"}},
                          {"60001",
                           "{'user': {'energy': 0, 'goldpoint': 25}}",
                           LanguageHelper::T("WORLDMAP_NO_ENERGY_MONEY"),
                           {"sweep", "WORLDMAP_AUTO_BUY_ENERGY", "startSweep"}}}) {
        SCOPED_TRACE(c.state);
        // A new name for each case, sail1, sail2 and so on, keeps the fights and goods of one case
        // out of the next.
        ASSERT_TRUE(player.startAtHome(kFourCleared, "sail" + std::to_string(++sailors)));
        ASSERT_TRUE(player.become(c.state));
        useFights(c.copy, c.fightsUsed);
        // Scrolling to a copy also opens its pop-up, which is why the taps can begin with
        // challenge.
        open(Value::object({{"scrollToId", c.copy}}));
        for (std::string_view word : c.taps)
            ASSERT_TRUE(tap({word}));
        EXPECT_TRUE(player.sees(c.told));
        EXPECT_FALSE(player.find(offer));
    }
    // Goes on with the player of the last case, whose fights in 60001 are used up. Energy 5 and
    // goldpoint 20 are just enough for one fight and the price offered, so now the offer has to
    // come.
    ASSERT_TRUE(player.become("{'user': {'energy': 5, 'goldpoint': 20}}"));
    open();
    ASSERT_TRUE(tap({"copy:60001", "challenge"}));
    EXPECT_TRUE(player.sees(offer));
    ASSERT_TRUE(tap({"确定"}));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
}

TEST_F(SeaChart, ARunThatGoesOnHasHadItsFightHoweverLittleOfItIsDone) {
    ASSERT_TRUE(player.become("{'user': {'energy': 5}}"));
    useFights("60001", 4);
    ASSERT_TRUE(copy::Adventurer(player).resume("60001")); // His last energy, and the last fight of the day.
    ASSERT_TRUE(tap({"exit", "LABEL_TEMP_OUT"}));
    player.replies["BA_PRO"] = server::json( // Both places are taken, one of them by this run.
        "{'r': '0', 'd': [{'60001': 'done'}, {'60001': 0, '60002': 1}, {}],"
        " 'fights': {'60001': -5}, 'buys': {}}");
    open();
    ASSERT_TRUE(tap({"copy:60001", "challenge"}));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
    // Still the 500 he began with, so going on with the run has cost him nothing.
    EXPECT_EQ(player.onServer().amount("goldpoint"), 500);
}

TEST_F(SeaChart, ClientAndServerFindTheBagFullAtTheSameCard) {
    // Asks the server's own rule, which throws a Refusal when there is no room, and turns that
    // into a yes or no.
    const auto isRefused = [&] {
        server::Player me = player.onServer();
        try {
            server::needRoomInBag(player.server().world(), me);
            return false;
        } catch (const server::Refusal&) {
            return true;
        }
    };
    for (bool isFull : {false, true}) {
        // Counted anew in each round. While isFull is false, !isFull takes off 1 and one place
        // stays free; when it is true, nothing is taken off and the bag is exactly full.
        const int more = bag::capacity() - bag::placesTaken() - !isFull;
        ASSERT_TRUE(player.become("{'goods': {'item': {'21000001': " + std::to_string(more) + "}}}"));
        EXPECT_EQ(chart::checkRoomInBag(), !isFull);
        EXPECT_EQ(isRefused(), isFull);
    }
}

TEST_F(SeaChart, TheEliteSideOpensAlongItsOwnChainAndOddRepliesLeaveTheChartUsable) {
    open(Value::object({{"scrollToId", "80002"}}));
    // The reference is kept through the closing and opening below, so the panel has to use the
    // same pop-up again for its currentId to be up to date.
    const Ref<WorldMapSelectPanel> popUp = player.find<WorldMapSelectPanel>();
    ASSERT_TRUE(popUp);
    EXPECT_EQ(popUp->currentId(), "80002");
    EXPECT_FALSE(player.find("sweep"));
    // Changing sides at 60002 would lead to 80002, which needs 80001 cleared, so the pop-up stays
    // at 60002. At 60001 it may change, as 80001 is the first of its chain.
    ASSERT_TRUE(tap({"closeCopy", "copy:60002", "normalSide"}));
    EXPECT_EQ(popUp->currentId(), "60002") << "the first elite copy is not cleared";
    ASSERT_TRUE(tap({"closeCopy", "copy:60001", "normalSide"}));
    EXPECT_EQ(popUp->currentId(), "80001");

    // A reply without its data, then an id that is not on the chart: the map must still open and
    // let a copy be tapped.
    player.replies["BA_PRO"] = server::json("{'r': '0'}");
    open(Value::object({{"scrollToId", "69999"}}));
    ASSERT_TRUE(tap({"copy:60005", "closeCopy"}));

    player.replies["BA_PRO"] =
        server::json("{'r': '0', 'd': [{'60001': 'done'}, {'69999': 3}, {'60001': -5}]}");
    // A sweep that is accepted but names no rewards must say so and still count as under way.
    player.replies["BA_RAIDS"] = server::json("{'r': '0'}");
    open();
    ASSERT_TRUE(tap({"copy:60001", "sweep", "startSweep"}));
    EXPECT_TRUE(reads("NO_REWARD"));
    EXPECT_TRUE(player.find("endSweep"));
}

TEST_F(SeaChart, EnergyBoughtForASweepCountsForTheNextPrice) {
    ASSERT_TRUE(player.become("{'user': {'energy': 0, 'energyBuyNums': 1}}"));
    // This reply tells nothing about purchases, so the client has to count its own. Energy 3 is
    // below the 5 that a fight takes, which makes the second start ask for a purchase again.
    player.replies["U_CH"] = server::json("{'energy': 3, 'goldpoint': 400}");
    open();
    ASSERT_TRUE(tap({"copy:60001", "sweep", "startSweep"}));
    EXPECT_TRUE(player.find(LanguageHelper::T2("WORLDMAP_SURE_COST", 20, 2)));
    ASSERT_TRUE(tap({"确定", "close", "endSweep", "确定", "startSweep"}));
    EXPECT_EQ(player.onServer().amount("energyBuyNums"), 2);
    EXPECT_EQ(UserInfoManager::s_user()->energyBuyCount, 2);
    // With one purchase made the price was 20; with two it is 30, and the last number in the
    // question drops from 2 to 1.
    EXPECT_TRUE(player.find(LanguageHelper::T2("WORLDMAP_SURE_COST", 30, 1)));
    EXPECT_FALSE(player.find(LanguageHelper::T2("WORLDMAP_SURE_COST", 20, 2))) << "the server takes 30";
}

} // namespace
} // namespace client::worldMap
