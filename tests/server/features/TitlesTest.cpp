/*
 * Checks titles against the server's own "ti" table: rising needs exploit and pays once, the daily
 * reward can be taken once a day, and high titles use up exploit as days pass. Expected amounts
 * are read from the table or from replies.
 */
#include "server/Days.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

using ServerTitles = ServerTest;

TEST_F(ServerTitles, RiseAsFarAsTheExploitReachesAndPayOnceADay) {
    play();
    const Value first = world().tables["ti"]["1"];
    EXPECT_NE(ask("TT_TITLE")["r"], "0");
    EXPECT_NE(ask("TT_TITLEREWARD", Value::list({"1"}))["r"], "0");

    player().set("exploit", first["needvalue"]);
    EXPECT_EQ(ask("TT_TITLEINIT")["isReward"], "0");
    EXPECT_EQ(pushed("NO_TITLE")["canUpdate"], 1);
    // Read before the rise, because TT_TITLE itself pays the first reward.
    std::int64_t coins = player().amount("gamepoint") + first["frewardgamepoint"].toInt64();
    EXPECT_EQ(ask("TT_TITLE")["r"], "0");
    EXPECT_NE(ask("TT_TITLE")["r"], "0");

    for (int day = 0; day < 2; ++day, now += kDay) {
        play();
        // "-1" reports the day's reward and "1" takes it. Only one of them may pay, or the balance
        // would run ahead of `coins`.
        coins += ask("TT_TITLEREWARD", Value::list({"-1"}))["reward"]["user"]["gamepoint"].toInt64();
        EXPECT_EQ(ask("TT_TITLEREWARD", Value::list({"1"}))["r"], "0");
        EXPECT_EQ(ask("TT_TITLEREWARD", Value::list({"1"}))["r"], "9203");
        EXPECT_EQ(player().amount("gamepoint"), coins);
    }
}

TEST_F(ServerTitles, HighOnesCostExploitEveryDay) {
    play();
    for (const int title : {22, 23}) {
        become("{'user': {'exploit': 9000, 'titlelv': " + std::to_string(title) + "}}");
        // Two days pass without a login, so the next one has to charge both: title 22 costs
        // nothing, title 23 twice its `decvalue`.
        now += 2 * kDay;
        play();
        EXPECT_EQ(9000 - player().amount("exploit"),
                  title < 23 ? 0 : 2 * world().tables["ti"]["23"]["decvalue"].toInt());
    }
}

} // namespace
} // namespace server
