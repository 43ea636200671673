/*
 * Plays chains of fights with a strong and a weak player and checks what they earn and cost. The
 * first test loses the result of a fight and takes the chain up again; the second loses its chains
 * while an answer fails and others arrive in reverse order.
 */
#include <gmock/gmock.h>

#include "server/Player.h"
#include "tests/client/subsys/activity/Roads.h"
#include "tests/support/Books.h"

namespace client::prisonEscape {
namespace {

using namespace activity;

TEST(PrisonEscape, AChainThatBrokeOffIsTakenUpAgainAndPaidOnce) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kStrong, "activity", {"entry1", "play1"}));
    player.pass(1);
    player.replies["ACT_FIGHT"] = {}; // Its result is missing.
    ASSERT_TRUE(player.sees(text("ERR_-1"), kBattlePatience));
    ASSERT_TRUE(player.tap("确定"));
    ASSERT_TRUE(isOutOfBattle(player));
    EXPECT_TRUE(SoundManager::instance().MAIN_SOUND->isPlaying());
    player.replies.clear();

    const std::string unfinished =
        LanguageHelper::T2("PRISON_NOT_FINISH", "勇者之塔", 2); // The server has fought this bout already.
    ASSERT_TRUE(player.tap("play2"));
    ASSERT_TRUE(player.sees(unfinished));
    // Leaving the screen and coming back through the hub must give the same message, so the open
    // chain does not hang on the screen that was closed.
    ASSERT_TRUE(tapAll(player, {"确定", "home", "entry1"}));
    ASSERT_TRUE(player.sees(unfinished));
    ASSERT_TRUE(tapAll(player, {"确定", "closeResult"}));
    ASSERT_TRUE(isOutOfBattle(player));
    // A chain paid a second time would raise this sum.
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, 92000);
    EXPECT_THAT(differencesFromServer(player), testing::IsEmpty());
    EXPECT_TRUE(player.errors.empty());
}

TEST(PrisonEscape, ALostChainCostsATryAndNoEnergy) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kWeak, "prisonEscape"));
    const double energy = UserInfoManager::s_user()->energy;
    ASSERT_TRUE(tapAll(player, {"play3", "closeResult"}));
    player.failAfterwards("BA_GET"); // Then the towers are asked for, too, and answered first.
    player.answersBackwards = true;
    ASSERT_TRUE(tapAll(player, {"play3", "确定", "closeResult", "home"}));
    EXPECT_TRUE(player.sees(LanguageHelper::T2("ACT_TRIES_LEFT", 4)));
    EXPECT_TRUE(player.errors.empty());
    // Not an exact match, because energy may grow while the test plays; a charge for the lost
    // chain would push it below the earlier value.
    EXPECT_GE(player.onServer().amount("energy"), energy);
    EXPECT_EQ(player.onServer().amount("gamepoint"), 90000);
}

} // namespace
} // namespace client::prisonEscape
