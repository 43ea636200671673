/*
 * Checks paid orders, month cards, the store and the merchant by way of the server's replies.
 * SetUp makes the account, the character and the session; report() then speaks for the payment
 * service and ask() for the player. Tests move time by adding to now, so that sales and refreshes
 * can be met to the second. Diamonds are held in goldpoint, while point is a second purse that the
 * store may draw on.
 */
#include "engine/base/Text.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

struct ServerShops : ServerTest {
    // Logs in through the channel: its token becomes the account's secret.
    void SetUp() override {
        account = ask("U_PFLOGIN", Value::list({"anna", "secret", "", kExtra}))["p"]["uid"].toText();
        ask("NEW_CREATE", Value::list({account, "secret", "13000001", "小安娜", "rollOperate", "-1", "ZN"}));
        session = ask("U_FLOGIN", Value::list({account, "secret", "", kExtra}))["skey"].toText();
    }
    // Sends a sound payment report with one piece replaced; the default swaps "&" for itself and
    // so changes nothing. No answer at all reads as "nothing", which is neither booked nor
    // refused.
    std::string report(std::string_view from = "&", std::string_view to = "&") {
        const std::string sound = "/paid?uid=10001&order=s2-102-30-7&money=30&receipt=a&token=secret";
        return server->reply(engine::replaceAll(sound, from, to)).value_or("nothing");
    }
    Value buy(std::string_view id, int count) {
        return ask("SS_BUYITEM", Value::list({id, count, "goldpoint"}));
    }
    Value offers(std::string_view force = "0") { return ask("ACT_SHOP", Value::list({1, 100, force})); }
    Value buyOffer(const Value& offer) { return ask("ACT_BUY", Value::list({offer["NO"]}))["r"]; }
};

TEST_F(ServerShops, BooksNoOrderThatIsForgedOrWronglyPriced) {
    // Each pair spoils a single part of a report that would otherwise be booked, so a refusal can
    // be laid to that part alone.
    const std::pair<std::string_view, std::string_view> changes[] = {
        {"token=secret", "token=guess"}, {"&token=secret", ""}, {"uid=10001", "uid=10002"},
        {"money=30", "money=6"},         {"-102-", "-999-"},    {"s2-", "s9-"},
        {"receipt=a", "receipt="},       {"-30-7", ""}};
    for (const auto& [from, to] : changes)
        EXPECT_EQ(report(from, to), "refused") << from;
    EXPECT_EQ(ask("SS_CORDERID", Value::list({"s2-102-30-7"}))["r"], "7022");
    EXPECT_EQ(player().amount("goldpoint"), 100);
}

TEST_F(ServerShops, AnOrderPaysOnceAndEveryVipLevelBringsItsGift) {
    world().accounts.create("a@10001", "else"); // Saved on another machine.
    EXPECT_EQ(report(), "booked");
    start();
    std::int64_t recharged = 0;
    // Hung on after the first booking and the restart, yet it still hears 300 in all: booking
    // alone had not paid, and the repeats add nothing.
    server->commands().onDeed([&](Player&, Call&, const Deed& deed) {
        recharged += deed.name == Deeds::kRecharged ? deed.count : 0;
    });
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(report(), "booked");
        EXPECT_EQ(ask("SS_CORDERID", Value::list({"s2-102-30-7"}))["r"], "0");
    }
    // An order of 30 credits 315, of which 300 count as recharged.
    EXPECT_EQ(player().amount("goldpoint"), 100 + 315);
    EXPECT_EQ(recharged, 300);
    EXPECT_EQ(player().amount("vipLv"), 2);
    // The gifts come out in order of level, one for each request, which is why no level is named
    // when asking. Level 2 therefore means three gifts, as level 0 has one too.
    for (const char* level : {"0", "1", "2"}) {
        const std::string card = world().tables["uv"]["VIP_MAIN"][level]["cardid"].toText();
        EXPECT_EQ(ask("GS_GET_VIP")["reward"]["item"][card].toInt(), 1) << level;
    }
    EXPECT_EQ(pushed("NO_VIP")["nums"].toText(), "0");
    EXPECT_FALSE(ask("GS_GET_VIP")["r"] == "0");
}

TEST_F(ServerShops, MonthCardsRunOutAndAnotherOneAddsItsDays) {
    const auto daysAfter = [&](int days, std::string receipt = {}) {
        now += days * kDay;
        // Goods, price, sum and receipt are swapped in one go, since a report whose price and sum
        // disagree is refused.
        if (!receipt.empty())
            report("102-30-7&money=30&receipt=a", "201-25-7&money=25&receipt=" + receipt);
        ask("KEEP");
        return player().amount("month");
    };
    EXPECT_EQ(daysAfter(3, "a"), 30);
    // Ten days later 20 of the first 30 are left, and the second card adds 30, which makes 50.
    EXPECT_EQ(daysAfter(10, "b"), 50);
    EXPECT_EQ(daysAfter(60), 0);
    EXPECT_EQ(player().amount("goldpointMonth"), 0);
}

TEST_F(ServerShops, TheStoreKeepsToLimitsAndToThePriceThatWasShown) {
    become("{'user': {'goldpoint': 1000, 'point': 100}}");
    const Value onSale = ask("SS_GINFO", Value::list({1, 20}))["list"][1];
    ASSERT_EQ(onSale["price"].toInt(), 225);
    for (const auto& [count, code] : {std::pair{0, "9004"}, {-1, "9004"}, {100, "9004"}, {3, "9506"}})
        EXPECT_EQ(buy("1002", count)["r"], code) << count;
    EXPECT_EQ(buy("1002", 2)["shop"]["other"]["train"].toInt(), 40);
    // Two at 225 cost 450: the 100 point go first and 350 goldpoint follow, which leaves 650.
    EXPECT_EQ(player().amount("goldpoint"), 650);
    EXPECT_EQ(buy("1002", 1)["r"], "9506");

    now += onSale["time"].toInt();
    // The sale is over, but the list last shown still has the old price, so the purchase is
    // refused until the list is asked for again. Then one costs 300 and takes 650 down to 350.
    EXPECT_EQ(buy("1002", 1)["r"], "9030");
    ask("SS_GINFO", Value::list({1, 20}));
    EXPECT_EQ(buy("1002", 1)["r"], "0");
    EXPECT_EQ(player().amount("goldpoint"), 350);

    become("{'user': {'goldpoint': 0, 'point': 9000}}");
    EXPECT_EQ(buy("1003", 1)["r"], "7004") << "for diamonds only";
}

TEST_F(ServerShops, TheMerchantSellsEachOfferOnceAndNothingThatIsGone) {
    EXPECT_EQ(offers()["r"], "7005");
    EXPECT_EQ(ask("ACT_BUY", Value::list({"1"}))["r"], "7005");
    become("{'level': 30, 'user': {'point': 0}, 'goods': {'other': {'gold': 500}}}");
    const Value first = offers();
    // Gold alone does not cover this offer, and the refusal has to come before any of the 500 is
    // taken.
    EXPECT_EQ(buyOffer(first["shop"][0]), "9508");
    EXPECT_EQ(player().store("other")["gold"].toInt(), 500);
    EXPECT_EQ(buyOffer(first["shop"][4]), "9031");
    become("{'goods': {'other': {'silver': 500}}}");
    EXPECT_EQ(buyOffer(first["shop"][0]), "0");
    EXPECT_EQ(buyOffer(first["shop"][0]), "9506");

    // One second before the change the sold offer is still listed, with none left; at the change
    // the old numbers become void.
    now += first["laveTime"].toInt() - 1;
    EXPECT_EQ(offers()["shop"][0]["laveNums"].toInt(), 0);
    now += 1;
    EXPECT_EQ(buyOffer(first["shop"][1]), "9010");
    EXPECT_EQ(offers()["laveTime"].toInt(), 6 * kHour);
    // Each reply names the price of the next refresh. Three of them use up 70 of the 100
    // goldpoint, namely 20, 20 and 30; the fourth would cost 40 and only 30 are left.
    for (int nextPrice : {20, 30, 40})
        EXPECT_EQ(offers("1")["price"].toInt(), nextPrice);
    EXPECT_EQ(offers("1")["r"], "7004");
    EXPECT_EQ(player().amount("goldpoint"), 30);
    const Value last = offers()["shop"][0]["NO"];
    now += kDay;
    EXPECT_NE(offers()["shop"][0]["NO"], last) << "at the same hour of the next day";
}

} // namespace
} // namespace server
