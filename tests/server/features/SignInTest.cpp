/*
 * Walks through thirty days of sign-in gifts, where each day's own gift can be taken once it is
 * ready and the next one is refused until the clock has moved on.
 */
#include "tests/support/ServerTest.h"

namespace server {

using ServerSignIn = ServerTest;

TEST_F(ServerSignIn, GivesOneGiftADay) {
    play();
    for (int day = 1; day <= 30; ++day) {
        const std::string id = std::to_string(day);
        EXPECT_EQ(ask("GS_ENTER", Value::list({"login30", 0, 50}))["ret"]["list"][day - 1]["status"], "ready")
            << day;
        EXPECT_EQ(ask("GS_GET", Value::list({id, 3}))["r"], "0") << day;
        EXPECT_EQ(pushed("U_CH")["logintips"], 0);
        EXPECT_EQ(ask("GS_GET", Value::list({std::to_string(day + 1), 3}))["r"], "9202") << "only tomorrow";
        now += kDay;
    }
    // All thirty are taken by now, so this login hides the calendar.
    play();
    EXPECT_EQ(pushed("NO_LOGIN_30")["info"]["isDisplay"], 0);
}

} // namespace server
