/*
 * Plays through the title screen: rising to the highest title, taking the daily gift, and coping
 * with lost or refusing replies. Each test starts a player with a chosen title and amount of
 * exploit, taps as he would, and then looks at both the screen and UserInfoManager. Several set
 * the server and the client apart on purpose, so it matters which of the two a line changes.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/utils/LanguageHelper.h"
#include "server/Player.h"
#include "tests/support/PlayDriver.h"

namespace client::title {
namespace {

using goodsPanels::type::GoodsInfoPanel;

TEST(Titles, RiseOneAtATimeToTheHighestAndCreditWhatTheyBring) {
    PlayDriver player;
    // Title 36 is one below the highest, so a single rise to 37 reaches the end.
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'titlelv': 36, 'exploit': 9000000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    ASSERT_TRUE(player.tap("upgrade"));
    ASSERT_TRUE(player.waitFor([&] { return player.find<GoodsInfoPanel>() != nullptr; }));
    EXPECT_EQ(UserInfoManager::s_user()->titlelv, 37);
    EXPECT_FALSE(player.find("title_up_grade"));
    player.pass(1);
    player.find<GoodsInfoPanel>()->onClose();

    // Noted after the rise, so that the comparison below measures the daily gift alone.
    const double coins = UserInfoManager::s_user()->gamePoint;
    ASSERT_TRUE(player.tap("dailyReward"));
    ASSERT_TRUE(player.waitFor([&] { return player.find<GoodsInfoPanel>() != nullptr; }));
    player.pass(1);
    player.find<GoodsInfoPanel>()->onGetReward();
    EXPECT_TRUE(player.waitFor([&] { return !player.find("fuli"); }));
    EXPECT_GT(UserInfoManager::s_user()->gamePoint, coins);
    EXPECT_FALSE(player.find("dailyReward")->isTouchable());

    ASSERT_TRUE(player.tap("upgrade"));
    EXPECT_TRUE(player.sees(LanguageHelper::T("TITLE_LV_MAX")));

    NotificationManager& notices = NotificationManager::instance();
    // Raises the badge by hand; opening the screen again has to take it down although the gift is
    // already gone.
    notices.setNoticeObject("NO_TITLE", Value::object({{"isReward", 1}}));
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    EXPECT_TRUE(notices.getNoticeObject("NO_TITLE").isNull()) << "the badge would stay all day";
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(Titles, GiveTheGiftOfADayOnceAlsoWhenNothingMoreIsToldOfIt) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'titlelv': 36}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    ASSERT_TRUE(player.tap("dailyReward"));
    ASSERT_TRUE(player.waitFor([&] { return player.find<GoodsInfoPanel>() != nullptr; }));
    player.pass(1);
    // From here the question for the state of the titles is answered with an error. The button
    // must be shut by the taking of the gift itself, not by a fresh state from the server.
    player.replies["TT_TITLEINIT"] = Value::object({{"r", "608"}});
    player.find<GoodsInfoPanel>()->onGetReward();
    ASSERT_TRUE(player.tap("确定"));
    player.pass(1);
    EXPECT_FALSE(player.find<GoodsInfoPanel>());
    EXPECT_FALSE(player.find("dailyReward")->isTouchable());
}

TEST(Titles, AreShownAlsoWhenTheReplyThatGaveThemWasLost) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'titlelv': 36, 'exploit': 9000000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    // The server carries out the rise but its answer does not arrive, so the client still believes
    // in title 36 when the error is confirmed.
    player.failAfterwards("TT_TITLE");
    ASSERT_TRUE(player.tap("upgrade"));
    ASSERT_TRUE(player.tap("确定", 60));
    // A second tap must meet the highest title, which shows that the client has learned of 37 in
    // the meantime.
    ASSERT_TRUE(player.tap("upgrade"));
    EXPECT_TRUE(player.sees(LanguageHelper::T("TITLE_LV_MAX"))) << "the page still offers what he has";
}

TEST(Titles, LeadToTheArenaWhenExploitIsShortAndSurviveARefusal) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'titlelv': 3, 'exploit': 9000000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    // Emptied on the server alone: the client still counts 9000000 and sends the request, so the
    // refusal comes from the server.
    player.onServer().set("exploit", 0);
    ASSERT_TRUE(player.tap("upgrade"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("TITLE_LV_UP_FAIL")));
    ASSERT_TRUE(player.tap("确定"));
    EXPECT_TRUE(player.find("upgrade")->isTouchable());
    EXPECT_EQ(UserInfoManager::s_user()->titlelv, 3);

    // Now the client knows of the shortage itself and offers the way to the arena instead of
    // asking the server.
    UserInfoManager::s_user()->exploit = 0;
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    ASSERT_TRUE(player.tap("upgrade"));
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_SURE_NOW")));
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::SKY_ARENA);
}

} // namespace
} // namespace client::title
