#include "client/MenuBtnEnum.h"
#include "client/module/BagModule.h"
#include "tests/support/PlayDriver.h"

namespace client {

TEST(StoresRoad, ABagThatDidNotComeWithTheLoginIsThereForTheNextScreen) {
    PlayDriver player;
    player.replies = {{"B_GET", Value::object({{"r", "-1"}})}};
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    ASSERT_TRUE(BagModule::instance().GetItems().isEmpty());
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP)) << "a screen opens without it, too";

    player.replies.clear();
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    EXPECT_FALSE(BagModule::instance().GetItems().isEmpty());
}

} // namespace client
