/*
 * Drives the server's sweeps of campaign copies through commands and checks reply codes, pushes
 * and the player's stored amounts. Every test starts from a player of level 20 who has cleared
 * 60001 to 60003 and owns 500 goldpoint. The tests move time by adding seconds to `now`, and a
 * further `play()` is the login at which a finished sweep may be announced.
 */
#include "tests/support/ServerTest.h"

namespace server {
namespace {

class ServerSweeps : public ServerTest {
protected:
    ServerSweeps() {
        play();
        become(
            "{'level': 20, 'user': {'goldpoint': 500, 'point': 0},"
            " 'data': {'campaign': {'cleared': {'60001': true, '60002': true, '60003': true}}}}");
    }
    Value sweep(std::string_view copy, int autoBuy = 0, int autoSell = 0) {
        return ask("BA_RAIDS", Value::list({copy, "1", autoBuy, autoSell, "0"}));
    }
};

TEST_F(ServerSweeps, HoldAPlaceUntilTheirTimeIsOverOrPaidFor) {
    // 60004 is not among the copies cleared in the constructor.
    EXPECT_EQ(sweep("60004")["r"], Codes::ERR_NOT_UNLOCK);
    EXPECT_EQ(ask("BA_RAIDS", json("['60001', '9', 0, 0, '0']"))["r"], Codes::ERR_OUT_OF_RANGE);
    EXPECT_GT(sweep("60001")["reward"]["user"]["exp"].toInt(), 0);
    EXPECT_EQ(sweep("60001")["r"], Codes::ERR_RAIDSING);
    become("{'data': {'campaign': {'runs': {'60002': {}}}}}"); // Its own run is not in its way.
    EXPECT_EQ(sweep("60002")["r"], Codes::DONE);
    // 60001 and 60002 hold the places, so a third copy is refused although it is cleared.
    EXPECT_EQ(sweep("60003")["r"], Codes::ERR_BEYOND_MAX_ARCHIVE);

    now += 239;
    // A sweep lasts 300 seconds, and 300 - 239 leaves 61.
    EXPECT_EQ(ask("BA_RAIDSINIT", json("['60001', '0']"))["lastInfo"]["laveDate"], 61);
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(ask("BA_CLEANCD", json("['60001']"))["r"], Codes::DONE);
    // 61 seconds count as two minutes at 2 goldpoint each: 500 - 4 = 496. The second call succeeds
    // but costs nothing.
    EXPECT_EQ(player().amount("goldpoint"), 496) << "two started minutes, once";

    // 239 + 61 = 300, the very second at which 60002 ends.
    now += 61;
    play();
    EXPECT_EQ(pushed("NO_BATTLE")["radisTimeouts"]["60002"]["laveDate"], 0);
    play();
    EXPECT_TRUE(pushed("NO_BATTLE").isNull());
}

TEST_F(ServerSweeps, AreNotAnnouncedToWhomTheChartHasShownTheirEnd) {
    ask("BA_RAIDS", json("['60001', '1', 0, 0, '0']"));
    now += 300;
    EXPECT_TRUE(ask("BA_PRO")["d"][2].isEmpty());
    play();
    EXPECT_TRUE(pushed("NO_BATTLE").isNull());
}

TEST_F(ServerSweeps, BuyEnergyAndSellCardsOnlyWhenAskedAndEndWithTheDaysFights) {
    become("{'user': {'energy': 0}}");
    EXPECT_EQ(sweep("60001")["r"], Codes::ERR_NOT_ENOUGH_ENERGY);
    const int cards = player().store("item")["21000001"].toInt();
    int listed = 0;
    for (int fight = 0; fight < 5; ++fight) {
        const Value reply = sweep("60001", 1, 1);
        ASSERT_EQ(reply["r"], Codes::DONE);
        listed += reply["reward"]["item"]["21000001"].toInt();
        // Lets this sweep end, since the next one of the same copy would otherwise get
        // ERR_RAIDSING.
        now += 300;
    }
    // Without a single dropped card, the unchanged count below would prove nothing about selling.
    EXPECT_GT(listed, 0);
    EXPECT_EQ(player().store("item")["21000001"], cards);
    EXPECT_EQ(player().amount("energyBuyNums"), 1);
    EXPECT_EQ(sweep("60001", 1)["r"], Codes::ERR_NO_LEFTTIMES);
    EXPECT_EQ(ask("BA_BUYRISK", json("[1, '60001']"))["r"], Codes::ERR_NOT_ENOUGH_VIP_LV);
    become("{'vip': 1}");
    for (int time = 0; time < 2; ++time) // The second time, the fights are there already.
        EXPECT_EQ(ask("BA_BUYRISK", json("[1, '80001']"))["r"], Codes::DONE);
    EXPECT_EQ(sweep("60001", 1)["r"], Codes::DONE);
}

} // namespace
} // namespace server
