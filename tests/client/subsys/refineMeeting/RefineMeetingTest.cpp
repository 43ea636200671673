/*
 * Takes a card through a trial: it is chosen, its time is shortened, and the reward is claimed.
 * Scripted refusals are put in the server's place for a few taps and cleared before the real
 * answers are needed again. The second test leaves the screen during a trial to see when the
 * reminder comes and goes, and then checks how speed-ups set the tier.
 */
#include <gmock/gmock.h>

#include "client/managers/NotificationManager.h"
#include "client/managers/Reminders.h"
#include "client/subsys/refineMeeting/RefineMeetingPanel.h"
#include "server/Player.h"
#include "tests/client/subsys/activity/Roads.h"
#include "tests/support/Books.h"

namespace client::refineMeeting {
namespace {

using namespace activity;

// Counts rather than compares, since other notices may stand in the same list.
bool isReminded() {
    const Value notices = NotificationManager::instance().getOverlayNoticeObject("roleNotice");
    return std::ranges::count(notices.items(), Value(int{reminders::kTrialDone})) > 0;
}

TEST(TrialMeeting, IsReachedFromTheHubShortenedAndClaimed) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kStrong, "activity", {"entry0", "speed1"}));
    ASSERT_TRUE(player.sees(text("REFINE_TO_CHOOSE_CARD")));
    // The first confirmation is made with no card picked, and the picker must still take a pick
    // afterwards. The card 13000008 is then turned down on the device, which is why no
    // ACT_SELECTCARD has been sent.
    ASSERT_TRUE(tapAll(player, {"确定", "pickCard", "pickConfirm", "pick:13000008", "pickConfirm"}));
    ASSERT_TRUE(player.sees(text("REFINE_CANT_NOT_REFINE")));
    EXPECT_EQ(player.timesSent("ACT_SELECTCARD"), 0);

    player.replies["ACT_SHORTTIME"] = refusal("-1");
    ASSERT_TRUE(tapAll(player, {"确定", "pickCard", "pick:13000001", "pickConfirm", "speed1", "确定"}));
    player.replies["ACT_SHORTTIME"] = refusal("7004");
    ASSERT_TRUE(tapAll(player, {"speed1"}));
    EXPECT_TRUE(player.sees("钻石不足。"));
    EXPECT_FALSE(player.find("取消")) << "nothing is asked";
    ASSERT_TRUE(tapAll(player, {"确定"}));
    player.replies.clear();
    // Claiming before the time is up asks first. Cancelling keeps the trial going, so speed10 can
    // still be used on it.
    ASSERT_TRUE(player.tap("claim"));
    ASSERT_TRUE(player.sees(text("REFINE_GET_TIPS")));
    ASSERT_TRUE(tapAll(player, {"取消", "speed10"}));
    player.pass(1);
    EXPECT_EQ(UserInfoManager::s_user()->refineId, "13000001");
    // The claim below goes through without a question, so the trial is over by now, yet its own
    // open screen needs no reminder.
    EXPECT_FALSE(isReminded());

    const auto coins = player.onServer().amount("gamepoint");
    ASSERT_TRUE(player.tap("claim"));
    ASSERT_TRUE(player.sees(LanguageHelper::T2("REFINE_TRIES_LEFT", 2)));
    EXPECT_GT(player.onServer().amount("gamepoint"), coins);
    EXPECT_EQ(UserInfoManager::s_user()->refineId, "");
    EXPECT_THAT(differencesFromServer(player), testing::IsEmpty());
    for (int taps = 0; taps < 6; ++taps, player.pass(0.5))
        player.tapAt({320, 100}); // Ends the celebration.
    ASSERT_TRUE(tapAll(player, {"pickCard", "pick:13000001", "pickConfirm"})) << "the second trial";
    EXPECT_TRUE(player.errors.empty());
}

TEST(TrialMeeting, RemindsOnAnotherScreenWhenTheShortenedTimeIsOver) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kStrong, "refineMeeting",
                      {"pickCard", "pick:13000001", "pickConfirm", "speed1", "home"}));
    ASSERT_TRUE(player.waitForScreen("activity"));
    // After one speed-up the end of the trial lies between this jump and the next, so the reminder
    // is checked on both sides of it.
    player.jump(16'000);
    player.pass(1);
    EXPECT_FALSE(isReminded());
    player.jump(300);
    EXPECT_TRUE(player.waitFor(isReminded));
    ASSERT_TRUE(player.open("refineMeeting"));
    // The answer to the claim is made to fail, so the reminder has to go without a good reply.
    player.failAfterwards("ACT_RAVIKREWARD");
    ASSERT_TRUE(tapAll(player, {"claim", "确定"}));
    EXPECT_TRUE(player.waitFor([] { return !isReminded(); })) << "there is no trial any more";

    RefineMeetingData data(Value::object());
    for (const auto& [speedUps, tier] : {std::pair{0, 0}, {1, 3}, {9, 6}, {30, 7}}) {
        // Set back to the whole trial for each pair, so that speedCount alone moves the tier: one
        // speed-up already gives 3, thirty give 7.
        data.leaveTime = kTrialSeconds;
        data.speedCount = speedUps;
        EXPECT_EQ(data.tier(), tier) << speedUps;
    }
}

} // namespace
} // namespace client::refineMeeting
