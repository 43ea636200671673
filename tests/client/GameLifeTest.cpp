#include "client/GameLife.h"

#include "client/MenuBtnEnum.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/ChatModule.h"
#include "engine/sound/SoundDevice.h"
#include "tests/support/GameTest.h"
#include "tests/support/PlayDriver.h"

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

TEST(ClosingTheWindow, WaitsTwoSecondsAtMostForTheLastDeedToLeave) {
    struct Case {
        std::string_view name;
        double serverSeconds; // For a question that is on its way already.
        double mostSeconds;
    };
    for (const Case& c : {Case{"quick", 0.05, 0.5}, Case{"slow", 1, 1.5}, Case{"dead", 60, 2.1}}) {
        SCOPED_TRACE(c.name);
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome());
        player.serverSeconds = c.serverSeconds;
        ChatModule::instance().getMsgInfo([](const Value&) {});
        player.pass(0.2);
        ChatModule::instance().sendMsg("0", "再见");
        player.app().close();
        EXPECT_TRUE(player.waitFor([&] { return player.app().isExiting(); }, c.mostSeconds));
        EXPECT_EQ(player.timesSent("MSG_SCHAT"), 1);
    }
}

TEST(ClosingTheWindow, KeepsNobodyWhoIsAskedAboutTheConnection) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    player.httpError = 0;
    ChatModule::instance().sendMsg("0", "再见");
    ASSERT_TRUE(player.sees("重试"));
    player.app().close();
    EXPECT_TRUE(player.app().isExiting());
}

} // namespace

} // namespace client
