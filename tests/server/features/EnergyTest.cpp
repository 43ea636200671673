#include "tests/support/ServerTest.h"

namespace server {

using ServerEnergy = ServerTest;

TEST_F(ServerEnergy, ComesBackWithTime) {
    play();
    player().set("energy", 140);
    ask("KEEP"); // From now on it comes back.
    now += 240 * 3 + 100;
    ask("KEEP");
    EXPECT_EQ(pushed("U_CH")["energy"], 143);
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 140);
    now += kDay;
    ask("KEEP");
    EXPECT_EQ(pushed("U_CH")["energy"], 150) << "no more than there is room for";
}

} // namespace server
