/*
 * Checks how the platform logs in and pays through the channel's extension. A fake Channel records
 * the calls of the game and raises the status events a real one would send. A loginResult leads to
 * a U_PFLOGIN to the server, whose reply decides whether the login callback and a waiting click on
 * the enter button go ahead. Events have to be told by hand, and pass is needed before the
 * server's part is done.
 */
#include "client/platform/ZN_Android.h"

#include "client/native/ChannelExtension.h"
#include "client/net/Connecter.h"
#include "client/platform/PlatformManager.h"
#include "engine/base/Json.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

// The channel's program, as far as the game sees it.
struct Channel final : ChannelExtension {
    void call(std::string_view name, const Value& arguments) override {
        calls.push_back(std::string(name) + engine::writeJson(arguments));
    }
    // Raises the status directly, so the game's listeners run as if the channel had reported it.
    void tell(std::string code, std::string level) { raise(kStatus, Status{code, level}); }
    Texts calls;
};

struct ZN_AndroidTest : ClientTest {
    ZN_AndroidTest() {
        Connecter::instance().setGameserver(Value::object({{"iport", "game.test:1"}, {"id", "s2"}}));
        server.reply = [this](const std::string& command, const Value& params) {
            sent.push_back(command + engine::writeJson(params));
            // Every command gets the same reply. The "uid" joins two parts with "@", and the part
            // after it, 40, comes back in the calls to the channel.
            return Value::object({{"r", code}, {"p", Value::object({{"uid", "7@40"}})}});
        };
        platform.Init();
        platform.ShowEnterPlan(
            [this](bool, const std::string& account, const std::string& token, const Value& params) {
                logins.push_back(account + " " + token + " " + engine::writeJson(params));
            });
        // Drops whatever Init and ShowEnterPlan have called, so that a test sees only its own
        // calls.
        channel.calls.clear();
    }

    // Members are initialised in this order and before the constructor's body, so the fake is in
    // place when the platform is fetched and Init runs. The cast is right because create was told
    // to make a Channel.
    Channel& channel = static_cast<Channel&>(run.create<ChannelExtension, Channel>());
    BasePlatform& platform = PlatformManager::GetPlatform();
    std::string code = "503"; // "No character yet": the login goes on all the same.
    Texts sent;
    Texts logins;
};

TEST_F(ZN_AndroidTest, LetsThePlayerInOnceTheChannelKnowsHim) {
    Texts entered;
    platform.OnClickEnterGameBtn([&] { entered.push_back("first"); });
    channel.tell("loginError", "{}");
    // An answer that cannot be read is no login: nothing is sent, and the next click has to ask
    // the channel again.
    channel.tell("loginResult", "no JSON, secret-token");
    platform.OnClickEnterGameBtn([&] { entered.push_back("second"); });
    EXPECT_EQ(channel.calls, (Texts{"login[]", "login[]"}));

    // The channel agrees but the server refuses. The player is told and does not enter, yet the
    // second click stays waiting for a later success.
    code = "9004";
    channel.tell("loginResult", R"({"uid":"mira","token":"secret-token"})");
    pass(1);
    EXPECT_EQ(messages.boxes.at(0).content, "ERR_9004");
    EXPECT_EQ(entered, Texts{});

    code = "503";
    channel.tell("loginResult", R"({"uid":"mira","token":"secret-token"})");
    pass(1);
    EXPECT_EQ(sent.back(), R"(U_PFLOGIN["mira","secret-token","",{"platform":"ZN"}])");
    EXPECT_EQ(logins, Texts{R"(7@40 secret-token {"uid":"7@40"})"});
    // Only the click that was waiting last goes ahead; the first one ended with its failed login.
    EXPECT_EQ(entered, Texts{"second"});
    EXPECT_EQ(channel.calls.back(), R"(setServerID["1","40"])");

    platform.OnClickEnterGameBtn([&] { entered.push_back("third"); });
    EXPECT_EQ(entered, (Texts{"second", "third"})) << "without another login";
    for (const std::string& line : traces)
        EXPECT_EQ(line.find("secret-token"), std::string::npos) << line;
}

TEST_F(ZN_AndroidTest, WhoOnlyChangesTheAccountDoesNotEnter) {
    bool hasEntered = false;
    platform.OnClickEnterGameBtn([&] { hasEntered = true; });
    channel.tell("loginError", "{}"); // He has changed his mind.
    // A login without the enter button. It succeeds, and must not set off the click that was given
    // up before.
    platform.ShowLoginPlan("", {}, {});
    channel.tell("loginResult", R"({"uid":"mira","token":"t"})");
    pass(1);
    EXPECT_EQ(logins.size(), 1u);
    EXPECT_FALSE(hasEntered);
}

TEST_F(ZN_AndroidTest, GivesTheChannelTheWholeOrder) {
    platform.ShowLoginPlan("", {}, {});
    channel.tell("loginResult", R"({"uid":"mira","token":"t"})");
    pass(1);
    // The time is the last part of the order's text, so it is fixed here: server "s2", goods
    // "102", price 0.5 and time 123 give "s2-102-0.5-123".
    Connecter::instance().SetServerTime(123);
    platform.PayGoods("102", 0.5, {});
    // The order's text keeps the full price, while the last argument is a whole number: 0.5
    // becomes "0", and 6 below stays "6".
    EXPECT_EQ(channel.calls.back(), R"(showPay["40","335","1","s2-102-0.5-123","","1","0"])");
    platform.PayGoods("101", 6, {});
    EXPECT_EQ(channel.calls.back(), R"(showPay["40","335","1","s2-101-6-123","","1","6"])");
}

} // namespace

} // namespace client
