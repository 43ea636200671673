/*
 * Checks the guessing game twice: first how a key and an index decide the right button, then a
 * whole visit through the screens. The visit plays one round to a win, lets the next run out, is
 * refused a third for lack of turns, and finally has its reward claim refused by a prepared reply.
 */
#include <gmock/gmock.h>

#include "client/subsys/fingerGuess/GameState.h"
#include "server/Player.h"
#include "tests/client/subsys/activity/Roads.h"
#include "tests/support/Books.h"

namespace client::fingerGuess {
namespace {

using namespace activity;

TEST(FingerGuess, TurnsFollowFromTheKeyAndWrapAround) {
    int index = 0;
    // The index rises before the message is written, so a failure names the turn after the wrong
    // one.
    for (const int right : {0, 1, 2, 0, 1, 0})
        EXPECT_EQ(Turn("123Vormek", index++).rightButton(), right) << index;
}

TEST(FingerGuess, IsWonByAQuickEyeLostByNoneAndLeftAfterARefusedClaim) {
    PlayDriver player;
    ASSERT_TRUE(visit(player, kStrong, "activity", {"entry2", "play1"}));
    // Read after the first play1, so the later difference of 5 is the price of the second round
    // alone.
    const double energy = UserInfoManager::s_user()->energy;
    ASSERT_TRUE(player.sees("hand0"));
    for (int turn = 0; turn < 12; ++turn) {
        const std::string right = "hand" + std::to_string(player.find<GameState>()->turn().rightButton());
        ASSERT_TRUE(player.tap(right));
        if (turn == 2)
            ASSERT_TRUE(player.tap(right)) << "a double tap is one answer";
        player.pass(0.6);
    }
    ASSERT_TRUE(player.sees(text("FINGER_WIN"), 30));
    EXPECT_EQ(player.onServer().amount("gamepoint"), 90000 + 300 + 36 * 30);
    ASSERT_TRUE(tapAll(player, {"back", "play1"}));
    EXPECT_EQ(UserInfoManager::s_user()->energy, energy - 5);
    // Nobody taps a hand in this round: waiting is enough to lose it.
    ASSERT_TRUE(player.sees(text("FINGER_LOSE"), 30));

    ASSERT_TRUE(tapAll(player, {"back", "play1"}));
    ASSERT_TRUE(player.sees(text("ERROR_CODE_NOT_TIMES")));
    EXPECT_THAT(differencesFromServer(player), testing::IsEmpty());
    player.replies["ACT_GUESSREWARD"] = refusal("-1");
    ASSERT_TRUE(tapAll(player, {"确定", "play2"}));
    ASSERT_TRUE(player.sees(text("FINGER_GET_GIFT_FAIL"), 40));
    ASSERT_TRUE(tapAll(player, {"确定", "home"}));
    EXPECT_TRUE(player.waitForScreen("activity"));
    EXPECT_TRUE(player.errors.empty());
}

} // namespace
} // namespace client::fingerGuess
