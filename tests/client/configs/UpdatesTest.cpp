/*
 * Runs the game's update check against servers that live in memory: one handler answers commands,
 * the other serves files from a map and logs each path it is asked for. A test fills the map with
 * `offer` or by hand, calls `enter` to run the check, and then compares the logged paths, the
 * login counter, the lock flag and what was stored on disk. `versions`, `pack`, `files` and the
 * disk carry over from one step of a test to the next, so the steps build on each other and cannot
 * be reordered freely.
 */
#include "client/configs/Updates.h"

#include <filesystem>
#include <map>

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/TextureDownloads.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"
#include "tests/support/GameTest.h"
#include "tests/support/OtherVersions.h"
#include "tests/support/TestSigner.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

constexpr std::string_view kRetry = "再试一次";
const std::string kModule = "PLATFORM_ZN_99_0_0.module";
// The version stands inside the program's own bytes, apart from the file name. That lets a test
// offer a correctly signed 0.0.1 program under the 99.0.0 name.
const std::string kOldProgram = "QEL-PROGRAM-VERSION:0.0.1 and code";
const std::string kNewProgram = "QEL-PROGRAM-VERSION:99.0.0 and code";

// A content server that holds what a test puts there, and an update server that asks for it.
struct UpdatesTest : GameTest {
    UpdatesTest() {
        run.create<UpdateService, Updates>();
        Edition::instance().contentServer = "http://content.test/";
        Edition::instance().publicKey = maker.publicKey();
        server.file = [this](const std::string& address) {
            asked.push_back(address.substr(Edition::instance().contentServer.size()));
            auto found = files.find(asked.back());
            return found == files.end() ? engine::HttpReply{404} : engine::HttpReply{200, found->second};
        };
        server.reply = [this](const std::string& command, const Value&) {
            // `versions` is read when the request comes, so a test may change it at any time
            // before `enter`. Any other command gets one fixed reply with "r" set to "0".
            return command == "C_VER" ? versions : Value::object({{"r", "0"}, {"d", "{\"a\":\"b\"}"}});
        };
    }

    void SetUp() override {
        openGame();
        config.StartLoad();
        config.SetHandel([this] { ++logins; }, [] {}, [](const std::string&) {});
        // The first handler sets the flag and the second clears it, so a flag that is still true
        // means that the update has not yet given the game back.
        config.SetUpdateHandel([this] { isLocked = true; }, [this] { isLocked = false; });
        pass(1);
    }

    void enter() {
        config.StartCheckServerConfig();
        pass(2);
    }

    // Puts a file into the pack that the update server names.
    void offer(const std::string& path, const std::string& text) {
        // Calls add up: `pack` keeps the earlier entries and the list is written anew each time,
        // while a repeated path replaces its own entry.
        versions.set("cv", "new");
        files["texture_version/new/" + path] = text;
        // The list names files with backslashes although they are served under slashes:
        // "inn/new.txt" is listed as "inn\new.txt". The value is the digest and the size in bytes,
        // so the text "added" gives an entry that ends in ",5".
        pack.set(engine::replaceAll(path, "/", "\\"), engine::md5(text) + "," + std::to_string(text.size()));
        files["texture_version/new.txt"] = engine::writeJson(Value::object({{"md5", "new"}, {"data", pack}}));
    }

    // Gives "none" for a file that cannot be read, so that absence and content can be compared in
    // the same way.
    std::string stored(const std::string& path, engine::Files::Place place = engine::Files::Place::Stored) {
        engine::Result<std::string> text = engine::Files::instance().readNow(path, place);
        return text ? *text : "none";
    }

    // Its public key goes into the edition in the constructor, which is why signatures made here
    // are accepted by the game.
    engine::TestSigner maker;
    ConfigManager& config = ConfigManager::instance();
    Value versions = Value::object({{"r", "0"}, {"cv", ""}, {"client", kVersion}, {"ci", "1"}});
    Value pack = Value::object();
    std::map<std::string, std::string> files;
    Texts asked;
    int logins = 0;
    bool isLocked = false;
};

TEST_F(UpdatesTest, FetchesWhatIsNewInThePackAndGoesOnWhereItStopped) {
    offer("login/login.xml", "<changed/>");
    offer("inn/new.txt", "added");
    // The list still names this file but the server now answers 404, so the first check ends with
    // one of the two files stored.
    files.erase("texture_version/new/login/login.xml");
    enter();
    EXPECT_EQ(logins, 0);
    EXPECT_TRUE(isLocked);
    savePicture("texture-update");
    EXPECT_TRUE(tapText("取消"));
    pass(0.5);
    EXPECT_FALSE(isLocked) << "the player may try again later";

    config.StartLoad(); // After another start, the files that had arrived are still there.
    pass(0.5);
    asked.clear();
    // Puts the erased file back. Its entry in the list stays the same, because path and text are
    // the same.
    offer("login/login.xml", "<changed/>");
    enter();
    // "inn/new.txt" is not asked for again, since it was kept from the first attempt.
    EXPECT_EQ(asked, (Texts{"texture_version/new.txt", "texture_version/new/login/login.xml"}));
    EXPECT_EQ(logins, 1);
    EXPECT_FALSE(isLocked);
    EXPECT_EQ(stored(TextureDownloads::storedPath("login/login.xml")), "<changed/>");
    EXPECT_EQ(stored(TextureDownloads::storedPath("inn/new.txt")), "added");
    EXPECT_EQ(config.configMd5["cv"], "new");
    EXPECT_EQ(stored("texturemd5.txt"), files["texture_version/new.txt"]);

    asked.clear();
    // The stored "cv" now equals the server's, so not even the list is fetched and the login
    // follows directly.
    enter();
    EXPECT_EQ(asked, Texts{});
    EXPECT_EQ(logins, 2);
}

TEST_F(UpdatesTest, RefusesAPackThatCannotBeReadOrLeavesItsFolder) {
    offer("a.txt", "a");
    const std::string good = files["texture_version/new.txt"];
    // Three kinds of bad list: no JSON at all, JSON without "data", and a readable list whose path
    // climbs out of the folder. The four backslashes become two in the JSON text and one in the
    // path, which gives "..\a.txt".
    for (const std::string& list : {std::string("<html>"), std::string("{\"md5\":\"new\"}"),
                                    engine::replaceAll(good, "a.txt", "..\\\\a.txt")}) {
        files["texture_version/new.txt"] = list;
        enter();
        EXPECT_EQ(logins, 0) << list;
        EXPECT_FALSE(isLocked);
        ASSERT_TRUE(MessageBoxManager::instance().topBox()) << list;
        // The box has to be closed before the next round, or the check for a touchable stage below
        // would fail.
        MessageBoxManager::instance().topBox()->autoClick();
        pass(0.5);
        EXPECT_TRUE(app.gameStage().isTouchable());
    }
    EXPECT_EQ(stored("textureAndroid/a.txt"), "none");
    // The good list must pass after three refusals, which shows that a refusal leaves nothing
    // behind that blocks a later attempt.
    files["texture_version/new.txt"] = good;
    enter();
    EXPECT_EQ(logins, 1);
}

TEST_F(UpdatesTest, RunsOnlyModulesThatTheirMakerHasSigned) {
    const std::string path = Edition::instance().modulePath();
    versions.set("client", kNewerVersion);
    enter();
    EXPECT_TRUE(tapText("确定")) << "only the shell can take a new module";
    EXPECT_EQ(asked, Texts{});

    StageHolder::instance().runinshell = true;
    // The signature is valid for another text, so it does not fit the file that is served.
    files[kModule] = "changed on its way";
    files[kModule + ".sig"] = maker.sign(kNewProgram);
    pass(0.5);
    enter();
    // Looks for the prefix instead of the full name, so a partly written or renamed module would
    // be noticed too.
    for (const std::string& file : engine::Files::instance().list(""))
        EXPECT_FALSE(file.starts_with("PLATFORM_")) << file;
    EXPECT_EQ(config.configMd5["client"], kVersion);
    EXPECT_FALSE(isLocked);

    // Here the signature does fit. What gives the file away is the 0.0.1 inside it, while the
    // server announced 99.0.0.
    files[kModule] = kOldProgram;
    files[kModule + ".sig"] = maker.sign(kOldProgram);
    EXPECT_TRUE(tapText(kRetry));
    pass(2);
    EXPECT_EQ(stored(path), "none") << "an old one under a new name";

    files[kModule] = kNewProgram;
    files[kModule + ".sig"] = maker.sign(kNewProgram);
    EXPECT_TRUE(tapText(kRetry));
    pass(2);
    EXPECT_EQ(stored(path), kNewProgram);
    // Comparing with a second signature works because signing the same text again gives the same
    // bytes.
    EXPECT_EQ(stored(path + ".sig"), maker.sign(kNewProgram));
    EXPECT_TRUE(tapText("确定"));
    EXPECT_TRUE(app.isExiting()) << "the program starts again";
}

TEST_F(UpdatesTest, NamesAFullDiskAndLetsThePlayerInWithoutTheUpdate) {
    // Takes the path of the file whose writing is to fail. A folder already stands at the name
    // used for the unfinished download, so the write is refused just as on a full disk. The folder
    // is left there for the rest of the test.
    auto playAnyway = [this](const std::string& refused) {
        const std::string file = folder / ("stored/" + refused);
        std::filesystem::create_directories(file + ".part.unfinished"); // Where it would be written.
        enter();
        EXPECT_TRUE(findText(app.gameStage(), LanguageHelper::T("CONFIG_MANGER_DISK_FULL"))) << refused;
        savePicture("disk-full");
        EXPECT_TRUE(tapText(LanguageHelper::T("CONFIG_MANGER_PLAY_ANYWAY")));
        pass(1);
        EXPECT_FALSE(isLocked);
    };
    offer("login/login.atf", "does not fit");
    offer("login/login.xml", "fits");
    playAnyway(TextureDownloads::storedPath("login/login.atf"));
    EXPECT_EQ(logins, 1);
    // The .xml could be written, but it describes the picture in the .atf, which could not.
    // Neither may be put in place alone.
    EXPECT_EQ(stored(TextureDownloads::storedPath("login/login.xml")), "none") << "half an atlas";

    StageHolder::instance().runinshell = true;
    versions.set("client", kNewerVersion);
    files[kModule] = kNewProgram;
    files[kModule + ".sig"] = maker.sign(kNewProgram);
    // The module is first written under its own name plus ".new", so that is the name to block.
    playAnyway(Edition::instance().modulePath() + ".new");
    EXPECT_EQ(logins, 2);
}

TEST_F(UpdatesTest, DropsWhatIsDamagedInThePackAndFetchesItAgain) {
    const Texts atlas{"login/login.atf", "login/login.xml"};
    for (const std::string& path : {atlas[0], atlas[1], std::string("inn/sound.txt")})
        offer(path, "new " + path);
    enter();
    engine::Files& disk = engine::Files::instance();
    const std::string picture = TextureDownloads::storedPath(atlas[0]);
    struct Case {
        std::string_view what;
        std::function<bool()> damage;
        std::size_t fetched; // The number of files, with the list.
    };
    // The intact pack needs no request. Damage to one atlas file costs 3: the list and both atlas
    // files, while the sound file stays. A list that cannot be read costs 4, as then all three
    // files are fetched with it. Each round ends with a whole pack, from which the next one
    // starts.
    for (const Case& c : {Case{"nothing", [] { return true; }, 0},
                          Case{"changed", [&] { return disk.write(picture, "new login/logon.atf"); }, 3},
                          Case{"lost", [&] { return disk.remove(picture); }, 3},
                          Case{"list", [&] { return disk.write("texturemd5.txt", "{\"md"); }, 4}}) {
        SCOPED_TRACE(c.what);
        ASSERT_TRUE(c.damage());
        config.StartLoad(); // As at the next start.
        pass(0.5);
        // Looks before the check runs: the start itself has to drop the damaged atlas, and both
        // halves go even if one was intact.
        for (const std::string& path : atlas)
            EXPECT_EQ(stored(TextureDownloads::storedPath(path)) == "none", c.fetched > 0) << path;
        asked.clear();
        enter();
        EXPECT_EQ(asked.size(), c.fetched);
        EXPECT_EQ(stored(picture), "new login/login.atf");
    }
}

TEST_F(UpdatesTest, KeepsAPackageForThePlayerToInstall) {
    // This reply carries "-11" and the address of a whole package instead of version fields.
    versions = Value::object({{"r", "-11"}, {"url", "http://content.test/game.apk"}});
    files["game.apk"] = "package";
    files["game.apk.sig"] = maker.sign("package");
    enter();
    EXPECT_TRUE(tapText("确定"));
    pass(1);
    // The package goes to the user's place and not among the game's own stored files.
    EXPECT_EQ(stored("newqelgame.apk", engine::Files::Place::User), "package");
    pass(0.5);
    EXPECT_TRUE(tapText("确定"));
    EXPECT_TRUE(app.isExiting());
}

} // namespace

} // namespace client
