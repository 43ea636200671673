/*
 * Tests the menu behind the "more" button: where its entries lead, and what the settings and help
 * screens keep or leave behind. Most steps go through choose, which opens the menu, waits until it
 * has grown and taps an entry. Leftovers are found by counting live objects after one visit and
 * again after the next.
 */
#include "client/subsys/mainMenu/MorePanel.h"

#include "client/managers/sound/SoundManager.h"
#include "client/subsys/setting/SwitchControl.h"
#include "engine/web/WebView.h"
#include "tests/client/subsys/main/HomeScreen.h"

namespace client::mainMenu {

namespace {

class MoreMenu : public main::HomeScreen {
protected:
    // The menu does not react properly until it has grown, hence the second between the two taps.
    // If "more" itself fails, its result is returned at once. The second after the choice passes
    // even when that tap fails, and the caller gets the tap's result.
    PlayDriver::Result choose(std::string_view button) {
        if (PlayDriver::Result result = player.tap("more"); !result)
            return result;
        player.pass(1);
        PlayDriver::Result result = player.tap(button);
        player.pass(1);
        return result;
    }
    // Gives 1 while the category can be heard and 0 while it is muted. The settings must be open,
    // since the switch is looked up on the screen.
    int state(std::string_view category) const {
        return dynamic_cast<setting::SwitchControl&>(*player.find(category)).getState();
    }
};

} // namespace

TEST_F(MoreMenu, LeadsToItsScreens) {
    struct Way {
        std::string_view button;
        std::string_view screen;
    };
    const Way ways[] = {
        {"more_panel/chat", MenuBtnEnum::CHAT},
        {"more_panel/title", MenuBtnEnum::TITLE},
        {"more_panel/card_help", MenuBtnEnum::CARD_HELP},
        {"more_panel/friend", MenuBtnEnum::FRIEND},
        {"more_panel/bag", MenuBtnEnum::BAG},
        {"more_panel/rank", MenuBtnEnum::RANK},
    };
    for (const Way& way : ways) {
        ASSERT_TRUE(choose(way.button));
        ASSERT_TRUE(player.waitForScreen(way.screen)) << way.button;
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        player.pass(2);
    }
}

TEST_F(MoreMenu, ShowsHelpAndLeavesNothingOfItBehind) {
    int objects = 0;
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(choose("more_panel/help"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::HELP));
        // The web view may come later than the screen that holds it, so it gets its own wait.
        ASSERT_TRUE(player.waitFor([&] { return player.find<engine::WebView>() != nullptr; }));
        EXPECT_TRUE(player.find<engine::WebView>()->address().ends_with("/html/help/menu/main.html"));
        ASSERT_TRUE(player.tap("home"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        player.pass(2);
        EXPECT_FALSE(player.find<engine::WebView>());
        // The first visit may create things that stay for good, so its count is only noted. The
        // second visit must end with the same number.
        if (visit == 1) {
            EXPECT_EQ(player.liveObjects(), objects);
        }
        objects = player.liveObjects();
    }
}

TEST_F(MoreMenu, KeepsWhatWasSetForMusicAndSounds) {
    ASSERT_TRUE(choose("more_panel/setup"));
    EXPECT_EQ(state("music"), 1);
    ASSERT_TRUE(player.tap("music"));
    EXPECT_TRUE(SoundManager::instance().getCategoryMuted("music"));
    ASSERT_TRUE(player.tap("closeSetting"));
    player.pass(1);
    // Taken after the first closing, so a second opening that built another settings panel and
    // kept it would raise the count.
    const int objects = player.liveObjects();
    ASSERT_TRUE(choose("more_panel/setup")); // The same one again.
    EXPECT_EQ(state("music"), 0);
    ASSERT_TRUE(player.tap("closeSetting"));
    player.pass(1);
    EXPECT_EQ(player.liveObjects(), objects);

    // After a new start the muting can no longer come from the open panel; it has to be restored
    // from what was kept. The sounds were never touched and must still be on.
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    player.pass(2);
    ASSERT_TRUE(player.closeNotices());
    EXPECT_TRUE(SoundManager::instance().getCategoryMuted("music"));
    ASSERT_TRUE(choose("more_panel/setup"));
    EXPECT_EQ(state("music"), 0);
    EXPECT_EQ(state("sfx"), 1);
    ASSERT_TRUE(player.tap("music"));
    EXPECT_FALSE(SoundManager::instance().getCategoryMuted("music"));
}

TEST_F(MoreMenu, OpensAgainAfterAChoiceThatWasMadeWhileItGrew) {
    ASSERT_TRUE(player.tap("more"));
    player.pass(0.1);
    // The event is raised on the entry directly, because after 0.1 seconds the menu is still
    // growing. A choice at this moment must not leave the menu in a state from which "more" no
    // longer opens it.
    player.find("more_panel/setup")->raise(engine::event::kTriggered);
    player.pass(1);
    ASSERT_TRUE(player.tap("closeSetting"));
    ASSERT_TRUE(choose("more_panel/help"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::HELP));
}

TEST_F(MoreMenu, TakesTheSettingsAlongWhenItsScreenGoes) {
    ASSERT_TRUE(choose("more_panel/setup"));
    // The settings are still open here, so the change of screen has to remove them.
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    player.pass(1);
    EXPECT_FALSE(player.find("closeSetting"));
    EXPECT_TRUE(player.tap("home")); // No cover is left in the way.
}

} // namespace client::mainMenu
