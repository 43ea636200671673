/*
 * Checks that the back key leads to a question before the game ends. The test passes key events of
 * the app to the platform itself and watches the top box and the app's exit state.
 */
#include "client/platform/BasePlatform.h"

#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/platform/PlatformManager.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

struct BasePlatformTest : GameTest {
    void SetUp() override { openGame(); }
    MessageBoxManager& messages = MessageBoxManager::instance();
};

TEST_F(BasePlatformTest, AsksBeforeTheBackKeyEndsTheGame) {
    BasePlatform& platform = PlatformManager::GetPlatform();
    app.on(engine::event::kKeyDown, [&](engine::Event& event) { platform.onkeyDown(event); });
    app.keyDown('a');
    EXPECT_FALSE(messages.topBox());
    // The key works as a switch: the first press opens the box, the second closes it, and the
    // third opens it again for the answer below.
    for (bool isAsked : {true, false, true}) {
        app.keyDown(engine::App::kBackKey);
        EXPECT_EQ(messages.topBox() != nullptr, isAsked);
        pass(0.5);
    }
    EXPECT_TRUE(tapText("取消"));
    pass(0.5);
    EXPECT_FALSE(app.isExiting());
    app.keyDown(engine::App::kBackKey); // The answer has closed the box, so the key opens it again.
    pass(0.5);
    EXPECT_TRUE(tapText("确定"));
    EXPECT_TRUE(app.isExiting());
}

} // namespace

} // namespace client
