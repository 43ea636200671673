/*
 * Gives tests a home screen that has settled, with a new player for each test. SetUp starts the
 * game and arrives there; TearDown fails the test if the driver has collected any error meanwhile.
 */
#pragma once

#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"
#include "tests/support/PlayDriver.h"

namespace client::main {

// A new player who has just arrived.
class HomeScreen : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.start());
        ASSERT_TRUE(player.arriveHome());
        player.pass(2); // Until everything has come in.
    }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Goes by way of the help page and returns the first step that failed. The two seconds at the
    // end let home fill up again, as in SetUp.
    PlayDriver::Result leaveAndComeBack() {
        if (PlayDriver::Result result = player.open(MenuBtnEnum::HELP); !result)
            return result;
        if (PlayDriver::Result result = player.tap("home"); !result)
            return result;
        PlayDriver::Result result = player.waitForScreen(MenuBtnEnum::MAIN);
        player.pass(2);
        return result;
    }
    static NotificationManager& notices() { return NotificationManager::instance(); }

    PlayDriver player;
};

} // namespace client::main
