/*
 * Checks that a game takes on a written player state, at the start and while it runs, and that a
 * day refills the energy.
 */
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/Card.h"
#include "server/Days.h"
#include "server/Player.h"
#include "tests/support/PlayDriver.h"

namespace client {

TEST(Become, APlayerIsAtHomeInAnyStateAndAtAnyTime) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 30, 'user': {'energy': 0}}"));
    EXPECT_EQ(UserInfoManager::s_user()->energy, 0);
    player.jump(server::kDay);
    EXPECT_EQ(UserInfoManager::s_user()->energy, 150);

    ASSERT_TRUE(
        player.become("{'cards': {'13000008': {'level': 45}}, 'team': ['13000008', '', '13000002']}"));
    EXPECT_EQ(Card(TeamInfoManager::instance().battleTeam()->master()).lv(), 45);
    // The second wish names no energy, so the refilled 150 must stay.
    EXPECT_EQ(player.onServer().amount("energy"), 150);
    EXPECT_TRUE(player.errors.empty());
}

} // namespace client
