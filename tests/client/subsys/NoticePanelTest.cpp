/*
 * Puts notice panels over the home screen of a running game and checks which links in a notice
 * lead on, when a notice shows at all, and how it gets along with a message box. Time moves only
 * as the driver lets it pass, and whether a panel is open is judged by its "closeNotice" button
 * and its web view.
 */
#include "client/subsys/ActiveNoticePanel.h"

#include "client/Game.h"
#include "client/components/TabPages.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageService.h"
#include "engine/web/WebView.h"
#include "tests/client/subsys/main/HomeScreen.h"

namespace client {

namespace {

using Notices = main::HomeScreen;

} // namespace

TEST_F(Notices, LeadToScreensThatThePlayerMayEnter) {
    struct Case {
        std::string_view link;
        std::string_view screen; // Empty: the notice stays.
    };
    // A link needs a key as well as a screen's name: "?screen=SHOP" leads on, "?SHOP" does not.
    const Case cases[] = {
        {"event.html?screen=SHOP&jump=1", MenuBtnEnum::SHOP},
        {"event.html?open=giftBag", MenuBtnEnum::GIFT_BAG},
        {"event.html", ""},
        {"event.html?SHOP", ""},
        {"event.html?screen=nowhere", ""},
        {"event.html?screen=ENTRY", ""},
        {"event.html?screen=CREATE_USER", ""},
        {"event.html?screen=ROLE", ""},
        {"event.html?screen=menuBtns", ""},
        {"event.html?screen=SETTING", ""},
    };
    for (const Case& c : cases) {
        auto notice = make<ActiveNoticePanel>();
        ASSERT_TRUE(player.sees("closeNotice"));
        player.pass(1);
        player.find<engine::WebView>()->follow("http://127.0.0.1:8710/" + std::string(c.link));
        player.pass(1);
        EXPECT_EQ(Game::instance().getCurrentPanelType(), c.screen.empty() ? MenuBtnEnum::MAIN : c.screen)
            << c.link;
        EXPECT_EQ(notice->isDisposed(), !c.screen.empty()) << c.link;
        if (c.screen == MenuBtnEnum::GIFT_BAG)
            EXPECT_EQ(player.find<TabPages>()->selected(), 0);
        // A notice that stayed is closed by hand, and the game goes back to MAIN below, so that
        // each case starts from the same state.
        if (!notice->isDisposed()) {
            ASSERT_TRUE(player.tap("closeNotice"));
        }
        EXPECT_FALSE(player.find<engine::WebView>());
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        player.pass(2);
    }
}

TEST_F(Notices, WaitForTheServerListAndNeedAnAddress) {
    ConfigManager& config = ConfigManager::instance();
    config.hasGetConnectConfig = false;
    auto notice = make<NoticePanel>();
    player.pass(2);
    EXPECT_FALSE(player.find("closeNotice"));
    config.hasGetConnectConfig = true;
    player.pass(0.2);
    EXPECT_TRUE(player.tap("closeNotice"));

    // The removal has to reach the config through this Value; with the address gone, a second in
    // which the notice could appear must pass without it.
    Value list = config.connectConfig["server"];
    list.remove("noticeurl");
    notice = make<NoticePanel>();
    player.pass(1);
    EXPECT_FALSE(player.find("closeNotice"));
}

TEST_F(Notices, GiveWayToBoxes) {
    auto notice = make<NoticePanel>();
    ASSERT_TRUE(player.sees("closeNotice"));
    MessageService::instance().Alert("", "the line is down");
    EXPECT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
    // The web view is waited for, since it need not be there in the moment the box is answered.
    EXPECT_TRUE(player.waitFor([&] { return player.find<engine::WebView>() != nullptr; }));
    EXPECT_TRUE(player.tap("closeNotice"));
}

} // namespace client
