/*
 * Follows questions that the server leaves open, with a driver that plays the client from the home
 * screen and can lose or fail single replies. The first two tests count the commands sent, to show
 * that the client settles each doubt once and then stops asking. The last checks that a badge
 * follows the player's own figures without a message from the server.
 */
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/RefineMeetingModule.h"
#include "client/net/Connecter.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

constexpr std::string_view kState = "{'level': 60, 'cards': {'13000001': {}}}";

TEST(OpenMatters, AQuestionThatAlwaysFailsIsAskedOnceAndHarmsNothingElse) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kState));
    int picks = 0;
    // Runs for each command and sets both kinds of failure anew, so none carries over to the next.
    // The first ACT_SELECTCARD loses its reply; the second and every ACT_RAVIKINFO get a 500.
    player.onCommand = [&](const PlayDriver::Command& sent) {
        picks += sent.name == "ACT_SELECTCARD";
        player.losesReplies = sent.name == "ACT_SELECTCARD" && picks == 1;
        const bool fails = sent.name == "ACT_RAVIKINFO" || (sent.name == "ACT_SELECTCARD" && picks == 2);
        player.httpError = fails ? std::optional(500) : std::nullopt;
    };
    RefineMeetingModule::instance().SelectCard("13000001", [](const Value&) {});
    player.pass(60);
    EXPECT_EQ(picks, 2);
    EXPECT_EQ(player.timesSent("ACT_RAVIKINFO"), 1);
    // Counted after a minute, when the matter is settled. Opening further screens must not start
    // another comparison.
    const int comparisons = player.timesSent("B_GET");
    for (std::string_view screen : {"BAG", "MAIN"})
        ASSERT_TRUE(player.open(screen));
    EXPECT_EQ(player.timesSent("B_GET"), comparisons) << "nothing is in doubt any more";
}

TEST(OpenMatters, ManyTriesLeaveOneQuestion) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kState));
    player.httpError = 500;
    // Ten failing tries over 15 s. However many doubts they leave, one P_ENTER has to answer them
    // all once the server replies again.
    for (int tries = 0; tries < 10; ++tries, player.pass(1.5))
        Connecter::instance().Send("P_REWARD", Value::list({"1"}));
    player.httpError.reset();
    const int before = player.timesSent("P_ENTER");
    player.pass(20);
    EXPECT_EQ(player.timesSent("P_ENTER"), before + 1);
}

// Another server may leave that to the client.
TEST(OpenMatters, AVipGiftIsAnnouncedWhileThereIsOne) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'vip': 2, 'user': {'vipGifts': 1}}"));
    const auto isAnnounced = [] {
        return NotificationManager::instance().getNoticeObject("NO_VIP").isTrue();
    };
    EXPECT_TRUE(isAnnounced());
    // Only the client's own count changes, from 1 to 0, and that alone has to put the badge out.
    UserInfoManager::s_user()->count(&UserInfo::isHaveVipReward, -1);
    EXPECT_FALSE(isAnnounced());
    player.whyBooksDiffer = "he has only said that he took it";
}

} // namespace

} // namespace client
