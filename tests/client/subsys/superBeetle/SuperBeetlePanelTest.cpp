/*
 * Runs a simulated player against the banner of overlay notices and checks which lines come down
 * and in what order. push() puts notices straight into NotificationManager, watch() samples the
 * screen while simulated time passes, and each test compares the senders collected with the
 * expected list. Notices have to be queued before watch() starts, since it advances the clock
 * itself.
 */
#include "client/subsys/superBeetle/SuperBeetlePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "tests/support/PlayDriver.h"

namespace client::superBeetle {
namespace {

void push(std::string_view sender, std::string_view flag = "plain") {
    NotificationManager::instance().setOverlayNoticeObject(
        "NO_SUPER_BEETLE", Value::object({{"userName", sender}, {"msg", "<b>news"}, {flag, 1}}));
}

// The senders that come down within so many seconds, in their order.
std::vector<std::string> watch(PlayDriver& player, double seconds) {
    std::vector<std::string> senders;
    bool wasDown = false;
    for (double time = 0; time < seconds; time += 0.25) {
        const Ref<BeetleTextField> strip = player.find<BeetleTextField>();
        // A line is counted when a strip appears after a sample without one, so one that stays
        // down over many samples counts once. Two strips with a gap shorter than the 0.25 step
        // could be taken for one.
        if (strip && !wasDown)
            senders.push_back(static_cast<engine::TextField*>(strip->childAt(0))->text());
        wasDown = strip != nullptr;
        player.pass(0.25);
    }
    return senders;
}

TEST(Banner, ShowsEachLineOnceTheUrgentFirstAndNeverTheServersCopyOfOnesOwn) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    const std::string self = UserInfoManager::s_user()->name;
    push("first");
    push("second");
    // This is the server's copy of the player's own line. The expected list holds his name once,
    // for the line that showOwnMsg() adds below.
    push(self);
    push("fight", "isFight");
    push("master", "isGM");
    Game::instance().getMenuAs<SuperBeetlePanel>(MenuBtnEnum::SUPER_BEETLE)->showOwnMsg(self, "mine");
    player.pass(2);
    EXPECT_FALSE(player.reach(*player.find("<b>news")));
    ASSERT_TRUE(player.open(MenuBtnEnum::RANK));
    // The first line is down before the others can overtake it; after that the flagged ones and
    // his own pass "second", though it was pushed earlier.
    EXPECT_EQ(watch(player, 56),
              (std::vector<std::string>{"first:", "master:", "fight:", self + ":", "second:"}));
    EXPECT_TRUE(NotificationManager::instance().getOverlayNoticeObject("NO_SUPER_BEETLE").isEmpty());
    EXPECT_TRUE(player.errors.empty());
}

TEST(Banner, GoesOnWhenItsAnimationCannotBeHad) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    player.slowLoads(30);
    push("first");
    push("second");
    TextureManager::sGlobalAsset().purge(); // Drops what is on its way.
    EXPECT_EQ(watch(player, 14), (std::vector<std::string>{"first:", "second:"}));
}

} // namespace
} // namespace client::superBeetle
