/*
 * Plays the arena through a PlayDriver with taps, clock jumps and prepared replies, and checks
 * both what the screen shows and which requests were sent. The first test covers written formats.
 * The others follow a win, a reward at rank 3 and a loss. Two helpers read the player's rank and
 * remaining challenges from the screen itself, so a test can wait until a result has really been
 * shown. Notices and reminders go through the NotificationManager singleton.
 */
#include <gmock/gmock.h>

#include "client/managers/NotificationManager.h"
#include "client/managers/Reminders.h"
#include "client/subsys/skyArena/SkyArenaPanel.h"
#include "server/Player.h"
#include "server/Words.h"
#include "tests/client/subsys/skyArena/Climber.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Zone.h"

namespace client::skyArena {
namespace {

using namespace activity;

// Without a row the answer is the largest int, so a wait for a smaller rank cannot end while a
// battle covers the list.
int ownRank(PlayDriver& player) {
    const auto row = player.findIf([](engine::DisplayObject& object) {
        const auto* item = dynamic_cast<ListItem*>(&object);
        return item && item->data().isOwn;
    });
    return row ? static_cast<ListItem&>(*row).data().player.rank
               : std::numeric_limits<int>::max(); // A battle hides the list.
}

// That the player has left today.
std::string challengesShown(PlayDriver& player) {
    // The figure is known by its place: a text field whose grandparent is a ChallengeTitle. The
    // parent is checked first, since an object outside a container has none.
    const auto figure = player.findIf([](engine::DisplayObject& object) {
        return dynamic_cast<TextureTextField*>(&object) && object.parent() &&
               dynamic_cast<ChallengeTitle*>(object.parent()->parent());
    });
    return figure ? static_cast<TextureTextField&>(*figure).text() : "none";
}

TEST(SkyArena, WritesFloorsAmountsAndRecords) {
    // The values fit five ranks to a floor, counted down from 200 and held at 1. Rank 6 is one
    // floor below the top, and rank 1000 is (1000 - 1) / 5 = 199 below it.
    for (const auto& [rank, floor] : {std::pair{1, 200}, {5, 200}, {6, 199}, {1000, 1}, {5000, 1}})
        EXPECT_EQ(SkyArenaUtils::getFloorByRank(rank), floor);
    // The short form begins at 10000 and keeps at most one decimal, which is left out when it is
    // zero.
    for (const auto& [count, shown] :
         {std::pair{9999, "9999"}, {10000, "1w"}, {15000, "1.5w"}, {12345, "1.2w"}})
        EXPECT_EQ(RewardBar::amountText(count), shown);
    PlayDriver player;
    ASSERT_TRUE(player.start());
    // The flags come as the text "0" and must count as false. The name is escaped before it goes
    // into the markup, so a player called <b> cannot change how the line is drawn.
    EXPECT_EQ(RecordData(Value::object({{"isLead", "0"}, {"isWin", "0"}, {"other", "<b>"}, {"rank", 7}})).dec,
              "<font color='#ffdb4a'>&lt;b&gt;</font>挑战你,把你打得满地找牙,失败而归!跌至第<font "
              "color='#ffdb4a'>7</font>名!");
    const Zone newYork("EST5EDT,M3.2.0,M11.1.0"); // Fight records and mails must show the same hour.
    // This moment is 20:00 in UTC and so 15:00 in the zone's winter time. The record writes its
    // minutes without a leading zero, unlike the server's text below.
    EXPECT_THAT(RecordData(Value::object({{"time", 1'798'315'200}})).time,
                testing::HasSubstr("2026/12/26/15:0"));
    EXPECT_EQ(server::dateAndTime(1'798'315'200), "2026-12-26 15:00");
}

TEST(SkyArena, AWinClimbsAndCanBeWatchedAgainAndAMissingRecordLocksNothing) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kStrong, "skyArena"));
    const int first = ownRank(player);
    ASSERT_TRUE(tapAll(player, {"challenge", "skip"}));
    ASSERT_TRUE(player.waitFor([&] { return ownRank(player) < first; }));
    ASSERT_TRUE(tapAll(player, {"records", "replay0"}));
    ASSERT_TRUE(player.sees("skip"));
    // The notice arrives during the replay and must be kept until the replay and its result are
    // closed. Both waits of 4 seconds would use up a bubble that had started too early.
    NotificationManager::instance().setNoticeObject("NO_PVP", Value::object({{"pvpInfo", "rival"}}));
    player.pass(4); // As long as the bubble stays.
    ASSERT_TRUE(tapAll(player, {"skip"}));
    ASSERT_TRUE(player.sees("close"));
    player.pass(4);
    ASSERT_TRUE(tapAll(player, {"close"}));
    EXPECT_TRUE(player.sees(LanguageHelper::T2("SKY_INFO_7", "rival"), 2)) << "who has beaten him meanwhile";

    const int second = ownRank(player);
    // The second battle cannot be fetched. The win still has to count, and the player must get
    // back to a list with his better rank.
    player.replies["BA_GET"] = refusal("-1");
    ASSERT_TRUE(tapAll(player, {"challenge", "确定"}));
    ASSERT_TRUE(isOutOfBattle(player));
    ASSERT_TRUE(player.waitFor([&] { return ownRank(player) < second; }));
    EXPECT_EQ(UserInfoManager::s_user()->exploit, 20);

    const int left = Value(challengesShown(player)).toInt();
    ASSERT_TRUE(tapAll(player, {"buy", "确定", "buy"}));
    EXPECT_EQ(challengesShown(player), std::to_string(left + 1));
    EXPECT_TRUE(player.find(text("SKY_BUY_5"))) << "one a day, without VIP";
    ASSERT_TRUE(tapAll(player, {"取消", "ranking", "claim"}));
    // The second tap on buy only brought up the message, so one request was sent.
    EXPECT_EQ(player.timesSent("P_BUYCOUNT"), 1);
    ASSERT_TRUE(player.sees(text("SKY_INFO_5")));
    ASSERT_TRUE(tapAll(player, {"确定", "rank1"}));
    EXPECT_TRUE(player.waitFor([&] { return player.timesSent("PLAY_PLAYERINFO") == 1; }));
    EXPECT_TRUE(player.errors.empty());
}

TEST(SkyArena, AmongTheFirstFiveOnlyThoseAboveAreChallengedAndTheRewardIsPaidOnce) {
    PlayDriver player;
    ASSERT_TRUE(visitAtRank(player, 3));
    for (int rank = 1; rank <= 5; ++rank) {
        const auto row = player.findIf([rank](engine::DisplayObject& object) {
            // Looks for the row by its height on the screen, not by its data, so the order of the
            // list is checked too. Slots count from 0 and ranks from 1.
            return dynamic_cast<ListItem*>(&object) && object.y() == ListItem::yOf(rank - 1);
        });
        ASSERT_TRUE(row) << rank;
        const ListItemData& data = static_cast<ListItem&>(*row).data();
        EXPECT_EQ(data.player.rank, rank);
        EXPECT_EQ(data.canChallenge, rank < 3) << rank;
    }

    const Ref<RewardBar> reward = player.find<RewardBar>();
    EXPECT_LE(reward->ownBounds().right(), reward->childAt(0)->width()) << "buttons lie over what is beyond";
    reward->updateData(
        server::json("{'user': {'gamepoint': 123456, 'point': 1060, 'exploit': 1120,"
                     " 'goldpoint': 9999}, 'other': {'gold': 3000, 'silver': 1000}}"));
    // The right edge of the last amount, in the bar's own coordinates. The next one must begin
    // beyond it, which needs the children to come from left to right.
    double end = 0;
    for (const auto& part : dynamic_cast<engine::Container&>(*reward->childAt(2)).children()) {
        if (!dynamic_cast<TextureTextField*>(part.get()))
            continue;
        const engine::Rectangle amount = part->bounds(reward.get());
        EXPECT_GT(amount.x, end) << "two amounts read as one";
        end = amount.right();
    }
    // A zero here would mean that the loop found no text field and compared nothing.
    EXPECT_GT(end, 0);

    ASSERT_TRUE(player.sees(text("SKY_INFO_6")));
    // Fetched once and looked at again after each change, so the checks need this value to share
    // the manager's list and not be a copy.
    const Value pending =
        NotificationManager::instance().getOverlayNoticeObject(NotificationEvent::ROLE_NOTICE);
    auto isReminded = [&] {
        return std::ranges::count(pending.items(), Value(int{reminders::kArenaReward})) > 0;
    };
    reminders::raise(reminders::kArenaReward); // As at the day's first login.
    ASSERT_TRUE(isReminded());
    ASSERT_TRUE(tapAll(player, {"ranking", "claim"}));
    ASSERT_TRUE(player.sees("数量：25000"));
    EXPECT_FALSE(isReminded()) << "the home screen would go on calling him to it";
    player.pass(1);
    ASSERT_TRUE(tapAll(player, {"lower", "claim"}));
    ASSERT_TRUE(player.sees(text("SKY_INFO_4")));
    EXPECT_FALSE(player.find(text("SKY_INFO_6")));
    // The second claim paid nothing. The 123456 above was given only to the bar and never became
    // the player's money.
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, 90000 + 25000);

    NotificationManager& notices = NotificationManager::instance();
    notices.setNoticeObject("NO_PVP", Value::object({{"reward", 1}})); // From before it was claimed.
    // The notice alone must bring the reminder back, or the wait below would prove nothing.
    ASSERT_TRUE(isReminded());
    ASSERT_TRUE(player.open("skyArena"));
    EXPECT_TRUE(player.waitFor([&] { return !isReminded(); }));
    EXPECT_TRUE(notices.getNoticeObject("NO_PVP").isNull()) << "a journey's board would show a badge";
    EXPECT_TRUE(player.errors.empty());
}

TEST(SkyArena, ALossStartsTheCoolDown) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kWeak, "skyArena"));
    const int rank = ownRank(player);
    ASSERT_TRUE(tapAll(player, {"challenge", "skip"}));
    ASSERT_TRUE(isOutOfBattle(player));
    player.pass(1);
    ASSERT_TRUE(player.tap("challenge"));
    ASSERT_TRUE(player.sees(text("SKY_INFO_1")));
    EXPECT_EQ(ownRank(player), rank);
    player.jump(121);
    ASSERT_TRUE(tapAll(player, {"确定", "challenge", "skip"}));
    // The first fight and the one after the jump. The challenge during the cool-down sent no
    // request.
    EXPECT_EQ(player.timesSent("P_FIGHT"), 2);
    ASSERT_TRUE(isOutOfBattle(player));
    player.jump(server::kDay);
    // The arena is not opened again here, so the screen that is already open must follow the
    // change of day.
    EXPECT_TRUE(player.waitFor([&] { return challengesShown(player) == "10"; }))
        << "a new day brings new ones";
}

} // namespace
} // namespace client::skyArena
