/*
 * Takes a player through updates of the program and of its pictures, with files that were tampered
 * with, cut off or damaged on the disk. A test puts versions.json and the files into the practice
 * server's folder, enter() logs in and thereby sets off the download, and the next start() shows
 * which files are in use. Whatever fails its check must lead to kRetry and must not be stored as a
 * module. The fixture's signer and its public key belong together, so start() has to come before
 * enter().
 */
#include <gtest/gtest.h>

#include <fstream>

#include "client/Edition.h"
#include "client/MenuBtnEnum.h"
#include "client/StageHolder.h"
#include "client/managers/TextureManager.h"
#include "engine/app/Device.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/display/Bitmap.h"
#include "engine/files/DiskFile.h"
#include "engine/files/Files.h"
#include "tests/support/BuildModule.h"
#include "tests/support/OtherVersions.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/TestSigner.h"

namespace client {

namespace {

using namespace std::string_literals;

constexpr std::string_view kRetry = "再试一次";
constexpr std::string_view kModule = "PLATFORM_ZN_99_0_0.module";
constexpr std::string_view kPack = "textureAndroid_texture_0123456789abcdef0123456789abcdef";
constexpr std::string_view kPicture = "common/bg1.atf";
// Narrower than the shipped picture, so the width alone tells which of the two was loaded.
constexpr int kPictureWidth = 48;

// A player whose practice server has updates in its folder, signed by their maker.
struct UpdateRoad : testing::Test {
    void start() {
        ASSERT_TRUE(player.start());
        StageHolder::instance().runinshell = true;
        Edition::instance().publicKey = maker.publicKey();
    }
    void enter() {
        ASSERT_TRUE(player.tap("enter"));
        ASSERT_TRUE(player.fill("anna"));
        ASSERT_TRUE(player.tap("登录"));
    }
    // Writes versions.json as a whole. A test that offers a program and still wants its pictures
    // has to name both client and cv.
    void offerVersions(Value versions) { player.offer("versions.json", engine::writeJson(versions)); }

    // A program whose exit code tells that it ran.
    std::string buildModule(int exitCode) {
        // The leading colons below call the helper outside the class; without them the name would
        // mean this very method, which takes a single number.
        const std::string file = folder / "new.module";
        ::buildModule(file, "extern \"C\" int startQel() { return " + std::to_string(exitCode) + "; }");
        // The version text is added behind the built file, and callers sign the two together.
        return *engine::disk::read(file) + "QEL-PROGRAM-VERSION:99.0.0";
    }
    // Gives an empty path as long as no module has been stored.
    static std::string storedModule() {
        return engine::Files::instance().find(Edition::instance().modulePath(), engine::Files::Place::Stored);
    }

    engine::TestFolder folder;
    engine::TestSigner maker;
    PlayDriver player;
};

TEST_F(UpdateRoad, UpdatesAreUsedAtTheNextStartAndTamperedOnesNever) {
    start();
    const std::string module = buildModule(22);
    offerVersions(Value::object({{"client", kNewerVersion}}));
    // The signature is made for the unchanged module, so the file offered next does not match it.
    player.offer(std::string(kModule) + ".sig", maker.sign(module));
    player.offer(kModule, module + "tampered");
    enter();
    ASSERT_TRUE(player.sees(kRetry));
    EXPECT_EQ(storedModule(), "");
    player.offer(kModule, module);
    ASSERT_TRUE(player.tap(kRetry));
    ASSERT_TRUE(player.tap("确定"));
    EXPECT_TRUE(player.app().isExiting()) << "the program starts again";
    // The test does not go through the restart itself but runs the stored module directly. An exit
    // code of 22 can come from startQel() alone, as built above.
    engine::Result<int> code =
        engine::Device::instance().runModule(storedModule(), maker.publicKey(), "startQel");
    ASSERT_TRUE(code) << code.reason();
    EXPECT_EQ(*code, 22);

    start();
    // A square of 48 by 48 points with four bytes each, 9216 bytes in all. It is a PNG although
    // its name ends in atf.
    const std::string picture = engine::encodePng(
        {kPictureWidth, kPictureWidth, 0, std::vector<std::uint8_t>(4 * kPictureWidth * kPictureWidth, 255)});
    const std::string address = "texture_version/" + std::string(kPack);
    // The list writes the path with a backslash, while the file is offered and stored with a
    // slash, so the client has to convert it. Each entry is the md5 sum, a comma and the size in
    // bytes.
    const Value files =
        Value::object({{"common\\bg1.atf", engine::md5(picture) + "," + std::to_string(picture.size())}});
    offerVersions(Value::object({{"cv", kPack}}));
    player.offer(address + ".txt", engine::writeJson(Value::object({{"md5", kPack}, {"data", files}})));
    player.offer(address + "/" + std::string(kPicture), picture + "tampered");
    enter();
    ASSERT_TRUE(player.sees(kRetry));
    player.offer(address + "/" + std::string(kPicture), picture);
    ASSERT_TRUE(player.tap(kRetry));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::CREATE_USER)) << "the login follows at once";

    start();
    EXPECT_EQ(TextureManager::GetGlobalTexture("bg1")->width(), kPictureWidth);

    // Spoils the stored copy behind the client's back; the next start must fall back to the
    // shipped picture.
    ASSERT_TRUE(
        engine::Files::instance().write("textureAndroid/texture/" + std::string(kPicture), "damaged"));
    start();
    ASSERT_TRUE(TextureManager::GetGlobalTexture("bg1"));
    EXPECT_GT(TextureManager::GetGlobalTexture("bg1")->width(), kPictureWidth) << "the shipped one";
}

TEST_F(UpdateRoad, GoesOnAfterTheLineBrokeOrTheProgramEndedHalfway) {
    start();
    // Sets the switch anew at each command, so that C_GET is the one whose reply is cut.
    player.onCommand = [&](const PlayDriver::Command& command) {
        player.cutsReplies = command.name == "C_GET";
    };
    enter();
    ASSERT_TRUE(player.sees("重试")) << "half of the tables are none";
    // The hook goes as well, or it would cut the next C_GET again.
    player.onCommand = {};
    player.cutsReplies = false;

    const std::string picture = engine::encodePng(
        {kPictureWidth, kPictureWidth, 0, std::vector<std::uint8_t>(4 * kPictureWidth * kPictureWidth, 255)});
    const std::string address = "texture_version/" + std::string(kPack);
    Value files = Value::object();
    // Three names share the same bytes, because only the number of files that arrive matters.
    for (const std::string& name : {std::string(kPicture), "common/new1.png"s, "common/new2.png"s}) {
        files.set(name, engine::md5(picture) + "," + std::to_string(picture.size()));
        player.offer(address + "/" + name, picture);
    }
    player.offer(address + ".txt", engine::writeJson(Value::object({{"md5", kPack}, {"data", files}})));
    offerVersions(Value::object({{"cv", kPack}}));
    // Counts how many of the listed files are stored, from 0 to 3.
    auto arrived = [&] {
        int count = 0;
        for (const auto& [name, sum] : files.entries())
            count += engine::Files::instance().exists("textureAndroid/texture/" + name,
                                                      engine::Files::Place::Stored);
        return count;
    };
    start();
    // Slows the answers down, so that there is a moment when some files have arrived and others
    // have not.
    player.serverSeconds = 0.2;
    enter();
    ASSERT_TRUE(player.waitFor([&] { return arrived() > 0; }));
    player.cutsReplies = true;
    ASSERT_TRUE(player.sees(kRetry));
    EXPECT_LT(arrived(), 3);

    player.cutsReplies = false;
    // Starting again stands for a program that ended halfway; the login must fetch what is still
    // lacking.
    start();
    ASSERT_TRUE(player.arriveHome("anna"));
    EXPECT_EQ(arrived(), 3);
    EXPECT_EQ(TextureManager::GetGlobalTexture("bg1")->width(), kPictureWidth);

    start();
    const std::string module = buildModule(22);
    offerVersions(Value::object({{"client", kNewerVersion}, {"cv", kPack}}));
    player.offer(kModule, module);
    player.offer(std::string(kModule) + ".sig", maker.sign(module));
    enter();
    // The line breaks once C_VER has been sent, so that the module which follows is cut.
    ASSERT_TRUE(player.waitFor([&] { return player.commands.back().name == "C_VER"; }));
    player.cutsReplies = true;
    ASSERT_TRUE(player.sees(kRetry));
    EXPECT_EQ(storedModule(), "");
    player.cutsReplies = false;
    ASSERT_TRUE(player.tap(kRetry));
    ASSERT_TRUE(player.tap("确定"));
    // Compares every byte, so a half-loaded rest from the first try would show.
    EXPECT_EQ(*engine::disk::read(storedModule()), module);
}

} // namespace

} // namespace client
