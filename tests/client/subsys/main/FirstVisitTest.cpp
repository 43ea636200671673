/*
 * Plays a new player's first visit from the start screen on, then a second start with the same
 * driver. What the first visit earned and created must still be there in the second. Another test
 * walks a similar round while the texture folder points to a place that does not exist.
 */
#include "client/Edition.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/UserInfoManager.h"
#include "tests/support/PlayDriver.h"

namespace client::main {

namespace {

// Void because of ASSERT_TRUE, which ends this function at the first word that cannot be tapped;
// the calling test still goes on.
void tapAll(PlayDriver& player, std::initializer_list<std::string_view> words) {
    for (std::string_view word : words) {
        ASSERT_TRUE(player.tap(word));
        player.pass(1); // What opens or closes takes its time.
    }
}

} // namespace

// From the first picture to a second evening: everything by tapping what is on the screen.
TEST(FirstVisit, ShowsTheVillageAndKeepsWhatWasFound) {
    PlayDriver player;
    // With the notices kept, closing the notice is the first thing to tap. The later start() does
    // without that.
    ASSERT_TRUE(player.start(PlayDriver::Notices::Keep));
    tapAll(player, {"closeNotice", "server", "二区 珊瑚群岛"});
    ASSERT_TRUE(player.arriveHome("mira"));
    const std::string name = UserInfoManager::s_user()->name;
    const double coins = UserInfoManager::s_user()->gamePoint;

    tapAll(player, {"more", "more_panel/setup", "music", "closeSetting", "more", "more_panel/help", "home"});
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    ASSERT_TRUE(player.tap("onlineGift"));
    // The gift is not due yet, so the button gets up to 300 seconds to become usable.
    ASSERT_TRUE(player.tap("lower", 300)); // Once it is due.
    for (int thing = 0; thing < 2; ++thing) {
        player.pass(1);
        player.tapAt({320, 480}); // Enough of the celebration.
    }
    tapAll(player, {"close", "task", "home"});
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    const double richer = UserInfoManager::s_user()->gamePoint;
    EXPECT_GT(richer, coins);

    ASSERT_TRUE(player.start());
    EXPECT_TRUE(player.find("二区 珊瑚群岛"));
    ASSERT_TRUE(player.arriveHome("mira"));
    EXPECT_TRUE(player.sees(name));
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, richer);
    // One creation over both visits: the second arrival found the existing player instead of
    // making a new one.
    EXPECT_EQ(player.timesSent("NEW_CREATE"), 1);
    EXPECT_EQ(player.timesSent("ACTIVATE_ONLINE"), 1);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(FirstVisit, IsPossibleWithoutAnyAtlas) {
    PlayDriver player;
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    ASSERT_TRUE(player.start());
    // Set after start() and before arriving, so home has to be built without its textures.
    Edition::instance().textureFolder = "nowhere";
    ASSERT_TRUE(player.arriveHome());
    player.pass(2);
    tapAll(player, {"more", "more_panel/setup", "closeSetting", "onlineGift", "close", "more",
                    "more_panel/help", "home"});
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
}

} // namespace client::main
