/*
 * Tests the Android bridge in three parts: which user changes it reports to analytics, which
 * address it gives for push messages, and where files end up that other programs must open. The
 * fixture first sets up a user through a broadcast server message, then the tests drive the bridge
 * and look at traces, addresses or stored files.
 */
#include "client/native/AndroidAne.h"

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/net/Connecter.h"
#include "client/net/MessageBroadcaster.h"
#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

struct AndroidAneTest : ClientTest {
    AndroidAneTest() {
        UserInfoManager::instance().init();
        // The same form as a message from the server. The tests rely on these values: uid 7 in the
        // push address, 250 and 3 in the reports.
        MessageBroadcaster::acceptNetMsg(Value::object(
            {{"m", "U_SetUser"},
             {"p", Value::list({Value::object({{"uid", "7"}, {"gamepoint", 250}, {"point", 3}})})}}));
        // Drops what the setup itself has traced, so that a test can count from zero.
        traces.clear();
    }
    // Counts whole lines, so "level 1" does not match "level 10".
    int told(std::string_view what) const {
        return static_cast<int>(std::ranges::count(traces, "analytics: " + std::string(what)));
    }

    engine::App& app = client.app;
    AndroidAne bridge;
};

TEST_F(AndroidAneTest, ReportsOnlyWhatHasChanged) {
    // Neither of these fields is one that gets reported.
    bridge.trigger(AneType::ON_USERINFOCHANGE, Value::object({{"energy", 3}, {"vipLv", 1}}));
    EXPECT_EQ(traces.size(), 0u);
    bridge.trigger(AneType::ON_USERINFOCHANGE, Value::object({{"exp", 10}, {"gamepoint", 250}}));
    EXPECT_EQ(told("level " + std::to_string(UserInfoManager::s_user()->level())), 1);
    EXPECT_EQ(told("金币 250"), 1);
    // The user does have 3 of these, but "point" was not among the changed fields.
    EXPECT_EQ(told("代金 3"), 0);
}

TEST_F(AndroidAneTest, TellsTheServerOfMessagesWhoWaits) {
    ConfigManager& config = ConfigManager::instance();
    Value server = Value::object({{"pushserver", Value::list({"http://push.test"})}});
    config.connectConfig = Value::object({{"server", server}});
    // With no game server logged into yet, the address comes from the push server.
    EXPECT_EQ(AndroidAne::pushAddress(), "http://push.test/?uid=7");

    // The configuration was given this object earlier and must see the change, so the test relies
    // on Value objects being shared and not copied.
    server.set("lastLoginGameServer", Value::list({"s3"}));
    // "s3" is listed second, so taking the first server instead of the one last logged into would
    // fail.
    server.set("gameserver", Value::list({Value::object({{"id", "s2"}}),
                                          Value::object({{"id", "s3"}, {"iport", "game.test:1"}})}));
    Connecter::instance().SetSessionKey("session");
    // Decoded first, so that the JSON in the query can be compared in readable form.
    const std::string address = engine::percentDecode(AndroidAne::pushAddress());
    EXPECT_TRUE(address.starts_with(R"(http://game.test:1/push/s3/0?[{"m":"PUSH_GET",)")) << address;
    EXPECT_NE(address.find(R"("p":["7"])"), std::string::npos) << address;
}

// The page exists three times: shipped, stored from a texture pack, and as an old copy under its
// plain path. The pack's text must win and replace the old copy. The login file exists only as
// shipped and is handed out where it lies.
TEST_F(AndroidAneTest, CopiesPagesToWhereOtherProgramsCanOpenThem) {
    Edition::instance().textureFolder = "textureAndroid";
    const std::string page = "texture/_systemAssets_/menu_notice/zh/page.html";
    ship("textureAndroid/" + page, "shipped");
    store("textureAndroid/" + page, "from a texture pack");
    store(page, "old");
    ship("textureAndroid/texture/login/login.xml", "<a/>");
    std::vector<std::string> files;
    const auto note = [&](const DBStore::File& file) { files.push_back(file.nativePath()); };
    AneManager::getApplicationFile("texture/login/login.xml", note);
    // Checked before any time passes, because a file that needs no copy must be reported within
    // the call.
    EXPECT_EQ(files.size(), 1u) << "at once";
    AneManager::getApplicationFile(page, note);
    // Copying the page takes a moment, so its callback comes later.
    pass(0.1);
    ASSERT_EQ(files.size(), 2u);
    EXPECT_EQ(files[0], engine::Files::instance().find("textureAndroid/texture/login/login.xml"));
    EXPECT_EQ(files[1], engine::Files::instance().find(page, engine::Files::Place::Stored));
    EXPECT_EQ(stored(page), "from a texture pack");
}

} // namespace

} // namespace client
