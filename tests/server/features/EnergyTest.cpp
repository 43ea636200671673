/*
 * Moves the clock and looks at the energy that has come back, one point in 240 seconds up to 150,
 * and at the countdown sent to the client. Energy is brought up to date when a request comes in,
 * so each wait is followed by one.
 */
#include "tests/support/ServerTest.h"

namespace server {

using ServerEnergy = ServerTest;

TEST_F(ServerEnergy, ComesBackWithTime) {
    play();
    player().set("energy", 140);
    ask("KEEP"); // From now on it comes back.
    // 820 seconds give three points and leave 100 towards the fourth, which is then 140 seconds
    // away.
    now += 240 * 3 + 100;
    ask("KEEP");
    EXPECT_EQ(player().amount("energy"), 143);
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 140);
    now += 240;
    ask("KEEP");
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 140) << "the same as before, but the client has counted on";
    // A day would be worth 360 points, but the energy stops at 150.
    now += kDay;
    ask("KEEP");
    EXPECT_EQ(player().amount("energy"), 150) << "no more than there is room for";
}

TEST_F(ServerEnergy, ItsClockStopsWhenItIsFilledAndStartsWithTheNextSpending) {
    play();
    player().set("energy", 140);
    ask("KEEP");
    now += 200;
    player().set("energy", 150);
    // This request finds the energy full and drops the 200 seconds already gathered.
    ask("KEEP");

    ASSERT_EQ(ask("DARK_FIGHT", Value::list({"20001_1"}))["r"], "0");
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 240) << "the client has 40 seconds left";
    const std::int64_t left = player().amount("energy");
    ASSERT_LT(left, 150);
    // 250 seconds give one point and keep 10. With the 30 that follow, 40 are gathered and 200
    // remain.
    now += 250;
    ask("U_USERINFO");
    EXPECT_EQ(player().amount("energy"), left + 1);
    now += 30;
    ask("U_USERINFO");
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 200);
}

} // namespace server
