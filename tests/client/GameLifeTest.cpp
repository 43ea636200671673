#include "client/GameLife.h"

#include "client/managers/sound/SoundManager.h"
#include "engine/sound/SoundDevice.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

TEST_F(GameTest, RestsWhileNobodySeesIt) {
    openGame();
    GameLife::instance().begin();
    SoundManager& sounds = SoundManager::instance();
    Ref<SoundHandle> music = sounds.play(SoundManager::kClickSound, {.loopCount = SoundManager::kEndless});
    Ref<SoundHandle> paused = sounds.play(SoundManager::kClickSound, {.loopCount = SoundManager::kEndless});
    ASSERT_TRUE(music && paused);
    paused->pause();

    int calls = 0;
    app.gameClock().delay(1, [&] { ++calls; });
    app.setActive(false);
    pass(5);
    EXPECT_EQ(engine::SoundDevice::instance().playingCount(), 0);
    EXPECT_EQ(calls, 0);
    app.setActive(true);
    EXPECT_EQ(engine::SoundDevice::instance().playingCount(), 1) << "the other was silent before";
    pass(1.1);
    EXPECT_EQ(calls, 1);
}

} // namespace

} // namespace client
