/*
 * Tests the part of ShopModule that deals in real money, with a payment channel that answers at
 * once and writes down what it was asked for. A purchase runs from the shop to the channel, and
 * the order id that comes back goes to the server as SS_CORDERID. The last test covers answers
 * that the shop gives without asking the server.
 */
#include "client/module/ShopModule.h"

#include <gtest/gtest.h>

#include "client/managers/UserInfoManager.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class Channel final : public PaymentChannel {
public:
    void PayGoods(const std::string& goodsId, double price, OnPaid done) override {
        // Written down before the answer, so attempts that end without an order show up too.
        paid += goodsId + " " + Value(price).toText() + ";";
        // Runs before PayGoods returns, so the shop's next step happens inside the purchase call.
        done(orderId);
    }
    Value GetNormalGoodsInfoList() override {
        // 'g2' lacks goldPoint and givePercent on purpose: the goods list must show them as null.
        return json("[{'id': 'g1', 'goldPoint': 60, 'num': 6, 'givePercent': 10}, {'id': 'g2', 'num': 30}]");
    }
    Value GetMonthCardInfo() override { return json("{'id': 'month', 'num': 25}"); }
    // The price is text here and a number for the month card. Both must reach PayGoods as a
    // number.
    Value GetGoldPointMonthCardInfo() override { return json("{'id': 'gold', 'num': '28'}"); }

    // Empty means that nothing was paid.
    std::string orderId;
    std::string paid;
};

class MoneyShop : public testing::Test {
protected:
    static ShopModule& shop() { return ShopModule::instance(); }
    ScriptedGame game;
    Channel channel;
};

TEST_F(MoneyShop, HasThePaidOrderDelivered) {
    shop().channel = &channel;
    int replies = 0;
    auto count = [&](const Value&) { ++replies; };
    shop().BuyGoods("g1", 6, count);
    game.exchange();
    // An empty order id must stop the delivery request.
    EXPECT_EQ(game.lastParams("SS_CORDERID"), "never sent") << "nothing was paid";
    channel.orderId = "order7";
    shop().BuyMonthCard(count);
    shop().BuyGoldPointMonthCard(count);
    game.exchange();
    EXPECT_EQ(game.lastParams("SS_CORDERID"), R"(["order7"])");
    EXPECT_EQ(channel.paid, "g1 6;month 25;gold 28;");
    // One reply for each of the two cards. The unpaid goods never call back.
    EXPECT_EQ(replies, 2);
}

TEST_F(MoneyShop, SaysSoWhenNobodyTakesMoney) {
    // No channel is set in this test, and the callback is empty.
    shop().BuyMonthCard({});
    ASSERT_EQ(game.messages.tips.size(), 1u);
    EXPECT_EQ(game.messages.tips[0], "BASE_PLA_MONTHCARD");
}

// The first list is asked for without a channel and comes back empty, the second holds the
// channel's goods. Page 3 of 20 still shows both goods, so the page does not cut the list. "num"
// turns into "price" and the position into "sort".
TEST_F(MoneyShop, AnswersAtOnceWhatItKnows) {
    std::string replies;
    auto note = [&](const Value& reply) { replies += engine::writeJson(reply) + "\n"; };
    shop().GetGoodsList(3, 20, note);
    shop().channel = &channel;
    shop().GetGoodsList(3, 20, note);
    UserInfoManager::instance().init();
    game.push("U_SetUser", json("[{'vipexp': 500}]"));
    Value recharged;
    shop().GetRechangedGoldPoint([&](const Value& reply) { recharged = reply["v"]; });
    EXPECT_EQ(recharged, 500);
    EXPECT_EQ(
        replies,
        R"({"r":"0","list":[],"itemcount":1})"
        "\n"
        R"({"r":"0","list":[{"id":"g1","isRecommend":true,"goldPoint":60,"price":6,"givePercent":10,"sort":0},)"
        R"({"id":"g2","isRecommend":true,"goldPoint":null,"price":30,"givePercent":null,"sort":1}],"itemcount":1})"
        "\n");
    // Proves that none of these answers needed a request.
    EXPECT_TRUE(game.received.empty());
}

} // namespace

} // namespace client
