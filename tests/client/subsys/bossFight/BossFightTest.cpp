/*
 * Fights the boss of the activities as a weak player, once through defeats and revivals to the
 * settlement, and once with a refused revival and then the last blow. Both tests share the helpers
 * of the activity tests, and the second changes the practice server's world so that a single hit
 * is enough.
 */
#include <gtest/gtest.h>

#include "server/PracticeServer.h"
#include "tests/client/subsys/activity/Roads.h"

namespace client::bossFight {
namespace {

using namespace activity;

TEST(BossFight, IsLostRevivedByHandAndByItselfAndSettled) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kWeak, "activity",
                      {"entry3", "inspire", "fight", "金币复活", "trust", "gamepointTrust", "closeResult"}));
    ASSERT_TRUE(isOutOfBattle(player));
    // The first fight and three revivals, one by hand and the others by the trust setting.
    // Inspiring costs 1000 and each revival 2000, so about 90000 - 7000 = 83000 is left.
    EXPECT_EQ(player.timesSent("ACT_BOSSFIGHT"), 4);
    EXPECT_NEAR(player.onServer().amount("gamepoint"), 90000 - 1000 - 3 * 2000, 500);
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, player.onServer().amount("gamepoint"));
    EXPECT_TRUE(player.errors.empty());
}

TEST(BossFight, ABrokenChainEndsCleanlyAndTheLastBlowIsRewarded) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kWeak, "bossFight", {"fight"}));
    player.pass(1);
    // The first fight has already been answered, so it is the revival that is refused. The chain
    // must still end with the battle gone, the music back and the mail delivered.
    player.replies["ACT_BOSSFIGHT"] = refusal("-1");
    const auto mails = player.onServer().amount("mails");
    ASSERT_TRUE(tapAll(player, {"钻石复活", "确定"}));
    ASSERT_TRUE(isOutOfBattle(player));
    EXPECT_TRUE(SoundManager::instance().MAIN_SOUND->isPlaying());
    EXPECT_EQ(player.onServer().amount("mails"), mails + 1);
    player.replies.clear();

    // The boss has only one point of health left.
    server::World& world = player.server().world();
    Value rules = world.sharedRules("activities")["boss"];
    Value hurts = world.shared(player.commands.back().server, "boss")["hurts"];
    rules.set("crowdShare", 0);
    // The player's own hurts from the first fight go too. With anna at one less than the boss's
    // health, exactly one point remains.
    hurts.clear();
    hurts.set("somebody", Value::object({{"nick", "anna"}, {"hurt", rules["health"].toInt() - 1}}));
    rules.set("strength", 0.01);
    auto& battles = fight::AttackMoviePlayManager::instance();
    battles.fightSpeedTimes = 2; // From an earlier chain.
    // The selection may be sent only after the battle has left the screen.
    player.onCommand = [&](const PlayDriver::Command& command) {
        if (command.name == "ACT_SELECT")
            EXPECT_FALSE(battles.isShown());
    };
    ASSERT_TRUE(tapAll(player, {"fight", "closeResult"}));
    EXPECT_EQ(battles.fightSpeedTimes, 1);
    ASSERT_TRUE(player.sees(text("BOSSFIGHT_GET_GIFT")));
    ASSERT_TRUE(player.sees("0.00%"));
    ASSERT_TRUE(tapAll(player, {"确定", "fight"}));
    EXPECT_TRUE(player.sees(text("BOSSFIGHT_BOSS_DEAD")));
    EXPECT_TRUE(player.errors.empty());
}

} // namespace
} // namespace client::bossFight
