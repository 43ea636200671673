#include "client/configs/ConfigManager.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/ClientVersion.h"
#include "client/configs/UpdateService.h"
#include "client/net/Connecter.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/Device.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/files/Files.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

constexpr std::string_view kKeys[] = {"ci",       "cb",       "ct",   "ce", "cs",    "sk",
                                      "ba",       "ti",       "ue",   "uv", "mc",    "unions",
                                      "language", "recharge", "frag", "ah", "equip", "gift"};
constexpr std::string_view kServerList =
    "\xEF\xBB\xBF{\"server\":{\r\n\t\"update\":[\"update.test:1\"],\"gameserver\":["
    "{\"id\":\"s1\",\"name\":\"first\"},{\"id\":\"s2\"},{\"id\":3}]}}";

class UpdateRecorder final : public UpdateService {
public:
    void updateTextures() override { calls.push_back("textures"); }
    void updateModule() override { calls.push_back("module"); }
    void updatePackage(std::string address) override { calls.push_back("package " + address); }
    void showTableProgress(std::int64_t, std::int64_t) override {}
    void removeProgress() override {}
    Texts calls;
};

class ConfigManagerTest : public ClientTest {
protected:
    ConfigManagerTest() {
        ship("server.json", kServerList);
        for (std::string_view key : kKeys)
            versions.set(key, std::string(key) + "-1");
        server.reply = [this](const std::string& command, const Value& params) {
            return reply(command, params);
        };
        config.SetUpdateHandel([this] { isLocked = true; }, [this] { isLocked = false; });
    }

    Value reply(const std::string& command, const Value& params) {
        if (command == "C_VER")
            return versions;
        if (command != "C_GET")
            return serverListReply;
        std::string key = params[0].toText();
        fetched.push_back(key);
        if (key == refused)
            return Value::object({{"r", "9004"}});
        std::string table = key == "language" ? "TIPS=提示"
                            : key == "ci"     ? R"({"10001":{"name":"石"}})"
                                              : "{}";
        return Value::object({{"r", "0"}, {"m", versions[key]}, {"d", table}});
    }

    void start() {
        config.StartLoad();
        config.SetHandel([this] { told.push_back("complete"); }, [this] { told.push_back("entry"); },
                         [this](const std::string& text) { told.push_back(text); });
        pass(0.5);
        told.clear();
    }
    void enter() {
        fetched.clear();
        config.StartCheckServerConfig();
        pass(1);
    }

    UpdateRecorder& updates = static_cast<UpdateRecorder&>(run.create<UpdateService, UpdateRecorder>());
    ConfigManager& config = ConfigManager::instance();
    Value versions = Value::object({{"r", "0"}, {"cv", ""}, {"client", "0.9.997"}});
    Value serverListReply = Value::object({{"r", "0"}});
    std::string refused;
    Texts fetched;
    Texts told;
    bool isLocked = false;
};

} // namespace

TEST_F(ConfigManagerTest, FetchesAllTablesOnceAndReadsThemFromThenOn) {
    start();
    enter();
    EXPECT_EQ(fetched, Texts(std::begin(kKeys), std::end(kKeys)));
    EXPECT_EQ(server.batches.size(), 3u);
    EXPECT_EQ(told, (Texts{"0.9.997", "complete"}));
    EXPECT_FALSE(isLocked);
    EXPECT_EQ(stored("ci"), R"({"10001":{"name":"石"}})");
}

TEST_F(ConfigManagerTest, FetchesOnlyWhatChangedOrWasDamaged) {
    start();
    enter();
    versions.set("sk", "sk-2");
    store("ba", R"({"B":{"600)");
    store("language", "");
    CardConfigManager::instance().initConfig({});
    enter();
    EXPECT_EQ(fetched, (Texts{"sk", "ba", "language"}));
    EXPECT_EQ(told.back(), "complete");
    EXPECT_EQ(CardConfigManager::instance().getCardConfigBySourceID("10001")->name, "石");
    EXPECT_EQ(LanguageHelper::T("TIPS"), "提示");
    EXPECT_EQ((*engine::parseJson(stored("datas/configMD5.txt")))["sk"], "sk-2");
}

TEST_F(ConfigManagerTest, LetsThePlayerTryAgainAfterARefusedTable) {
    start();
    refused = "equip";
    enter();
    ASSERT_EQ(messages.boxes.size(), 1u);
    EXPECT_EQ(messages.boxes[0].content, "ERR_9004");
    EXPECT_FALSE(isLocked);
    EXPECT_TRUE(told.empty());
    EXPECT_EQ(stored("datas/configMD5.txt"), "");

    refused = "";
    enter();
    EXPECT_EQ(fetched, Texts{"equip"});
    EXPECT_EQ(told, (Texts{"0.9.997", "complete"}));

    for (std::string_view key : kKeys)
        versions.set(key, "new");
    server.answer = [&](const RecordingServer::Batch& batch) {
        return batch.commands()[0] == "C_GET" ? engine::HttpReply{500} : server.replyTo(batch);
    };
    enter();
    EXPECT_EQ(messages.boxes.size(), 2u);
    EXPECT_FALSE(isLocked);
}

TEST_F(ConfigManagerTest, StaysOpenWhenADamagedFileIsReadAfterARefusal) {
    start();
    enter();
    versions.set("equip", "equip-2");
    refused = "equip";
    store("ba", "{");
    config.StartCheckServerConfig();
    for (int frame = 0; frame < 10; ++frame) { // The disk is slower than the server.
        engine::Time::instance().advance(0.02);
        engine::Http::instance().update();
    }
    ASSERT_EQ(messages.boxes.size(), 1u);
    pass(1);
    EXPECT_FALSE(isLocked);
}

TEST_F(ConfigManagerTest, ActsOnTheAnswerToTheVersionCheck) {
    start();
    enter();
    struct Case {
        std::string_view field;
        Value value;
        std::string_view call; // Empty: the login follows.
    };
    for (const Case& c : {Case{"cv", "", ""}, Case{"cv", Value(), ""}, Case{"cv", "another_pack", "textures"},
                          Case{"client", "0.9.996", ""}, Case{"client", "0.9.998", "module"}}) {
        Value usual = versions.copy();
        versions.set(c.field, c.value);
        told.clear();
        updates.calls.clear();
        enter();
        EXPECT_EQ(updates.calls, c.call.empty() ? Texts() : Texts{std::string(c.call)}) << c.field;
        EXPECT_EQ(told.back(), c.call.empty() ? "complete" : "0.9.997");
        versions = usual;
    }

    versions = Value::object({{"r", "-10"}, {"version", "1.2"}});
    enter();
    EXPECT_EQ(messages.boxes.back().content, "ERR_-101.2");
    versions = Value::object({{"r", "-11"}, {"url", "http://a/b.apk"}});
    enter();
    updates.calls.clear();
    messages.press(0);
    EXPECT_EQ(updates.calls, Texts{"package http://a/b.apk"});
}

TEST_F(ConfigManagerTest, IgnoresASecondPressWhileACheckRuns) {
    config.StartLoad();
    bool isComplete = false;
    config.SetHandel([&] { isComplete = true; }, {}, {});
    config.StartCheckServerConfig(); // The local versions are not read yet: it tries again later.
    pass(0.06);
    while (!isComplete) {
        config.StartCheckServerConfig();
        pass(0.02);
    }
    pass(1);
    std::string commands;
    for (const RecordingServer::Batch& batch : server.batches)
        commands += batch.commands()[0] + " ";
    EXPECT_EQ(commands, "C_GSVR C_VER C_GET ");
}

TEST_F(ConfigManagerTest, TellsLateHandlersWhatHappenedBefore) {
    config.StartLoad();
    pass(0.5);
    EXPECT_TRUE(config.hasGetConnectConfig);
    start();
    config.SetHandel({}, [this] { told.push_back("again"); }, {});
    EXPECT_TRUE(told.empty());

    const RecordingServer::Batch& check = server.batches[0];
    EXPECT_EQ(check.server, "update.test:1/update/0");
    const Value& params = check.entries[0]["p"];
    EXPECT_TRUE(params[0].isNull());
    EXPECT_EQ(params[1], "ZN");
    EXPECT_EQ(params[2].toText(), engine::Device::instance().model());
    EXPECT_EQ(params[3], kVersion);
}

TEST_F(ConfigManagerTest, TakesANewServerListButKeepsThePlayersServers) {
    store("server.json",
          R"({"server":{"update":["u"],"gameserver":[{"id":"s1"}],"lastLoginGameServer":["s9"]},"md5":"a"})");
    serverListReply = Value::object({{"r", "1"},
                                     {"m", "b"},
                                     {"d",
                                      "{\"server\":\r\n{\"update\":[\"v\"],\"gameserver\":[{\"id\":\"s8\"}],"
                                      "\"lastLoginGameServer\":[\"s8\"]}}"}});
    start();
    EXPECT_EQ(
        stored("server.json"),
        R"({"server":{"update":["v"],"gameserver":[{"id":"s8"}],"lastLoginGameServer":["s9"]},"md5":"b"})");
    EXPECT_EQ(config.GetLastLoginServer()["id"], "s8");
}

TEST_F(ConfigManagerTest, GoesOnWithTheListItHas) {
    store("server.json", R"({"server":{"upd)");
    // Nobody to ask at the next start.
    serverListReply =
        Value::object({{"r", "1"}, {"m", "b"}, {"d", R"({"server":{"gameserver":[{"id":"s7"}]}})"}});
    start();
    EXPECT_TRUE(config.hasGetConnectConfig);
    EXPECT_EQ(config.GetLastLoginServer()["name"], "first");
    EXPECT_EQ(config.GetServerObjectByServerID("3")["id"], 3);
    EXPECT_EQ(config.GetServerObjectByServerID("s7")["id"], "s1");
    Value(config.connectConfig["server"]).set("lastLoginGameServer", Value::list({"1"}));
    EXPECT_EQ(config.GetLastLoginServer()["id"], "s2");
}

TEST_F(ConfigManagerTest, ClearsWhatAnOlderPackageHasStored) {
    for (std::string_view path : {"server.json", "ci", "datas/guide.txt", "texture/login/login.png"})
        store(path, kServerList);
    store("datas/configMD5.txt", R"({"client":"0.9.996","ci":"ci-1","cv":"old"})");
    start();
    EXPECT_EQ(engine::Files::instance().list(""), Texts{"server.json"});
    EXPECT_EQ(config.configMd5["client"], "0.9.997");
    EXPECT_EQ(config.configMd5["cv"], kShippedTextures);
    EXPECT_FALSE(config.configMd5.has("ci"));
}

TEST_F(ConfigManagerTest, SparesTheModuleThatMayBeRunning) {
    StageHolder::instance().runinshell = true;
    const std::string module = Edition::instance().modulePath();
    for (const std::string& path : {module, module + ".sig", std::string("ci")})
        store(path, "x");
    store("datas/configMD5.txt", R"({"client":"0.9.996"})"); // The power failed before it was written anew.
    start();
    EXPECT_EQ(engine::Files::instance().list(""), (Texts{module, module + ".sig"}));
}

TEST_F(ConfigManagerTest, ComparesVersionsDigitByDigit) {
    struct Case {
        std::string_view ours;
        std::string_view theirs;
        int android;
        int ios;
    };
    for (const Case& c :
         {Case{"0.9.997", "0.9.998", 2, 1}, Case{"0.9.998", "0.9.997", 0, 0}, Case{"1.9.0", "1.10.0", 0, 0},
          Case{"1.10.0", "1.9.0", 2, 1}, Case{"1", "1.0.1", 2, 1}, Case{"1.2.0", "1.1.5", 0, 1},
          Case{"2.0", "10.0", 0, 0}, Case{"", "", 0, 0}, Case{"0.9.997", "1.0.0", 2, 2},
          Case{"0.9.997.5", "0.9.997", 0, 0}}) {
        Edition::instance().isIos = false;
        EXPECT_EQ(complearClientVersion(c.ours, c.theirs), c.android) << c.ours << " " << c.theirs;
        Edition::instance().isIos = true;
        EXPECT_EQ(complearClientVersion(c.ours, c.theirs), c.ios) << c.ours << " " << c.theirs;
    }
}

} // namespace client
