#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "tests/tour/Stops.h"

namespace client {

namespace {

constexpr double kSettleSeconds = 3; // Replies, effects and tips.

// A screen with nothing on it: what is alive there was left over by others.
void goNowhere(PlayDriver& player) {
    Game::instance().registry().panel<PanelBase_SL>(MenuBtnEnum::ENTRY);
    Game::instance().ChangeMenu(MenuBtnEnum::ENTRY);
    player.pass(kSettleSeconds);
}

TEST(Screens, OpenAndCloseAndLeaveNothingBehind) {
    PlayDriver player;
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    const Stops stops = Stops::gather();
    const PanelRegistry registry;
    ASSERT_EQ(registry.all().size(), 39u);
    for (const auto& [key, info] : registry.all()) {
        SCOPED_TRACE(key);
        const Stops::Stop* stop = stops.find(key);
        if (Stops::needsInformation(key) && !stop)
            continue;
        int objects[2] = {}; // The first visit may make what is kept for the whole run.
        for (int& count : objects) {
            if (Stops::needsInformation(key))
                ASSERT_TRUE(stop->visit(player));
            else
                Game::instance().ChangeMenu(key); // It may send the player elsewhere, or refuse him.
            player.pass(kSettleSeconds);
            ASSERT_TRUE(player.closeNotices());
            while (Ref<MessageBox> box = MessageBoxManager::instance().topBox())
                box->autoClick();
            goNowhere(player);
            EXPECT_TRUE(LayerManager::instance().gameParent->isTouchable());
            EXPECT_TRUE(player.app().gameStage().isTouchable());
            EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0) << "a pop-up has stayed";
            LayerManager::instance().messageParent->disposeChildren();
            count = player.liveObjects();
        }
        EXPECT_LE(objects[1], objects[0]);
        EXPECT_EQ(std::exchange(player.errors, {}), std::vector<std::string>());
    }
}

} // namespace

} // namespace client
