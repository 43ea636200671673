/*
 * Tests how the game behaves when it is put aside or closed. While it is inactive, sounds and the
 * game clock must stand still and then go on where they were. Closing may wait briefly for a
 * message or a new character to be sent, but not for a login or for a player who is being asked
 * about the connection.
 */
#include "client/GameLife.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/ChatModule.h"
#include "client/utils/LanguageHelper.h"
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
    // Paused by hand before the rest begins, so waking the game must not start it.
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
    // The 5 seconds of rest don't count: the call is due 1 second after the game clock goes on.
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
        // The slow question has 0.8 seconds to go by now and the dead one 59.8, so the message is
        // written while an answer is still due; the quick one is through.
        player.pass(0.2);
        ChatModule::instance().sendMsg("0", "再见");
        player.app().close();
        EXPECT_TRUE(player.waitFor([&] { return player.app().isExiting(); }, c.mostSeconds));
        EXPECT_EQ(player.timesSent("MSG_SCHAT"), 1);
    }
}

TEST(ClosingTheWindow, WaitsForTheNewCharacterButForNoLogin) {
    PlayDriver player;
    const auto logIn = [&] {
        return player.start() && player.tap("enter") && player.fill("tester") && player.tap("登录");
    };
    for (std::string_view step : {"U_PFLOGIN", "C_VER", "C_GET", "U_FLOGIN"}) {
        SCOPED_TRACE(step);
        player.onCommand = [&](const PlayDriver::Command& command) {
            player.serverSeconds = command.name == step ? 1 : PlayDriver::kServerSeconds;
        };
        player.commands.clear();
        ASSERT_TRUE(logIn());
        ASSERT_TRUE(player.waitFor([&] { return player.timesSent(step) > 0; }));
        player.app().close();
        // Asked right after `close`, without letting time pass: there must be no wait at all.
        EXPECT_TRUE(player.app().isExiting());
    }

    // The handler refers to the loop's `step`, which is gone, and may have left the answers at 1
    // second.
    player.onCommand = nullptr;
    player.serverSeconds = PlayDriver::kServerSeconds;
    ASSERT_TRUE(logIn());
    ASSERT_TRUE(player.tap(LanguageHelper::T("CLICK_TO_JUMP")));
    ASSERT_TRUE(player.tap("ok"));
    player.app().close();
    EXPECT_TRUE(player.waitFor([&] { return player.app().isExiting(); }, 0.5));
    EXPECT_EQ(player.timesSent("NEW_CREATE"), 1);
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::CREATE_USER);
}

TEST(ClosingTheWindow, KeepsNobodyWhoIsAskedAboutTheConnection) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    player.httpError = 0;
    ChatModule::instance().sendMsg("0", "再见");
    // The message has failed by now, and the game offers to try again.
    ASSERT_TRUE(player.sees("重试"));
    player.app().close();
    EXPECT_TRUE(player.app().isExiting());
}

} // namespace

} // namespace client
