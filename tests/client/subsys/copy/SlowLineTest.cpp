// The board walks ahead of the server. However far, both must end up with the same run and the same goods.
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/subsys/copy/Adventurer.h"

namespace client::copy {

namespace {

// How long the server takes over a reply in most of these tests, so that the board can go on
// before the answer is there.
constexpr double kSlowSeconds = 5;

class DungeonSlowLine : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(kVeteran)); }
    // An error shown to the player fails the test, even if both sides agree in the end.
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Returns as soon as the captain is on the tile, without waiting until he is free or the
    // server has answered. A tap that fails is returned as it is, with its message.
    PlayDriver::Result rollsTo(GridPoint tile) {
        const auto result = player.tap("roll");
        return result ? player.waitFor([tile] { return Adventurer::tile() == tile; }) : result;
    }
    // Seven seconds outlast a reply that takes five, so those still under way have arrived before
    // anything is compared.
    void catchUp() {
        player.serverSeconds = PlayDriver::kServerSeconds;
        player.pass(kSlowSeconds + 2);
    }
    // The health of the first member as a share from 0 to 1, in the same measure as
    // healthOnServer().
    static double shownHealth() {
        const teamBarItem::HpItem& captain = *Adventurer::screen().uiLayer().teamBar->hpItems()[0];
        return captain.currentHp() / captain.maxHp();
    }
    // The run lists the health of those who are wounded. Without an entry the captain is at full
    // health, hence 1.
    double healthOnServer(std::string_view copy) const {
        const Value share = adventurer.runOnServer(copy)["wounded"]["13000001"];
        return share.isNull() ? 1 : share.toReal();
    }

    // Must stand before adventurer, which is built with a reference to it.
    PlayDriver player;
    Adventurer adventurer{player};
};

// In the first half the medicine follows the trap and both sides end at 1. In the second it is
// taken while the captain is on his way to the trap: 0.5 is healed to 1, and the trap then takes a
// fifth, which leaves 0.8. A server that took the two in the wrong order would end at another
// figure.
TEST_F(DungeonSlowLine, MedicineHealsTheTrapsBeforeItAndNotThoseAfter) {
    const std::string wounded = "{'used': {'27_19': [27, 19]}, 'wounded': {'13000001': 0.5}}";
    ASSERT_TRUE(adventurer.standAt({"60003", {27, 20}, kUp, "1", wounded}));
    player.serverSeconds = kSlowSeconds;
    ASSERT_TRUE(rollsTo({27, 19}));
    ASSERT_TRUE(rollsTo({27, 18}));
    ASSERT_TRUE(player.tap("medicine"));
    catchUp();
    EXPECT_EQ(shownHealth(), 1);
    EXPECT_EQ(healthOnServer("60003"), 1);

    // The same wound again, but the roll is already under way when the medicine is tapped.
    ASSERT_TRUE(adventurer.rollFrom({"60003", {27, 19}, kUp, "1", wounded}));
    player.serverSeconds = kSlowSeconds;
    ASSERT_TRUE(player.tap("medicine"));
    player.pass(2);
    catchUp();
    EXPECT_NEAR(shownHealth(), 0.8, 0.01);
    EXPECT_NEAR(healthOnServer("60003"), 0.8, 0.01);
}

// Four steps are made while the server needs nine seconds for each reply. The fifth roll meets the
// monster, and its check may go out only after the four steps have been sent, so it has to be the
// last command.
TEST_F(DungeonSlowLine, AMonsterIsFoughtAfterTheStepsThatLedToIt) {
    const std::string used = "{'used': {'7_12': [7, 12], '7_11': [7, 11], '6_10': [6, 10]}}";
    ASSERT_TRUE(adventurer.standAt({"60001", {7, 12}, kUp, "1", used}));
    // Setting up the place may have sent steps too, so the four are counted from here.
    const int batches = player.timesSent("BA_VAIL");
    player.serverSeconds = 9;
    for (GridPoint tile : {GridPoint{7, 11}, {7, 10}, {6, 10}, {5, 10}})
        ASSERT_TRUE(rollsTo(tile));
    player.serverSeconds = PlayDriver::kServerSeconds;
    ASSERT_TRUE(player.tap("roll"));
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("BA_CHECKACTIVE") > 0; }));
    EXPECT_EQ(player.timesSent("BA_VAIL"), batches + 4);
    EXPECT_EQ(player.commands.back().name, "BA_CHECKACTIVE");
}

// Two energy pay for two rolls of one tile, from 3,14 to 5,14. The taps come every 0.05 s and a
// reply takes 0.5 s, so many fall between a roll and its answer. None of them may pay for a third
// roll or bring a refusal from the server.
TEST_F(DungeonSlowLine, TheLastEnergyIsSpentOnce) {
    ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight}));
    // Both sides are set by hand, since a change on the server alone would leave the client with
    // its old figure.
    player.onServer().set("energy", 2);
    UserInfoManager::s_user()->energy = 2;
    player.serverSeconds = 0.5;
    for (int tap = 0; tap < 100 && !player.find(LanguageHelper::T("FIGHT_NOT_ENERGY")); ++tap) {
        player.tap("roll", 0);
        player.pass(0.05);
    }
    catchUp();
    EXPECT_TRUE(player.find(LanguageHelper::T("FIGHT_NOT_ENERGY")));
    EXPECT_FALSE(player.find(LanguageHelper::T("ERROR_CODE_FAILED")));
    EXPECT_EQ(Adventurer::tile().joined(','), "5,14");
}

// Leaves the dungeon with a fast or a slow server, with or without a second roll just begun, and
// with or without the pushed message about the new figures. In each case the energy shown at home
// must be the one that the server has.
TEST_F(DungeonSlowLine, WhoLeavesPaysForTheRollsThatCameToTheirStandAndNoOthers) {
    struct Case {
        double serverSeconds;
        bool rollsAgain;
        bool isToldFigures = true;
    };
    for (const Case& leaving : {Case{0.1, true},
                                {0.1, false},
                                {kSlowSeconds, true},
                                {kSlowSeconds, false},
                                {0.1, true, false},
                                {0.1, false, false},
                                {kSlowSeconds, true, false}}) {
        // The message withheld by the case before must flow again while the next place is set up.
        player.unpushed.clear();
        ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight}));
        if (!leaving.isToldFigures)
            player.unpushed = {"U_CH"};
        player.serverSeconds = leaving.serverSeconds;
        ASSERT_TRUE(rollsTo({4, 14}));
        ASSERT_TRUE(adventurer.waitUntilFree());
        if (leaving.rollsAgain)
            ASSERT_TRUE(player.tap("roll"));
        // Changes the screen directly, without the question that the exit button asks, and
        // straight after the second roll if there is one.
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
        catchUp();
        EXPECT_EQ(UserInfoManager::s_user()->energy, player.onServer().amount("energy"))
            << leaving.serverSeconds << " s, " << leaving.rollsAgain << leaving.isToldFigures;
    }
}

// One chosen die is left. The second round of taps comes before the server has confirmed the
// first, and must neither buy a die with diamonds nor move the captain, who stays one tile on at
// 4,14.
TEST_F(DungeonSlowLine, TheLastDieIsNotFollowedByOneBoughtUnannounced) {
    Value(player.onServer().store("other")).set("dice", 1);
    player.whyBooksDiffer = "the others have gone on the server only";
    ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight}));
    const auto diamonds = player.onServer().amount("goldpoint");
    player.serverSeconds = kSlowSeconds;
    for (int die = 0; die < 2; ++die) {
        ASSERT_TRUE(player.tap("dice"));
        ASSERT_TRUE(player.tap("die1"));
        ASSERT_TRUE(player.waitFor(Adventurer::isFree));
    }
    catchUp();
    EXPECT_EQ(player.onServer().amount("goldpoint"), diamonds);
    EXPECT_EQ(Adventurer::tile().joined(','), "4,14");
}

// A six leads from 3,14 to the box at 7,12, which is four tiles across and two up. He gives up on
// the way, and the walk goes on to the box while the reply is awaited. The medicines in it must
// not be credited to the client alone.
TEST_F(DungeonSlowLine, AWalkThatOutlastsGivingUpEarnsNothing) {
    const std::string box = "{'rewards': {'7_12': {'other': {'healing': 3}}}}";
    ASSERT_TRUE(adventurer.rollFrom({"60001", {3, 14}, kRight, "6", box}));
    player.serverSeconds = kSlowSeconds;
    for (std::string_view button : {"exit", "LABEL_OUT"})
        ASSERT_TRUE(player.tap(button));
    player.pass(0.5);
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_OUT")));
    // If he had already arrived, the box would have been opened before he gave up and the test
    // would prove nothing.
    ASSERT_NE(Adventurer::tile(), (GridPoint{7, 12}));
    ASSERT_TRUE(player.waitFor([] { return Adventurer::tile() == GridPoint{7, 12}; }));
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("healing"),
              player.onServer().store("other")["healing"].toInt());
    catchUp();
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
}

} // namespace

} // namespace client::copy
