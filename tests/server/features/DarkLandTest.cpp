/*
 * Follows the battles of the dark land from the first win to the sweeps, and then the buying of
 * energy. A battle opens with the win before it and may have several rounds, which have to be won
 * in order; its record and its equipment come with the last. Sweeps need such a record and draw on
 * three sources in turn. The tests compare amounts before and after, so a refused command that
 * took something would spoil the sums.
 */
#include "tests/support/ServerTest.h"

namespace server {
namespace {

class ServerDarkLand : public ServerTest {
protected:
    // A round is named by its battle and its number, so "20001_2" is the second round of 20001.
    Value fight(std::string_view round) { return ask("DARK_FIGHT", Value::list({round})); }
};

// Two pieces from each of three battles make the six of a set. The battles have two, one and two
// rounds.
TEST_F(ServerDarkLand, ANewPlayerWinsAWholeSetOfEquipmentInTheFirstThreeBattles) {
    play();
    become("{'level': 5, 'team': ['13000001', '', '13000025']}");
    EXPECT_EQ(fight("20002_1")["r"], Codes::ERR_NOT_UNLOCK);
    EXPECT_EQ(fight("20001_2")["r"], Codes::ERR_NOT_CAN_OPERATE);
    EXPECT_EQ(fight("20001_3")["r"], Codes::ERR_OUT_OF_RANGE);
    const std::int64_t energy = player().amount("energy");
    EXPECT_EQ(fight("20001_1")["round"], "1/2");
    // One round of two is won, and the battle has no record yet.
    EXPECT_TRUE(ask("DARK_PRO")["d"].isEmpty());
    EXPECT_EQ(fight("20001_2")["reward"]["equip"].size(), 2u);
    EXPECT_EQ(fight("20001_2")["r"], Codes::ERR_NOT_CAN_OPERATE) << "a last round pays once";
    // The 6 energy are for the two rounds that were won. The repeated last round was refused and
    // cost nothing.
    EXPECT_EQ(energy - player().amount("energy"), 6);
    for (const char* round : {"20002_1", "20003_1", "20003_2"})
        EXPECT_EQ(fight(round)["iswin"], 1) << round;
    EXPECT_EQ(player().store("equip").size(), 6u);
    EXPECT_EQ(ask("DARK_PRO")["d"]["20001"].text(), "0");
    EXPECT_EQ(fight("20004_1")["r"], Codes::ERR_NOT_ENOUGH_LEVEL);
    EXPECT_FALSE(fight("20002_1")["reward"].has("equip")) << "only the first win has it";
}

TEST_F(ServerDarkLand, SweepsTakeFreeTicketsThenOwnedOnesThenDiamonds) {
    play();
    // The best mark is 0, not 1: below, 20002 is refused for its mark, and 20003 for having none.
    become("{'level': 20, 'user': {'energy': 500}, 'data': {'dark': {'best': {'20001': 0, '20002': 1}}}}");
    struct Case {
        std::string_view params, code;
    };
    // The parameters are the battle, the number of sweeps, and whether diamonds may be spent. With
    // 0 a missing ticket is the reason for the refusal; with 1 it is the VIP level.
    for (const Case& c : {Case{"['20002', 1, 1]", Codes::ERR_NOT_ENOUGH_STAR},
                          Case{"['20003', 1, 1]", Codes::ERR_NOT_ENOUGH_STAR},
                          Case{"['20001', 1, 0]", Codes::ERR_NOT_ENOUGH_ITEM},
                          Case{"['20001', 1, 1]", Codes::ERR_NOT_ENOUGH_VIP_LV},
                          Case{"['20001', 10, 0]", Codes::ERR_NOT_ENOUGH_VIP_LV},
                          Case{"['20001', -1, 0]", Codes::ERR_OUT_OF_RANGE}})
        EXPECT_EQ(ask("DARK_RAIDS", json(c.params))["r"], c.code) << c.params;

    become("{'vip': 3, 'user': {'point': 50}, 'goods': {'other': {'redisCard': 4}}}");
    // Ten sweeps use 3 free tickets, 4 owned ones and 3 diamonds, so 50 falls to 47. At 6 energy a
    // sweep, 500 falls to 440.
    const Value swept = ask("DARK_RAIDS", json("['20001', 10, 1]"));
    EXPECT_EQ(swept["cutRedisCard"], 4);
    EXPECT_EQ(swept["laveNums"], 0);
    EXPECT_EQ(player().amount("point"), 47);
    EXPECT_EQ(player().amount("energy"), 440);
    now += kDay;
    EXPECT_EQ(ask("DARK_FREE_REDIS")["laveNums"], 3);
}

using ServerEnergyPurchase = ServerTest;

// Two purchases of 100 lift 200 to 400, and the third is refused although there is money left. The
// next day the count begins again, so it stands at 1 after one purchase.
TEST_F(ServerEnergyPurchase, EndsAtTheVipLimitUntilMidnight) {
    play();
    become("{'user': {'goldpoint': 900, 'energy': 200}}");
    for (std::string_view code : {Codes::DONE, Codes::DONE, Codes::ERR_OUT_OF_BUY_ENERGY})
        EXPECT_EQ(ask("SS_BUYENERGY", Value::list({1}))["r"], code);
    EXPECT_EQ(player().amount("energy"), 400);
    now += kDay;
    EXPECT_EQ(ask("SS_BUYENERGY", Value::list({1}))["r"], Codes::DONE);
    EXPECT_EQ(player().amount("energyBuyNums"), 1);
}

} // namespace
} // namespace server
