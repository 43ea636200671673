/*
 * Follows the start of the client from the first picture to the entry screen and slightly beyond.
 * Qel starts against a recording server whose answers a test can replace, by silence or by a
 * failed connection, and the Start fixture measures when the entry screen appears. The last test
 * goes on to the main screen, to see that a reward sent earlier is shown there.
 */
#include "client/MenuBtnEnum.h"
#include "client/Qel.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/net/MessageBroadcaster.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/text/TextField.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

struct Start : GameTest {
    // The seconds until the entry screen opens. It must not be opened a second time.
    double secondsToEntry() {
        // Gives up after 30 seconds, so a start that hangs fails the test and does not block it.
        double seconds = 0;
        for (; seconds < 30 && !entry(); seconds += kFrame)
            pass(kFrame);
        // Holding the first panel keeps it alive, so a second one cannot pass for it by reusing
        // its address.
        Ref<PanelBase_SL> first = entry();
        pass(10);
        EXPECT_EQ(entry(), first);
        return seconds;
    }
    Ref<PanelBase_SL> entry() const {
        // There is no Game during the first pictures, and so no menu to look in.
        return run.has<Game>() ? Game::instance().findMenu(MenuBtnEnum::ENTRY) : nullptr;
    }
};

TEST_F(Start, ShowsBothPicturesWhileTheServersAreAsked) {
    Qel::instance().start();
    const engine::Stage& overlay = app.overlayStage();
    pass(2);
    ASSERT_EQ(overlay.childCount(), 1);
    EXPECT_GT(dynamic_cast<engine::Container&>(*overlay.childAt(0)).childAt(0)->alpha(), 0.9);
    EXPECT_TRUE(ConfigManager::instance().hasGetConnectConfig);
    pass(2.8); // Now the second picture has just faded in.
    ASSERT_EQ(overlay.childCount(), 1);
    EXPECT_FALSE(run.has<Game>());
    // 2 + 2.8 = 4.8 seconds have passed, which leaves 0.8 of the 5.6.
    EXPECT_NEAR(secondsToEntry(), 5.6 - 4.8, 0.2);
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(Start, WaitsForTheServerListWhenThatComesLast) {
    server.answer = [this](const RecordingServer::Batch& batch) -> std::optional<engine::HttpReply> {
        // The limit of 9 lies between the first question and its repetition, so the first stays
        // unanswered and the second gets a reply.
        if (batch.time < 9) // The server is silent at first; the client asks again after 10 seconds.
            return std::nullopt;
        return server.replyTo(batch);
    };
    Qel::instance().start();
    // The pictures are over by now, so only the missing server list holds up the entry screen.
    pass(7);
    EXPECT_TRUE(findText(app.gameStage(), "正在检查版本…"));
    EXPECT_NEAR(secondsToEntry(), 10 - 7, 0.5);
}

TEST_F(Start, SaysOneThingAtATimeWhileThereIsNoLine) {
    // Status 0 is a reply that fails at once, unlike the silence in the test above.
    server.answer = [](const RecordingServer::Batch&) { return engine::HttpReply{.status = 0}; };
    Qel::instance().start();
    pass(5.2); // It has just tried again, in vain.
    const auto words = std::ranges::count_if(app.overlayStage().children(), [](const auto& child) {
        return dynamic_cast<engine::TextField*>(child.get()) != nullptr;
    });
    EXPECT_EQ(words, 1);
}

TEST_F(Start, CelebratesWhatTheServerGivesByItselfOnceTheFirstScreenStands) {
    Qel::instance().start();
    secondsToEntry();
    // The reward arrives while the entry screen is up, where it must not be shown yet.
    MessageBroadcaster::acceptNetMsg(
        *engine::parseJson(R"({"m": "NO_ALERT", "p": [1, {"user": {"gamepoint": 5}}]})"));
    auto findReward = [] {
        return findText(*LayerManager::instance().messageParent, LanguageHelper::T("gamepoint") + "*5");
    };
    pass(1);
    EXPECT_EQ(findReward(), nullptr);
    // A bare panel will do as the main screen, as only its being opened matters.
    Game::instance().registry().panel<PanelBase_SL>(MenuBtnEnum::MAIN);
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    ASSERT_TRUE(passUntil([&] { return findReward() != nullptr; }));
    pass(0.5);
    savePicture("server-reward");
    tap(*findReward());
    EXPECT_EQ(findReward(), nullptr);
    EXPECT_EQ(errors, std::vector<std::string>());
}

} // namespace

} // namespace client
