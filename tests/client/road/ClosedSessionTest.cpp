#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBox.h"
#include "client/net/Connecter.h"
#include "server/Days.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

// As when he has logged in on another device.
TEST(ClosedSession, IsToldOnceAndLeadsBackIntoTheGame) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT)); // It asks for news every few seconds.
    Connecter::instance().SetSessionKey("ended");
    player.pass(300);
    player.jump(server::kDay); // All that is shown is out of date.
    player.pass(300);
    int boxes = 0;
    player.findIf([&](engine::DisplayObject& object) {
        boxes += dynamic_cast<MessageBox*>(&object) != nullptr;
        return false;
    });
    EXPECT_EQ(boxes, 1);
    ASSERT_TRUE(player.tap("确定"));
    ASSERT_TRUE(player.waitFor([&] { return player.app().isExiting(); }));
    EXPECT_TRUE(player.followRestart());
}

} // namespace

} // namespace client
