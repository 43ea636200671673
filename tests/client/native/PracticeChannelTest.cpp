/*
 * Plays through the practice channel's login and payment windows as a player would, by tapping
 * texts and typing, and checks the status events that come back. The fixture opens the game,
 * listens on the channel and keeps the codes in told and the latest parsed data in data. Most
 * steps are followed by pass(), since windows and answers need game time before they can be seen.
 */
#include "client/native/PracticeChannel.h"

#include "client/configs/PlatformConfigManager.h"
#include "engine/base/Json.h"
#include "engine/net/Http.h"
#include "engine/text/TextInput.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

struct PracticeChannelTest : GameTest {
    void SetUp() override {
        openGame();
        // Must be in place before the first call, or its status would be missed. The result is
        // used unchecked, so every status must carry valid JSON.
        channel->on(ChannelExtension::kStatus, [this](const engine::Event& event) {
            const auto* status = event.data<ChannelExtension::Status>();
            told.push_back(status->code);
            data = *engine::parseJson(status->level);
        });
    }
    Ref<ChannelExtension> channel = make<PracticeChannel>();
    std::vector<std::string> told;
    Value data;
};

TEST_F(PracticeChannelTest, KnowsThePlayerAgain) {
    for (int calls = 0; calls < 2; ++calls) // Two taps must open only one window.
        channel->call("login", Value::list());
    pass(0.5);
    EXPECT_TRUE(tapText("登录"));
    pass(0.5);
    // Two calls, one window, one result.
    EXPECT_EQ(told, std::vector<std::string>{"loginResult"});
    // Kept aside because the next status replaces data.
    const Value first = data;
    EXPECT_FALSE(first["uid"].text().empty());

    channel->call("login", Value::list());
    pass(0.5);
    EXPECT_TRUE(tapText("登录"));
    // Nothing was typed this time: the channel itself has to offer the same player again.
    EXPECT_EQ(data["uid"], first["uid"]);
    EXPECT_FALSE(data["token"] == first["token"]) << "a token is good for one login";
    pass(0.5);

    channel->call("login", Value::list());
    pass(0.5);
    EXPECT_TRUE(tapText("close"));
    EXPECT_EQ(told.back(), "loginError");
}

TEST_F(PracticeChannelTest, TakesAnyNameButNone) {
    // Replaces the name in the login window. The tap gives the field the focus, and the old text
    // is selected and deleted first, or the new name would be added to it.
    const auto typeInto = [this](std::string_view name) {
        const auto field = sight::find(app.gameStage(), [](engine::DisplayObject& object) {
            return dynamic_cast<engine::TextInput*>(&object) != nullptr;
        });
        // Leaves only this lambda, not the test that called it.
        ASSERT_TRUE(field);
        tap(*field);
        engine::Keyboard::instance().selectAll();
        engine::Keyboard::instance().press(engine::Keyboard::Key::Delete);
        app.typeText(name);
        pass(kFrame);
    };
    channel->call("login", Value::list());
    pass(0.5);
    // The second entry is a plain space and a full-width one, and counts as empty too.
    for (std::string_view nothing : {"", " 　"}) {
        typeInto(nothing);
        EXPECT_TRUE(tapText("登录"));
        pass(0.5);
        EXPECT_TRUE(findText(app.gameStage(), "请先输入账号。"));
        // A refused name sends no status at all, and the window stays open for the next try.
        EXPECT_EQ(told, std::vector<std::string>());
        pass(2); // Until the tip has gone.
    }
    struct Case {
        std::string_view typed;
        std::string_view uid;
    };
    // Blanks at both ends are cut, and a full-width space inside becomes a plain one. Slashes,
    // dots and emoji are kept as typed.
    for (const Case& c : {Case{"小明", "小明"}, {" ../海/风😀@ ", "../海/风😀@"}, {"张　三", "张 三"}}) {
        typeInto(c.typed);
        for (int press = 0; press < 2; ++press) // Held a little too long.
            engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
        pass(0.5);
        EXPECT_EQ(data["uid"], c.uid);
        // Opens the window for the next name, as the login before has closed it.
        channel->call("login", Value::list());
        pass(0.5);
    }
    // Three names with two presses of Enter each give three results, so the second press must do
    // nothing.
    EXPECT_EQ(told, std::vector<std::string>(3, "loginResult"));
}

TEST_F(PracticeChannelTest, TellsTheGamesServerOfAPayment) {
    std::string notified;
    engine::Http::instance().setHandler([&](const engine::HttpRequest& request) {
        notified = request.address;
        return engine::Http::Answer{{.status = 200, .body = "booked"}};
    });
    PlatformConfigManager::instance().notifyUrl = "http://game.test/paid";
    // Cancelling comes first, so the check for an empty address in the second round also proves
    // that a cancelled payment notified nobody.
    for (std::string_view answer : {"取消", "确定"}) {
        // The first entry returns as uid, the fourth as order and the last as money.
        channel->call("showPay", Value::list({"40", "335", "1", "s2-101-6-123", "", "1", "6"}));
        pass(0.5);
        EXPECT_EQ(notified, "");
        EXPECT_TRUE(tapText(answer));
        pass(0.5);
    }
    // Compared only up to "receipt=", so the receipt's own value is left open.
    EXPECT_TRUE(notified.starts_with("http://game.test/paid?uid=40&order=s2-101-6-123&money=6&receipt="));
    EXPECT_EQ(told, (std::vector<std::string>{"payError", "payResult"}));
}

} // namespace

} // namespace client
