/*
 * Follows pieces of equipment from the battles that yield them, through composing and wearing, to
 * a card's next stage. SetUp starts at home as kSmith, opens the screen and chooses the card
 * 13000001, and openAs begins again with another player where a test needs one. Tests change the
 * server's stores directly to make the client's counts outdated, and then expect the screen to
 * follow. At the end expectSameAsServer can compare both sides, and TearDown demands that no error
 * was reported.
 */
#include "client/subsys/equip/EquipPanel.h"

#include "client/managers/CardInfoManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/equip/EquipHead.h"
#include "client/subsys/equip/EquipInfoPanel.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/PlayerEquipPanel.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/utils/LanguageHelper.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "tests/client/subsys/equip/Smith.h"

namespace client::equip {
namespace {

using State = EquipHead::State;

constexpr std::string_view kSweeper =
    "{'vip': 3, 'user': {'energy': 2000}, 'goods': {'other': {'redisCard': 300}},"
    " 'data': {'dark': {'best': {'20001': 0, '20002': 0}}}}";

class EquipScreen : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome(kSmith));
        ASSERT_TRUE(player.open("EQUIP"));
        ASSERT_TRUE(choose(player, "13000001"));
    }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Needs the slot to be on the screen, as the object that is found is used at once.
    State slot(int index) {
        return dynamic_cast<EquipHead&>(*player.find("slot" + std::to_string(index))).state();
    }
    std::string text(std::string_view name) {
        return dynamic_cast<engine::TextField&>(*player.find(name)).text();
    }
    // Writes each entry as id, x and count, in the order in which the panel lists them, so a
    // comparison covers the order too.
    std::vector<std::string> owned(int type) {
        std::vector<std::string> lines;
        for (const auto& [id, nums] : player.find<PlayerEquipPanel>()->entries(type))
            lines.push_back(id + "x" + std::to_string(nums));
        return lines;
    }
    // Compares digests of pieces and of fragments separately, so a difference shows which store
    // has gone wrong.
    void expectSameAsServer() {
        EXPECT_EQ(EquipInfoManager::instance().digest(), server::digestOf(player.onServer().store("equip")));
        EXPECT_EQ(EquipFragInfoManager::instance().digest(),
                  server::digestOf(player.onServer().store("equip_frag")));
    }

    PlayDriver player;
};

TEST_F(EquipScreen, FromEarningFragmentsToTheNextStageAndAllIsThereAfterALogin) {
    // Empties the fragments on the server alone, so that every blade in this test comes from the
    // sweeps. The client keeps its old counts until openAs logs in again, and whyBooksDiffer gives
    // the reason for that.
    player.onServer().store("equip_frag").clear();
    player.whyBooksDiffer = "he hears of it when he comes back";
    ASSERT_TRUE(openAs(player, kSweeper, "EQUIP"));
    ASSERT_TRUE(choose(player, "13000001"));
    ASSERT_TRUE(tapAll(player, {"slot0", "part:60000007", "part:70000007", "way:20002"}));
    // Goes on until more than six are held, so at least one is left to sell after the blade is
    // made: eight held would give a spare of two.
    while (heldOf("70000007") <= 6) // One blade takes six.
        ASSERT_TRUE(tapAll(player, {"sweepTen", "close"}));
    const int spare = heldOf("70000007") - 6;
    const double coinsEarned = UserInfoManager::s_user()->gamePoint;
    ASSERT_TRUE(tapAll(player, {"closeBattle", "equip_up"}));
    ASSERT_TRUE(player.sees("slot0")) << "back at the card";

    EXPECT_EQ(slot(0), State::Missing);
    ASSERT_TRUE(tapAll(player, {"slot0", "EQUIP_COMPOUND"}));
    EXPECT_FALSE(player.find("EQUIP_WEAR")->isTouchable());
    // The recipe can be opened with a part missing, but no command may go out for it.
    EXPECT_EQ(player.timesSent("EQUIP_COMPOSE"), 0) << "one blade is lacking";

    // Two taps on the button, yet only one EQUIP_COMPOSE: the first opens the recipe of the part
    // and the second makes it.
    ASSERT_TRUE(tapAll(player, {"part:60000007", "EQUIP_COMPOUND", "EQUIP_COMPOUND"}));
    ASSERT_TRUE(player.sees("part:60000002")) << "back at the recipe that needed it";
    EXPECT_EQ(player.timesSent("EQUIP_COMPOSE"), 1);
    EXPECT_EQ(slot(0), State::CanCompose);
    ASSERT_TRUE(tapAll(player, {"EQUIP_COMPOUND"}));
    EXPECT_EQ(slot(0), State::CanWear);
    player.pass(1.5);
    // Read before the piece is put on, to show that wearing it changes the card's power.
    const std::string power = text("power");
    player.tapAt({194, 776}); // Where the tutorial points.
    player.pass(1);
    EXPECT_EQ(slot(0), State::Worn);
    EXPECT_NE(text("power"), power);

    // The second tap and the one on slot1 come while the stage is still changing. Neither may have
    // an effect: EQUIP_UPDATE is sent once and no piece's panel opens.
    ASSERT_TRUE(tapAll(player, {"EQUIP_UPGRATE", "EQUIP_UPGRATE", "slot1"}));
    EXPECT_FALSE(player.find<EquipInfoPanel>()) << "the slots still show the old stage";
    player.pass(3);
    EXPECT_EQ(player.timesSent("EQUIP_UPDATE"), 1);
    EXPECT_EQ(text("cost"), "24000");
    EXPECT_EQ(slot(5), State::Missing);

    ASSERT_TRUE(tapAll(player, {"owned"}));
    // One piece is chosen at first and plus10 adds ten, so eleven are sold and 30 become 19.
    ASSERT_TRUE(tapAll(player, {"owned:60000001", "BAG_SELL", "plus10", "LABEL_YES"}));
    ASSERT_TRUE(tapAll(player, {"owned:70000007", "BAG_SELL", "plus10", "LABEL_YES"}));
    EXPECT_EQ(owned(1).at(0), "60000001x19");
    expectSameAsServer();
    const double coins = UserInfoManager::s_user()->gamePoint;
    // The three costs make 21400. The eleven pieces sold bring 1100, and each spare fragment
    // brings 90, so a spare of two would end at 20120 below the coins earned.
    EXPECT_EQ(coins, coinsEarned - 2300 - 5600 - 13500 + 11 * 100 + spare * 90);

    // Logs in again without changing anything on the server, so what is read below comes from what
    // the server has kept.
    ASSERT_TRUE(player.become("{}"));
    EXPECT_EQ(CardInfoManager::GetCardInfo("13000001")->equipColor, 4);
    EXPECT_EQ(heldOf("60000001"), 19);
    EXPECT_EQ(heldOf("60000007") + heldOf("60000013") + heldOf("70000007"), 0);
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, coins);
}

TEST_F(EquipScreen, TellsTheTablesGainsOfTheStageThatWasLeft) {
    // Five slots are filled and the one piece for slot3 is in the bag, so wearing it completes the
    // stage.
    ASSERT_TRUE(openAs(
        player,
        "{'user': {'titlelv': 10, 'gamepoint': 200000}, 'cards': {'13000001': {'stage': 8, 'equipment':"
        " ['60000031', '60000026', '60000033', '', '60000035', '60000030']}},"
        " 'goods': {'equip': {'60000028': 1}}}",
        "EQUIP"));
    ASSERT_TRUE(choose(player, "13000001"));
    ASSERT_TRUE(tapAll(player, {"slot3", "EQUIP_WEAR"}));
    ASSERT_EQ(slot(3), State::Worn);
    const std::string gainOfPiece = LanguageHelper::T2("EQUIP_COM_ADD", rowOf("60000028")->add_com);
    ASSERT_TRUE(player.find(gainOfPiece));
    ASSERT_TRUE(tapAll(player, {"EQUIP_UPGRATE"}));
    EXPECT_TRUE(player.sees(LanguageHelper::T2("EQUIP_COM_ADD", 100), 1));
    // The piece's gain must have made room for that of the stage, or the two texts would lie over
    // each other.
    EXPECT_FALSE(player.find(gainOfPiece)) << "both are written in the same place";
}

TEST_F(EquipScreen, KeepsAStageThatWasReachedJustBeforeLeaving) {
    ASSERT_TRUE(tapAll(player, {"EQUIP_UPGRATE"}));
    EXPECT_TRUE(player.sees(LanguageHelper::T("EQUIP_UPGRATE_NOT_ENOUGH")));
    server::Player owner = player.onServer();
    // Puts the missing piece on the server's card directly, without a wear command from the
    // client, so the next try can succeed.
    server::cardOfSource(owner, "13000001").wear(0, "60000013");
    // Held here because the table goes away with the screen, while the card is still to be checked
    // afterwards.
    const Ref<CardInfo> card = player.find<upgrade::RoleTable>()->cardInfo();
    // Leaves at once, so the new stage has to reach the card even though its screen is closing.
    ASSERT_TRUE(tapAll(player, {"EQUIP_UPGRATE", "home"}));
    ASSERT_TRUE(player.waitForScreen("MAIN"));
    EXPECT_EQ(card->equipColor, 4);
    EXPECT_FALSE(card->equips[1].isTrue());
}

TEST_F(EquipScreen, OneTurnOfTheOwnedTabsReachesTheirEnd) {
    ASSERT_TRUE(tapAll(player, {"owned", "turn_right"}));
    player.pass(1);
    EXPECT_FALSE(player.sees("turn_right"));
    EXPECT_TRUE(player.sees("turn_left"));
}

TEST_F(EquipScreen, ReadsItsStoresAgainWhenTheServerHasLess) {
    player.answersBackwards = true;
    ASSERT_TRUE(tapAll(player, {"owned"}));
    // Pieces come before fragments, and within both the higher id stands first.
    EXPECT_EQ(owned(1), std::vector<std::string>({"60000007x1", "60000001x30", "70000019x12", "70000007x8"}));
    ASSERT_TRUE(tapAll(player, {"EQUIP_BACK"}));

    // The client still counts eight. Its attempt has to be refused, and the display must then show
    // the server's 1/6.
    player.onServer().store("equip_frag").set("70000007", 1);
    ASSERT_TRUE(tapAll(player, {"slot0", "part:60000007", "EQUIP_COMPOUND"}));
    EXPECT_TRUE(player.sees(LanguageHelper::T("EQUIP_NOT_ENOUGH")));
    EXPECT_TRUE(player.sees("1/6"));

    player.onServer().store("equip").clear();
    ASSERT_TRUE(tapAll(player, {"close", "owned", "owned:60000001", "BAG_SELL", "LABEL_YES"}));
    ASSERT_TRUE(player.sees(LanguageHelper::T("BAG_SELL_INFO_3")));
    ASSERT_TRUE(tapAll(player, {"确定"}));
    // After the refused sale the pieces are gone from the list and the fragment count is the
    // server's. The coins must not have changed, as nothing was sold.
    EXPECT_EQ(owned(1), std::vector<std::string>({"70000019x12", "70000007x1"}));
    EXPECT_EQ(player.onServer().amount("gamepoint"), 50000);
    expectSameAsServer();
}

TEST_F(EquipScreen, LeadsToAnOpenBattleAndComesBackToTheCard) {
    // This answer has no progress in it, so the battle counts as locked.
    player.replies["DARK_PRO"] = Value::object({{"r", "0"}});
    const std::string battle = battlesOf("70000007").at(0);
    ASSERT_TRUE(tapAll(player, {"slot0", "part:60000007", "part:70000007", "way:" + battle}));
    EXPECT_TRUE(player.sees(LanguageHelper::T("CARD_PANEL_COPY_LOCK")));
    player.replies.clear(); // A reply without progress must not be kept.
    player.onServer().data("dark").set("best", Value::object({{"20001", 0}}));
    player.tapAt({318, 551}); // The first row, where the tutorial points.
    ASSERT_TRUE(player.waitForScreen("darkWorldMap"));
    EXPECT_FALSE(player.find<EquipInfoPanel>());
    ASSERT_TRUE(player.sees("challenge"));
    // The second DARK_PRO shows that the client asked again instead of relying on the first
    // answer.
    EXPECT_EQ(player.timesSent("DARK_PRO"), 2);

    // Coming from the battle, the screen opens at the card that was left. After a visit to the
    // home screen it must open with no card chosen.
    ASSERT_TRUE(player.open("EQUIP"));
    ASSERT_TRUE(player.sees("slot0"));
    ASSERT_TRUE(tapAll(player, {"home"}));
    ASSERT_TRUE(player.open("EQUIP"));
    player.pass(1);
    EXPECT_FALSE(player.find<upgrade::RoleTable>()->cardInfo());
}

} // namespace
} // namespace client::equip
