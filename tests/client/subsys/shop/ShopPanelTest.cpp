/*
 * Drives the shop, the recharge offers and the merchant from payment to purchase, and checks the
 * money and goods that result. The first test is one long story in which later sums build on
 * earlier purchases, so a step cannot be moved or dropped alone. The others lose or script
 * answers, or put in a payment channel of their own, to see how the shop goes on after refusals,
 * lost receipts and changed prices.
 */
#include "client/subsys/shop/ShopPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/ShopModule.h"
#include "client/subsys/mysteryShop/Item.h"
#include "client/subsys/shop/ItemType0.h"
#include "client/subsys/shop/RechargePanel.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Time.h"
#include "server/Goods.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client::shop {
namespace {

struct Shops : testing::Test {
    // Each after a moment, as pop-ups need it.
    void tap(std::initializer_list<std::string_view> words) {
        for (std::string_view word : words) {
            // A failed ASSERT leaves this helper but not the test that called it, so the test goes
            // on to its next step.
            ASSERT_TRUE(player.tap(word));
            player.pass(0.8);
        }
    }
    void openTab(int tab) {
        // The tab travels in the "jump" value of the menu change.
        Game::instance().ChangeMenu(MenuBtnEnum::SHOP, Value::object({{"jump", tab}}));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::SHOP));
        player.pass(1);
    }
    mysteryShop::ItemData offer(std::string_view name) {
        // The name belongs to a part inside the offer; the data is held by the Item that is its
        // parent.
        return dynamic_cast<mysteryShop::Item&>(*player.find(name)->parent()).getData();
    }
    static const UserInfo& user() { return *UserInfoManager::s_user(); }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    PlayDriver player;
};

TEST_F(Shops, APlayerRechargesRisesInVipAndBuysWithEveryKindOfMoney) {
    ASSERT_TRUE(
        player.startAtHome("{'level': 30, 'user': {'goldpoint': 0, 'point': 200, 'vipGifts': 0}, "
                           "'goods': {'other': {'gold': 90, 'silver': 200}}}"));
    openTab(ShopPanel::kVipTab);
    // Opening this tab must not fetch the list of the store.
    EXPECT_EQ(player.timesSent("SS_GINFO"), 0);
    EXPECT_TRUE(player.findIf([](engine::DisplayObject& object) {
        const auto* image = dynamic_cast<engine::Image*>(&object);
        return image && image->texture() == TextureManager::GetCommonTexture("quality/a");
    })) << "the grade of the first level's card";
    // The first payment is called off and the second goes through, so the diamonds are counted
    // once.
    tap({"vipRecharge", "buy:103", "取消", "buy:103", "确定"});
    EXPECT_EQ(user().goldPoint, 734);
    EXPECT_EQ(user().vipLv, 2);
    tap({"tab2"});
    EXPECT_TRUE(player.reach(*player.find("vip:3")));
    // No gift has been taken and the player has just reached VIP level 2, so two are due, one card
    // each. The taps clear away what is shown after a claim before the next one.
    for (const char* card : {"13000016", "13000006"}) {
        tap({"vipReward"});
        EXPECT_EQ(BagModule::instance().getItem(card), 1);
        for (int taps = 0; taps < 3; ++taps, player.pass(1))
            player.tapAt({100, 930});
    }
    EXPECT_TRUE(player.find("vipRecharge"));

    tap({"tab0", "buy:11111", "购买"});
    EXPECT_EQ(user().energyBuyCount, 1);
    // Energy cost 20 of the 200 points the player started with.
    EXPECT_EQ(user().point, 180);
    player.drag({300, 800}, {300, 650});
    player.pass(2);
    tap({"buy:1004"});
    tap({"plus1"});
    // Raising the amount makes the price 80. Paid from the 180 points, it leaves the 100 from
    // which the vouchers are reckoned below.
    EXPECT_TRUE(player.sees("80"));
    const double coins = user().gamePoint;
    tap({"LABEL_YES"});
    EXPECT_EQ(user().gamePoint, coins + 20000);

    tap({"nextPage"});
    player.pass(2);
    EXPECT_TRUE(player.sees("buy:1021"));

    ASSERT_TRUE(player.open(MenuBtnEnum::MYSTERY_SHOP));
    ASSERT_TRUE(player.sees("offer5"));
    // The prices have to be read now, because the refresh further down replaces the offers they
    // belong to.
    const int diamonds = 734 - offer("offer3").other;
    const int vouchers = 100 - offer("offer4").other - 20; // 20 of them pay for the refresh.
    for (std::string_view name : {"offer1", "offer3", "offer4"}) {
        tap({name, "LABEL_BUY"});
        // A bought offer can no longer be tapped, until the refresh puts new goods in its place.
        EXPECT_FALSE(player.find(name)->isTouchable()) << name;
    }
    EXPECT_EQ(dynamic_cast<TextureTextField&>(*player.find("userSilver")).text(),
              std::to_string(GoodsExpandInfoManager::instance().getItem("silver")));
    tap({"force", "确定"});
    EXPECT_TRUE(player.find("offer1")->isTouchable());
    tap({"offer0", "cardButton0"});
    EXPECT_EQ(BagModule::instance().getItem(offer("offer0").imageId), 1);
    // offer0 costs neither diamonds nor vouchers, so both sums reckoned before the purchases still
    // hold.
    EXPECT_EQ(user().goldPoint, diamonds);
    EXPECT_EQ(user().point, vouchers);
    EXPECT_EQ(GoodsExpandInfoManager::instance().digest(),
              server::digestOf(player.onServer().store("other")));
    // The first force here is paid and confirmed. The second just brings up the question with the
    // higher price, which is then cancelled.
    tap({"force", "确定", "force"});
    EXPECT_TRUE(player.find(LanguageHelper::T2("MYSTERY_COST", 30))) << "the third refresh is dearer";
    tap({"取消"});

    player.jump(6 * server::kHour);
    EXPECT_EQ(offer("offer0").canBuyCount, 1);
    EXPECT_EQ(user().goldPoint, diamonds) << "new offers by the clock cost nothing";
}

TEST_F(Shops, APaymentWhoseReceiptIsLostArrivesOnce) {
    ASSERT_TRUE(player.startAtHome("{'user': {'goldpoint': 0}}"));
    openTab(ShopPanel::kRechargeTab);
    // Lost from here on, so the shop never learns how the payment ended and has to give up waiting
    // with a message.
    player.losesReplies = true;
    tap({"buy:101", "确定"});
    ASSERT_TRUE(player.sees("暂时无法确认订单。\n如果已经扣款，稍后会自动到账。", 200));
    player.losesReplies = false;
    ASSERT_TRUE(player.become("{}"));
    // The order must be settled exactly once: 60, not 0 for a lost payment or 120 for one counted
    // twice.
    EXPECT_EQ(user().goldPoint, 60);
}

TEST_F(Shops, AChannelThatNamesItsOrderHasItConfirmed) {
    struct Channel : PaymentChannel {
        void PayGoods(const std::string&, double price, OnPaid done) override {
            paid = price;
            // Reports the payment at once, from within the call, and names the order that the shop
            // then has to have confirmed.
            done("order");
        }
        Value GetNormalGoodsInfoList() override {
            return server::json("[{'id': '1', 'goldPoint': 60, 'num': 4.99, 'givePercent': 20}]");
        }
        Value GetMonthCardInfo() override { return {}; }
        Value GetGoldPointMonthCardInfo() override { return {}; }
        double paid = 0;
    };
    // The module is given a bare pointer, so the channel is static and outlives the test.
    static Channel channel;
    ASSERT_TRUE(player.startAtHome());
    ShopModule::instance().channel = &channel;
    openTab(ShopPanel::kRechargeTab);
    int confirmed = 0;
    player.find<RechargePanel>()->onRechargeComGuide = [&] { ++confirmed; };
    tap({"buy:1", "确定"});
    EXPECT_EQ(confirmed, 0) << "the server never heard of it";
    // The earlier attempt was paid but not confirmed. With this answer the next one is, and the
    // callback must have run just once.
    player.replies["SS_CORDERID"] = server::json("{'r': '0'}");
    tap({"buy:1"});
    EXPECT_TRUE(player.sees(LanguageHelper::T("SHOP_BUY_SUCESS")));
    EXPECT_EQ(confirmed, 1);
    EXPECT_EQ(channel.paid, 4.99);
    for (std::string_view shown : {"49.9l", "z10.1", "4.99l"}) {
        EXPECT_TRUE(player.findIf([&](engine::DisplayObject& object) {
            const auto* figure = dynamic_cast<TextureTextField*>(&object);
            return figure && figure->text() == shown;
        })) << shown;
    }

    tap({"确定"});
    // This refusal must lead from the monthly gift to the recharge offers, where buy:1 is found.
    player.replies["SS_CORDERID"] = server::json("{'r': '7004'}");
    Game::instance().ChangeMenu(MenuBtnEnum::GIFT_BAG, Value::object({{"jump", "month"}}));
    tap({"buy0", "确定"});
    EXPECT_TRUE(player.sees("buy:1"));
}

TEST_F(Shops, TheStoreSortsCountsDownAndLooksAgainWhenAPriceHasChanged) {
    ASSERT_TRUE(player.startAtHome("{'vip': 1, 'user': {'energyBuyNums': 3}}"));
    // The two wares differ in "sort", and the higher one stands further up: b with 10 above a with
    // 2, both below 11111. Only b has a "reprice", which the total must use: 9 instead of 7.
    player.replies["SS_GINFO"] = server::json(
        "{'r': '0', 'itemcount': 2, 'list': [{'id': 'a', 'cardId': '50000004', 'sort': 2, 'time': 3729.5, "
        "'price': 7, 'isGiftBag': 1}, {'id': 'b', 'cardId': '50000004', 'sort': 10, 'price': 7, 'reprice': "
        "9}]}");
    openTab(ShopPanel::kStoreTab);
    EXPECT_LT(player.find("ware:11111")->y(), player.find("ware:b")->y());
    EXPECT_LT(player.find("ware:b")->y(), player.find("ware:a")->y());
    // 3729.5 seconds are one hour, two minutes and 9.5 seconds, so 01:02:05 comes by a few seconds
    // after opening. An hour away takes exactly the hour off, without another answer from the
    // server.
    EXPECT_TRUE(player.sees("剩余时间 01小时02分05秒", 5));
    engine::Time::instance().advance(server::kHour); // The player is away.
    EXPECT_TRUE(player.sees("剩余时间 00小时02分05秒", 1));

    ASSERT_TRUE(player.tap("buy:11111"));
    // Three purchases are on record already, so the tap brings up a notice instead of an offer to
    // buy.
    EXPECT_TRUE(player.sees(LanguageHelper::T("STORE_LEAVE_CAN_BUY")));
    tap({"buy:a", "LABEL_NO", "buy:b"});
    EXPECT_EQ(player.timesSent("SS_DETAIL"), 0);
    EXPECT_EQ(dynamic_cast<engine::TextField&>(*player.find("total")).text(), "9");
    player.replies["SS_BUYITEM"] = server::json("{'r': '9030'}");
    tap({"LABEL_YES"});
    EXPECT_TRUE(player.sees(LanguageHelper::T("ERR_9030")));
    // The first request came with the opening of the tab. The refusal must cause a second one, so
    // that the player sees the current prices.
    EXPECT_EQ(player.timesSent("SS_GINFO"), 2);
}

TEST_F(Shops, TheQuestionAboutEnergyLeavesWithTheShop) {
    ASSERT_TRUE(player.startAtHome("{'level': 30, 'user': {'goldpoint': 900}}"));
    openTab(0);
    tap({"buy:11111"});
    ASSERT_TRUE(player.sees(LanguageHelper::T("LABEL_NO")));
    // Left with the question still open. If it stayed, a tap on the home screen could still buy
    // energy.
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    EXPECT_FALSE(player.sees(LanguageHelper::T("LABEL_NO")));
    EXPECT_EQ(player.timesSent("SS_BUYENERGY"), 0);
}

TEST_F(Shops, TheMerchantCopesWithAServerThatSaysOddThings) {
    ASSERT_TRUE(player.startAtHome("{'level': 30, 'goods': {'other': {'silver': 2}}}"));
    player.replies["ACT_SHOP"] = server::json("{'r': '7022'}");
    ASSERT_TRUE(player.open(MenuBtnEnum::MYSTERY_SHOP));
    tap({"确定"});
    player.replies["ACT_SHOP"] = server::json(
        "{'r': '0', 'laveTime': 0, 'price': 20, 'shop': [{'NO': '1', 'img': '50000021', 'silverNums': 5, "
        "'laveNums': 3, 'introduce': {}, 'buyType': '1'}]}");
    tap({"force"}); // Without a price it asks for the offers, and pays nothing.
    EXPECT_EQ(player.commands.back().params[2], "0");
    // No time is left on these offers, so new ones are due at once. Still, opening, the forced
    // refresh and one further request make three; the client must not ask again and again during
    // these seconds.
    player.pass(7);
    EXPECT_EQ(player.timesSent("ACT_SHOP"), 3);

    player.replies["ACT_BUY"] = server::json("{'r': '0', 'result': {'other': {'gold': 4}}}");
    EXPECT_FALSE(player.find("soldOut"));
    tap({"offer0", "LABEL_BUY"});
    EXPECT_TRUE(player.find("soldOut"));
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("gold"), 4);
    // The player had 2 silver and the offer asked for 5, yet the server agreed. The count must end
    // at 0, not at -3.
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("silver"), 0);

    player.replies.clear();
    ASSERT_TRUE(player.sees("offer5"));
    EXPECT_FALSE(player.find("soldOut")) << "new goods lie in its place";
    // A refresh refused with this code must lead to the recharge offers once both questions are
    // confirmed.
    player.replies["ACT_SHOP"] = server::json("{'r': '7004'}");
    tap({"force", "确定", "确定"});
    EXPECT_TRUE(player.sees("buy:101"));
}

} // namespace
} // namespace client::shop
