/*
 * Runs the configuration manager against a recorded server, files and message boxes, from loading
 * the server list to holding the tables. The fixture answers the requests, and tests steer it by
 * changing versions, serverListReply and refused before the next one goes out. start() comes
 * before enter(), since the version check needs the stored versions and an update address that
 * loading brings. Results are read from the keys fetched, the words told by the handlers, the lock
 * and the stored files.
 */
#include "client/configs/ConfigManager.h"

#include <algorithm>
#include <filesystem>

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/ClientVersion.h"
#include "client/configs/UpdateService.h"
#include "client/net/Connecter.h"
#include "client/utils/DBStore.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/Device.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/files/Files.h"
#include "tests/support/ClientTest.h"
#include "tests/support/OtherVersions.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

// The first test compares the fetched keys with this list as it stands, so the order here has to
// be the order in which the manager asks.
constexpr std::string_view kKeys[] = {"ci",       "cb",       "ct",   "ce", "cs",    "sk",
                                      "ba",       "ti",       "ue",   "uv", "mc",    "unions",
                                      "language", "recharge", "frag", "ah", "equip", "gift"};
// The text opens with a UTF-8 byte order mark and has line breaks and a tab between tokens, which
// reading must cope with. Only s1 has a name, by which tests recognise this shipped list, and the
// third id is a number, not text.
constexpr std::string_view kServerList =
    "\xEF\xBB\xBF{\"server\":{\r\n\t\"update\":[\"update.test:1\"],\"gameserver\":["
    R"({"id":"s1","name":"first","iport":"g"},{"id":"s2","iport":"g"},{"id":3,"iport":"g"}]}})";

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
        // Noted before the refusal is decided, so a refused table counts as fetched too.
        fetched.push_back(key);
        if (key == refused)
            return Value::object({{"r", "9004"}});
        std::string table = key == "language" ? "TIPS=提示"
                            : key == "ci"     ? R"({"10001":{"name":"石"}})"
                                              : "{}";
        // The version sent with a table is the one the check announced, such as "sk-2", and ends
        // up in the version record.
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

    // Members are built in the order of declaration, so the recorder is in place before config
    // asks for its instance.
    UpdateRecorder& updates = static_cast<UpdateRecorder&>(run.create<UpdateService, UpdateRecorder>());
    ConfigManager& config = ConfigManager::instance();
    Value versions = Value::object({{"r", "0"}, {"cv", ""}, {"client", kVersion}});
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
    // One batch for the server list, one for the versions and one that carries all eighteen
    // tables.
    EXPECT_EQ(server.batches.size(), 3u);
    EXPECT_EQ(told, (Texts{std::string(kVersion), "complete"}));
    EXPECT_FALSE(isLocked);
    EXPECT_EQ(stored("ci"), R"({"10001":{"name":"石"}})");
}

TEST_F(ConfigManagerTest, FetchesOnlyWhatChangedOrWasDamaged) {
    start();
    enter();
    versions.set("sk", "sk-2");
    store("ba", R"({"B":{"600)");
    store("ti", R"({"1":{}})"); // Valid JSON, but not what the server sent.
    store("language", "");
    CardConfigManager::instance().initConfig({});
    enter();
    // sk is known by its new version, the other three by their contents, and the keys keep the
    // order of kKeys. ci is not asked for, although its manager was emptied above: the card found
    // below comes from what the client already has.
    EXPECT_EQ(fetched, (Texts{"sk", "ba", "ti", "language"}));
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
    // The other seventeen tables of the first round were kept, so the retry asks for a single one.
    EXPECT_EQ(fetched, Texts{"equip"});
    EXPECT_EQ(told, (Texts{std::string(kVersion), "complete"}));

    // New versions make each table stale, so a C_GET batch must go out and meet the status 500.
    for (std::string_view key : kKeys)
        versions.set(key, "new");
    server.answer = [&](const RecordingServer::Batch& batch) {
        return batch.commands()[0] == "C_GET" ? engine::HttpReply{500} : server.replyTo(batch);
    };
    enter();
    EXPECT_EQ(messages.boxes.size(), 2u);
    EXPECT_FALSE(isLocked);
}

TEST_F(ConfigManagerTest, GoesWithoutATableThatTheServerDoesNotHave) {
    start();
    // Without a version for gift in the answer, its refusal must not stop the login, unlike that
    // of equip above, whose version is named.
    versions.remove("gift");
    refused = "gift";
    enter();
    EXPECT_TRUE(messages.boxes.empty());
    EXPECT_EQ(told, (Texts{std::string(kVersion), "complete"}));
}

TEST_F(ConfigManagerTest, StaysOpenWhenADamagedFileIsReadAfterARefusal) {
    start();
    enter();
    versions.set("equip", "equip-2");
    refused = "equip";
    store("ba", "{");
    config.StartCheckServerConfig();
    for (int frame = 0; frame < 10; ++frame) { // Network replies arrive before any file is read.
        engine::Time::instance().advance(0.02);
        engine::Http::instance().update();
    }
    ASSERT_EQ(messages.boxes.size(), 1u);
    // Only now is the damaged file read and found to need a fetch. That late result must not lock
    // again, since the check has already ended with a box.
    pass(1);
    EXPECT_FALSE(isLocked);
}

TEST_F(ConfigManagerTest, ActsOnTheAnswerToTheVersionCheck) {
    start();
    enter();
    struct Case {
        std::string_view field;
        Value value;
        std::string_view call; // Empty: nothing is fetched, and the login follows.
    };
    for (const Case& c : {Case{"cv", "", ""}, Case{"cv", Value(), ""}, Case{"cv", "another_pack", "textures"},
                          Case{"cv", kFirstTextures, ""}, Case{"client", kOlderVersion, ""},
                          Case{"client", kNewerVersion, "module"}}) {
        // A Value assigned to another shares its contents, so the usual answer has to be a real
        // copy to survive the set() below.
        Value usual = versions.copy();
        versions.set(c.field, c.value);
        told.clear();
        updates.calls.clear();
        enter();
        EXPECT_EQ(updates.calls, c.call.empty() ? Texts() : Texts{std::string(c.call)}) << c.field;
        // The version text is told before the decision. When an update starts, nothing follows it,
        // so it stays the last entry.
        EXPECT_EQ(told.back(), c.call.empty() ? "complete" : kVersion);
        versions = usual;
    }

    // The same kFirstTextures led to nothing in the loop. With another pack on record it differs
    // from what the client has, so the textures are updated.
    config.configMd5.set("cv", "another_pack");
    versions.set("cv", kFirstTextures);
    updates.calls.clear();
    enter();
    EXPECT_EQ(updates.calls, Texts{"textures"}) << "its publisher has gone back to the first one";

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
    config.StartCheckServerConfig(); // The stored versions are not read yet, so it tries again later.
    pass(0.06);
    while (!isComplete) {
        config.StartCheckServerConfig();
        pass(0.02);
    }
    pass(1);
    std::string commands;
    for (const RecordingServer::Batch& batch : server.batches)
        commands += batch.commands()[0] + " ";
    // Each batch is named by its first command. A press that was not ignored would add another
    // C_VER.
    EXPECT_EQ(commands, "C_GSVR C_VER C_GET ");
}

TEST_F(ConfigManagerTest, TellsLateHandlersWhatHappenedBefore) {
    config.StartLoad();
    pass(0.5);
    EXPECT_TRUE(config.hasGetConnectConfig);
    config.SetHandel({}, [this] { told.push_back("entry"); }, {});
    // Loading ended before a handler was set, so SetHandel itself has to call this one at once,
    // without time passing. It does so one time only, which the next handler shows by staying
    // silent.
    EXPECT_EQ(told, Texts{"entry"});
    config.SetHandel({}, [this] { told.push_back("again"); }, {});
    EXPECT_EQ(told, Texts{"entry"});

    const RecordingServer::Batch& check = server.batches[0];
    EXPECT_EQ(check.server, "update.test:1/update/0");
    const Value& params = check.entries[0]["p"];
    EXPECT_TRUE(params[0].isNull());
    EXPECT_EQ(params[1], "ZN");
    EXPECT_EQ(params[2].toText(), engine::Device::instance().model());
    EXPECT_EQ(params[3], kVersion);
}

TEST_F(ConfigManagerTest, TakesANewServerListButKeepsThePlayersServers) {
    store(
        "server.json",
        R"({"server":{"update":["u"],"gameserver":[{"id":"s1","iport":"g"}],"lastLoginGameServer":["s9"]},"md5":"a"})");
    serverListReply = Value::object(
        {{"r", "1"},
         {"m", "b"},
         {"d",
          "{\"server\":\r\n{\"update\":[\"v\"],\"gameserver\":[{\"id\":\"s8\",\"iport\":\"g\"}],"
          "\"lastLoginGameServer\":[\"s8\"]}}"}});
    start();
    // Addresses and md5 come from the server, but lastLoginGameServer stays the player's s9, not
    // the s8 that was sent.
    EXPECT_EQ(
        stored("server.json"),
        R"({"server":{"update":["v"],"gameserver":[{"id":"s8","iport":"g"}],"lastLoginGameServer":["s9"]},"md5":"b"})");
    // No server s9 is in the new list, so the first one is given instead.
    EXPECT_EQ(config.GetLastLoginServer()["id"], "s8");
}

TEST_F(ConfigManagerTest, GoesOnWithTheListItHas) {
    store("server.json", R"({"server":{"upd)");
    // Without an update server in this list, the next start has nobody to ask.
    serverListReply =
        Value::object({{"r", "1"}, {"m", "b"}, {"d", R"({"server":{"gameserver":[{"id":"s7"}]}})"}});
    start();
    EXPECT_TRUE(config.hasGetConnectConfig);
    // Neither the cut-off stored list nor the reply is usable, which leaves the shipped list,
    // known by this name.
    EXPECT_EQ(config.GetLastLoginServer()["name"], "first");
    // Ids are compared across types: the text 3 finds the number 3. An unknown id such as s7 gives
    // the first server.
    EXPECT_EQ(config.GetServerObjectByServerID("3")["id"], 3);
    EXPECT_EQ(config.GetServerObjectByServerID("s7")["id"], "s1");
    // The temporary shares its contents with connectConfig, so set() reaches the manager. The
    // entry 1 is no id in this list and is taken as a place counted from 0, which gives s2.
    Value(config.connectConfig["server"]).set("lastLoginGameServer", Value::list({"1"}));
    EXPECT_EQ(config.GetLastLoginServer()["id"], "s2");
}

TEST_F(ConfigManagerTest, GoesOnWithItsListWhenAnAddressIsSoldAndTheOthersAreDead) {
    store("server.json",
          R"({"server":{"update":["silent","sold","gone"],"gameserver":[{"id":"s1","iport":"g"}]}})");
    server.answer = [](const RecordingServer::Batch& batch) -> std::optional<engine::HttpReply> {
        // No value means that the request is never answered, so the client's own time limit has to
        // end it; the test waits 12 seconds for that.
        if (batch.server.starts_with("silent"))
            return std::nullopt;
        const bool isSold = batch.server.starts_with("sold");
        return engine::HttpReply{.status = isSold ? 200 : 404, .body = "<html></html>"};
    };
    start();
    pass(12);
    EXPECT_EQ(server.batches.size(), 4u);
    EXPECT_EQ(told, Texts{"entry"});
    EXPECT_TRUE(messages.boxes.empty());
}

TEST_F(ConfigManagerTest, TakesNoListThatLeadsNowhere) {
    // In turn: no game servers, an empty list of them, an update address that is a number, one
    // that carries a scheme, a game server without iport and one without id. A single bad entry is
    // enough to reject the whole list, as the fifth shows with its good s7.
    for (std::string_view server : {
             R"({"update":["v"]})",
             R"({"update":["v"],"gameserver":[]})",
             R"({"update":[7],"gameserver":[{"id":"s7","iport":"g"}]})",
             R"({"update":["http://v"],"gameserver":[{"id":"s7","iport":"g"}]})",
             R"({"update":["v"],"gameserver":[{"id":"s7","iport":"g"},{"id":"s8"}]})",
             R"({"update":["v"],"gameserver":[{"iport":"g"}]})",
         }) {
        serverListReply =
            Value::object({{"r", "1"}, {"m", "b"}, {"d", "{\"server\":" + std::string(server) + "}"}});
        start();
        EXPECT_EQ(config.GetLastLoginServer()["name"], "first") << server;
        EXPECT_EQ(stored("server.json"), "");
    }
}

TEST_F(ConfigManagerTest, AsksEveryUpdateServerAndThenTheShippedOnes) {
    store("server.json",
          R"({"server":{"update":["silent","gone","sold"],"gameserver":[{"id":"s1","iport":"g"}]}})");
    server.answer = [&](const RecordingServer::Batch& batch) -> std::optional<engine::HttpReply> {
        if (batch.server.starts_with("silent"))
            return std::nullopt;
        // A status of 200 is not enough: the body must be a real reply, or the next address is
        // tried.
        if (batch.server.starts_with("sold"))
            return engine::HttpReply{.status = 200, .body = "<html>This address is for sale.</html>"};
        return batch.server.starts_with("gone") ? engine::HttpReply{0} : server.replyTo(batch);
    };
    start();
    pass(10);
    Texts asked;
    for (const RecordingServer::Batch& batch : server.batches)
        asked.push_back(batch.server);
    EXPECT_EQ(asked, (Texts{"silent/update/0", "gone/update/0", "sold/update/0", "update.test:1/update/0"}));
    EXPECT_EQ(told, Texts{"entry"});
    EXPECT_TRUE(messages.boxes.empty());
}

TEST_F(ConfigManagerTest, LeavesAloneWhatItCouldNotRead) {
    store("datas/other", "");
    const Texts files{folder / "stored/server.json", folder / "stored/datas/account.txt"};
    for (const std::string& file : files)
        std::filesystem::create_symlink(file, file); // Fails for every user, as a bad disk does.
    start();
    EXPECT_EQ(config.GetLastLoginServer()["name"], "first");
    // Both writes are asked for after the files could not be read. Writing anyway would replace
    // what may still be the player's good data, so the links have to be there at the end.
    config.SaveConnectConfig();
    DBStore::SaveLastLoginAccount("anna", "secret");
    pass(0.1);
    Value memory;
    DBStore::GetAccountData([&](const Value& read) { memory = read; });
    pass(0.1);
    EXPECT_EQ(memory["accounts"][0]["password"], "secret") << "what is new serves this run";
    for (const std::string& file : files)
        EXPECT_TRUE(std::filesystem::is_symlink(file)) << file;
}

TEST_F(ConfigManagerTest, SaysSoWhenTheVersionCheckBringsNothingOfUse) {
    start();
    for (std::string_view reply :
         {R"({"r":"0"})", R"({"r":"0","cv":"","client":"0.9.997"})", R"({"r":"-1"})", "{}", "[1]"}) {
        // Replaces the whole answer, including the table versions set by the fixture. The second
        // reply names a client version but no tables, and none are stored, so it fails like the
        // rest.
        versions = *engine::parseJson(reply);
        enter();
        ASSERT_EQ(messages.boxes.size(), 1u) << reply;
        EXPECT_EQ(messages.boxes[0].content, "ERR_-1");
        EXPECT_TRUE(told.empty()) << "no game without tables";
        EXPECT_FALSE(isLocked);
        messages.press(0);
    }
}

TEST_F(ConfigManagerTest, ShowsTheShippedTextsWhileTheStoredOnesAreDamaged) {
    ship("language", "TIPS=shipped");
    start();
    enter();
    // The first text is what the server sent, the second differs in one character. It still looks
    // like a line of key and text, so the damage has to be found by comparing with what was
    // fetched.
    for (const auto& [file, shown] : {std::pair{"TIPS=提示", "提示"}, {"TIPS=提?", "shipped"}}) {
        store("language", file);
        LanguageHelper::instance().LoadFile();
        pass(0.1);
        EXPECT_EQ(LanguageHelper::T("TIPS"), shown);
    }
}

TEST_F(ConfigManagerTest, ClearsByThePackageAndRecordsTheProgramThatRuns) {
    struct Case {
        std::string_view package;
        std::string_view record;
        bool isCleared;
    };
    // Only a changed package clears. In the last case 2.1 runs over a record of 2.0; in the others
    // the packages match, and a differing client in the record does no harm.
    for (const Case& c : {
             Case{"0.9.990", R"({"client":"0.9.996","package":"0.9.990"})", false}, // A module has come.
             Case{"0.9.997", R"({"client":"0.9.998","package":"0.9.997"})", false}, // The shell refused it.
             Case{"2.0", R"({"client":"0.9.997","package":"2.0"})", false},
             Case{"2.1", R"({"client":"0.9.997","package":"2.0"})", true},
         }) {
        Edition::instance().packageVersion = c.package;
        store("datas/guide.txt", "kept");
        store("datas/configMD5.txt", c.record);
        start();
        EXPECT_EQ(stored("datas/guide.txt").empty(), c.isCleared) << c.record;
        versions.set("client", kNewerVersion);
        updates.calls.clear();
        server.batches.clear();
        enter();
        // The batches were cleared after start(), so the first one is the version check. It names
        // the version of the running program, not the client version from the record.
        EXPECT_EQ(server.batches[0].entries[0]["p"][3].text(), c.package);
        EXPECT_EQ(updates.calls, Texts{"module"}) << c.record;
    }
}

TEST_F(ConfigManagerTest, ClearsWhatAnOlderPackageHasStored) {
    for (std::string_view path : {"server.json", "ci", "datas/guide.txt", "texture/login/login.png"})
        store(path, kServerList);
    store("datas/configMD5.txt", R"({"client":"0.0.1","ci":"ci-1","cv":"old"})");
    start();
    // The server list outlives the clearing, while ci goes from both the folder and the record and
    // has to be fetched anew.
    EXPECT_EQ(engine::Files::instance().list(""), Texts{"server.json"});
    EXPECT_EQ(config.configMd5["client"], kVersion);
    EXPECT_EQ(config.configMd5["cv"], kShippedTextures);
    EXPECT_FALSE(config.configMd5.has("ci"));
}

TEST_F(ConfigManagerTest, SparesTheModuleThatMayBeRunning) {
    StageHolder::instance().runinshell = true;
    const std::string module = Edition::instance().modulePath();
    for (const std::string& path : {module, module + ".sig", std::string("ci")})
        store(path, "x");
    store("datas/configMD5.txt", R"({"client":"0.0.1"})");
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
    // Numbers are compared from the left by their digits, so 1.9.0 ranks above 1.10.0, because 9
    // beats 1. A higher first number on their side gives 2 on both systems. Below that, Android
    // gives 2 and iOS 1, and iOS also does so for 1.2.0 against 1.1.5, where only the last number
    // is higher.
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
