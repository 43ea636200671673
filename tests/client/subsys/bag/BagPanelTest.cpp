/*
 * Plays the bag screen as a hoarder of cards, souls and fragments: sorting, looking at things, the
 * way to the growth screen, and above all selling. The fixture opens the bag anew for each test,
 * and the tests tap what a player would tap. Sales are checked on both sides, by the texts on the
 * screen and by the practice server's stores, and several tests delay the server or let the two
 * sides differ on purpose.
 */
#include "client/subsys/bag/BagPanel.h"

#include "client/components/CurrencyBar.h"
#include "client/components/TabPages.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/UserModule.h"
#include "client/subsys/bag/RavikPanel.h"
#include "client/subsys/bag/SellPanel.h"
#include "client/subsys/card/CardPanel.h"
#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/utils/LanguageHelper.h"
#include "server/Goods.h"
#include "tests/client/subsys/bag/Hoarder.h"

namespace client::bag {
namespace {

class BagScreen : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome(kHoarder));
        ASSERT_TRUE(player.open("BAG"));
    }
    // An error that the driver has collected fails the test even if all its own expectations held.
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // The name must be on the screen and belong to a text field: the pointer is not checked, and
    // the cast throws for another type.
    std::string text(std::string_view name) {
        return dynamic_cast<engine::TextField&>(*player.find(name)).text();
    }
    std::string firstCard() { return player.find<RavikPanel>()->records().front()->actualSourceId(); }
    // Compares the client's own books with the server's, so that a sale which only one side has
    // entered shows up. Call it when no reply is outstanding.
    void expectSameAsServer() {
        EXPECT_EQ(BagModule::instance().digest(), server::digestOf(player.onServer().store("item")));
        EXPECT_EQ(FragInfoManager::instance().digest(), server::digestOf(player.onServer().store("frag")));
        EXPECT_EQ(UserInfoManager::s_user()->gamePoint, player.onServer().amount("gamepoint"));
    }

    PlayDriver player;
};

TEST_F(BagScreen, SortsCardsAndExplainsWhatItHolds) {
    ASSERT_TRUE(player.sees("row:13000002"));
    EXPECT_EQ(firstCard(), "13000002") << "the captain";
    ASSERT_TRUE(tapAll(player, {"sort", "search_quality_down"}));
    EXPECT_EQ(firstCard(), "13000008");
    ASSERT_TRUE(tapAll(player, {"sort", "head:13000008"}));
    EXPECT_EQ(player.find<card::CardPanel>()->cardInfo()->sourceID, "13000008");

    ASSERT_TRUE(tapAll(player, {"closeCard", "tab3"}));
    ASSERT_TRUE(player.tap("prop:50000021"));
    // No time passes between the tap above and this one, so the two count as a double tap. The box
    // must survive the second and close only at the later touch.
    player.tapAt({40, 930});
    player.pass(0.5);
    EXPECT_TRUE(player.find(LanguageHelper::T("GOODS_USE"))) << "after a double tap";
    player.tapAt({40, 930});
    player.pass(0.5);
    EXPECT_FALSE(player.find(LanguageHelper::T("GOODS_USE"))) << "any touch closes it";
}

TEST_F(BagScreen, LeadsToGrowthWhereEachTabBeginsEmptyAndKeepsItsOwnCard) {
    // Gives an empty string while no card is chosen.
    const auto shown = [&] {
        const Ref<CardInfo> card = player.find<upgrade::RoleTable>()->cardInfo();
        return card ? card->sourceID : "";
    };
    ASSERT_TRUE(tapAll(player, {"BAG_INTENSIFY"}));
    ASSERT_TRUE(player.waitForScreen("UPGRADE"));
    // The second tab must still be empty after the first has its card; both are visited again
    // below to see that neither choice has replaced the other.
    for (const auto& [tab, card] : {std::pair{"tab0", "13000008"}, {"tab3", "13000004"}}) {
        ASSERT_TRUE(tapAll(player, {tab}));
        EXPECT_EQ(shown(), "") << tab;
        ASSERT_TRUE(tapAll(player, {"target", std::string("pick:") + card, "pickConfirm"}));
    }
    ASSERT_TRUE(tapAll(player, {"tab0"}));
    EXPECT_EQ(shown(), "13000008");
    ASSERT_TRUE(tapAll(player, {"tab3"}));
    EXPECT_EQ(shown(), "13000004");
}

TEST_F(BagScreen, SellsWhatIsLeftInTheDialogAndNothingOfTheTeam) {
    // A plain card is at the trial meeting.
    player.onServer().set("refineId", "13000025");
    // The client keeps its own copy of what the server was just told, and the page is drawn from
    // the client's side, so both are set before the update.
    UserInfoManager::s_user()->refineId = "13000025";
    player.find<BagPanel>()->updateDisplay();
    // Nothing has been chosen yet, so going through with the sale must not send a command.
    ASSERT_TRUE(tapAll(player, {"tab4", "BAG_SELL", "LABEL_YES"}));
    EXPECT_EQ(player.timesSent("B_MULTISELL"), 0);

    ASSERT_TRUE(tapAll(player, {"filtrate"}));
    EXPECT_EQ(text("total"), "75") << "three experience cards, but no card that has been raised";
    ASSERT_TRUE(tapAll(player, {"row:13000009"}));
    // 75 was there before, and the card adds 3 * 200 + 45, as 57 * 0.8 = 45.6 loses its fraction:
    // 75 + 645 = 720.
    EXPECT_EQ(text("total"), "720") << "200 for each of three stars' worth, and 57 * 0.8";
    ASSERT_TRUE(tapAll(player, {"row:13000004"}));
    // Three experience cards, 13000009 and 13000004.
    EXPECT_EQ(text("chosen"), "5");
    for (int drags = 0; drags < 3; ++drags)
        player.drag({320, 800}, {320, 250});
    // The list has to come to rest before its lower rows can be tapped.
    player.pass(3);
    ASSERT_TRUE(tapAll(player, {"row:13000002", "row:23000002"}));
    EXPECT_EQ(text("chosen"), "5") << "a member and his soul are locked";

    ASSERT_TRUE(tapAll(player, {"BAG_SELL"}));
    EXPECT_TRUE(player.find("warning"));
    // The button is looked up beside the thing it belongs to, because its name alone does not tell
    // which row it is in. Once the raised card is out, the warning must go too.
    player.tapAt(*player.reach(*player.find("sold:13000004")->parent()->child("takeOut")));
    player.pass(0.5);
    EXPECT_FALSE(player.find("warning"));
    // The dialog counts 13000009 at its plain price of 200, so it shows 3 * 25 + 200 = 275. The
    // server pays 645 for that card, as the amount checked below shows.
    EXPECT_EQ(text("BAG_SELL_COINS"), "275");
    ASSERT_TRUE(tapAll(player, {"LABEL_YES"}));
    EXPECT_EQ(text("chosen"), "0");
    EXPECT_FALSE(player.find("row:21000001"));
    EXPECT_EQ(BagModule::instance().getItem("13000004"), 1);
    EXPECT_EQ(player.onServer().amount("gamepoint"), 1000 + 645 + 3 * 25);
    expectSameAsServer();
}

TEST_F(BagScreen, TheAutomaticChoiceSparesWhateverHasBeenRaised) {
    // Each of the four cards has been raised in one way only: equipment, stage, a break or
    // training. If the choice overlooked one of these ways, that card would add to the 75.
    ASSERT_TRUE(
        player.become("{'cards': {'13000025': {'equipment': ['', '60000001']}, '13000007': {'stage': 1},"
                      " '13000013': {'breaks': [1]}, '13000015': {'training': [0, 0, 1]}}}"));
    ASSERT_TRUE(player.open("BAG"));
    ASSERT_TRUE(tapAll(player, {"tab4", "filtrate"}));
    EXPECT_EQ(text("total"), "75") << "three experience cards";
}

TEST_F(BagScreen, TakesOneThingAfterTheOtherOutOfASale) {
    ASSERT_TRUE(tapAll(player, {"tab4", "filtrate", "row:13000009", "BAG_SELL"}));
    // The place is measured once. After each tap the next thing has to be under the same point
    // within 0.15 seconds, or fewer than three would leave the sale.
    const engine::Point place = *player.reach(*player.find("sold:21000001")->parent()->child("takeOut"));
    for (int taps = 0; taps < 3; ++taps) {
        player.tapAt(place);
        player.pass(0.15);
    }
    EXPECT_EQ(text("BAG_SELL_COINS"), "50") << "two of five are left";
}

TEST_F(BagScreen, ShowsWhatASaleHasBroughtOnceTheServerTells) {
    const auto coins = [&] {
        return dynamic_cast<TextureTextField&>(*player.find<CurrencyBar>()->child("coin_icon")).text();
    };
    ASSERT_TRUE(tapAll(player, {"tab4", "row:13000009", "BAG_SELL"}));
    // The push that would tell the new sum is held back. Until the client asks, the bar stays at
    // 1000, while the local amount already has the plain price: 1000 + 200. The answer then brings
    // 1000 + 645.
    player.unpushed = {"U_CH"};
    ASSERT_TRUE(tapAll(player, {"LABEL_YES", "tab0"}));
    EXPECT_EQ(coins(), "1000") << "not the sum of the plain prices";
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, 1200) << "what he can spend until then";
    player.unpushed.clear();
    UserModule::instance().UpdateUserInfo([](const Value&) {});
    player.pass(1);
    EXPECT_EQ(coins(), "1645");
}

TEST_F(BagScreen, ReadsAStaleStoreAgainAndThenSells) {
    // The client still believes in the 7 fragments it started with. The sale is refused and costs
    // nothing, and the second attempt works with the stock that was read again.
    player.onServer().store("frag").set("93000008", 9);
    ASSERT_TRUE(tapAll(player, {"tab2", "row:93000008", "BAG_SELL", "LABEL_YES"}));
    ASSERT_TRUE(player.sees(LanguageHelper::T("BAG_SELL_INFO_3")));
    EXPECT_EQ(player.onServer().amount("gamepoint"), 1000);
    ASSERT_TRUE(tapAll(player, {"确定", "BAG_SELL"}));
    // The price is read before the sale is confirmed, while the dialog still shows it.
    const int promised = Value(text("BAG_SELL_COINS")).toInt();
    ASSERT_TRUE(tapAll(player, {"LABEL_YES"}));
    EXPECT_FALSE(player.find("row:93000008"));
    EXPECT_EQ(text("chosen"), "0");
    EXPECT_EQ(player.onServer().amount("gamepoint"), 1000 + promised);
    expectSameAsServer();
}

TEST_F(BagScreen, FinishesASaleOfWhatLeftTheLocalStoreMeanwhile) {
    ASSERT_TRUE(tapAll(player, {"tab4", "filtrate", "BAG_SELL"}));
    // The reply takes two seconds, but the tap lets only 0.6 pass, so the cards vanish from the
    // local store while the sale is still under way. The six seconds below then cover the reply
    // and what follows it.
    player.serverSeconds = 2;
    ASSERT_TRUE(tapAll(player, {"LABEL_YES"}));
    BagModule::instance().DelProps("21000001");
    player.pass(6);
    EXPECT_EQ(text("chosen"), "0");
    expectSameAsServer();
}

TEST_F(BagScreen, FillsASellPageThatWasOpenedBeforeTheRecordsCame) {
    player.pass(1);
    player.onServer().store("item").set("13000010", 1);
    BagModule::instance().AddProps("13000010");
    player.serverSeconds = 2;
    player.find<BagPanel>()->updateDisplay();
    // The tab is selected directly, since tapAll would let time pass. This way the page is caught
    // without records, and it must fill by itself when they come.
    player.find<TabPages>()->select(BagPanel::kSell);
    EXPECT_TRUE(player.find<SellPanel>()->records().empty());
    EXPECT_TRUE(player.sees("row:21000001"));
}

TEST_F(BagScreen, AnOfferLeadsToItsCardOnlyWhenItHasOne) {
    const auto offer = make<goodsPanels::infoType::GoodsInfoPanel>();
    offer->show();
    // The soul and the fragment lead to the card whose number ends in the same digits, a card's
    // number leads to itself, and the last thing has no card to show.
    for (const auto& [id, cardId] : {std::pair{"23000008", "13000008"},
                                     {"93000004", "13000004"},
                                     {"21000001", "21000001"},
                                     {"30000001", ""}}) {
        offer->updateData({.imageId = id});
        player.pass(0.5);
        ASSERT_TRUE(tapAll(player, {"head"}));
        const Ref<card::CardPanel> shown = player.find<card::CardPanel>();
        EXPECT_EQ(shown ? shown->cardInfo()->sourceID : "", cardId);
        if (shown)
            ASSERT_TRUE(tapAll(player, {"closeCard"}));
    }
}

} // namespace
} // namespace client::bag
