/*
 * Checks that one piece of music plays at a time and that it suits what is on the screen. The
 * tests drive a whole client through PlayDriver and compare what heard() returns before and after
 * a change of screen, a battle or a spell in the background. Since heard() returns the handles
 * themselves, equal lists mean that the same pieces play on.
 */
#include <gmock/gmock.h>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/BattleRoad.h"
#include "engine/sound/SoundDevice.h"
#include "tests/client/subsys/fight/Records.h"
#include "tests/support/PlayDriver.h"
#include "tests/tour/Stops.h"

namespace client {
namespace {

using Music = std::vector<Ref<SoundHandle>>;

Music heard() {
    Music music;
    SoundManager::instance().getSoundHandlesInCategory(SoundManager::MUSIC_MIXER_CATEGORY, music);
    // The category may also hold handles that have stopped; they must not count as a second piece.
    std::erase_if(music, [](const Ref<SoundHandle>& piece) { return !piece->isPlaying(); });
    return music;
}

TEST(MusicOfTheGame, IsOnePieceOnEveryScreenWhateverPlayedBefore) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60}"));
    const Music atHome = heard();
    ASSERT_EQ(atHome.size(), 1u);
    // The loop runs over a registry of its own, not over the one the running game uses.
    PanelRegistry registry;
    registerAllScreens(registry);
    for (const auto& [key, info] : registry.all()) {
        if (info.priority < 0 || Stops::isOpenedByOthers(key) || key == MenuBtnEnum::ENTRY ||
            key == MenuBtnEnum::CREATE_USER)
            continue;
        // Goes back to the shop before each screen, so that each is entered from the same music,
        // and from another piece than the one at home.
        ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
        const Music ofShop = heard();
        EXPECT_THAT(ofShop, testing::Not(atHome));
        Game::instance().ChangeMenu(key);
        player.pass(3);
        EXPECT_EQ(heard().size(), 1u) << key;
    }
}

TEST(MusicOfTheGame, MakesRoomForABattleAndComesBack) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    for (std::string_view key : {MenuBtnEnum::MAIN, MenuBtnEnum::SHOP}) {
        ASSERT_TRUE(player.open(key));
        const Music before = heard();
        fight::playBattle({.record = fight::sample::record(fight::sample::kOneBlow)});
        ASSERT_TRUE(player.sees("skip"));
        // Still one piece, but another: the screen's music has given way to the battle's.
        EXPECT_EQ(heard().size(), 1u) << key;
        EXPECT_THAT(heard(), testing::Not(before)) << key;
        ASSERT_TRUE(player.waitFor([] { return !fight::isBattleUnderWay(); }));
        EXPECT_EQ(heard(), before) << key;
    }
}

TEST(MusicOfTheGame, IsNotHeardWhileNobodyLooksAndThenFitsTheScreen) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    const Music atHome = heard();
    Game::instance().ChangeMenu(MenuBtnEnum::SHOP);
    player.app().setActive(false); // Before the shop is there.
    player.pass(3);
    // Asks the device and not the manager, so sounds of every category must be silent.
    EXPECT_EQ(engine::SoundDevice::instance().playingCount(), 0);
    player.app().setActive(true);
    player.pass(1);
    EXPECT_EQ(heard().size(), 1u);
    EXPECT_NE(heard(), atHome);
    EXPECT_EQ(engine::SoundDevice::instance().playingCount(), 1);
}

} // namespace
} // namespace client
