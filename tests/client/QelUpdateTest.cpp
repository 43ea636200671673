/*
 * Checks which of two program modules runNewestModule starts: the shipped one or the one in
 * storage. The fixture writes an edition.json with a public key into the shipped folder, and put()
 * builds small modules signed with the matching key. Each returns an exit code of its own, so the
 * value returned by runNewestModule tells which one ran.
 */
#include "client/QelUpdate.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "client/Basics.h"
#include "engine/base/Json.h"
#include "engine/files/DiskFile.h"
#include "tests/support/BuildModule.h"
#include "tests/support/TestFolder.h"
#include "tests/support/TestSigner.h"

namespace client {

namespace {

struct QelUpdateTest : testing::Test {
    QelUpdateTest() {
        for (const std::string& place : {folders.shipped, folders.storage})
            std::filesystem::create_directories(place);
        // The key against which signatures have to hold; it lies in the shipped folder.
        const Value edition = Value::object({{"platform", "ZN"}, {"publicKey", maker.publicKey()}});
        std::ofstream(folders.shipped + "/edition.json") << engine::writeJson(edition);
    }

    // A program whose exit code tells which one ran.
    std::string put(const std::string& place, int exitCode, std::string_view version) {
        const std::string file = place + "/PLATFORM_ZN.module";
        // The constant named bare holds the mark with no version behind it, so a search for the
        // version must not be content with the first mark it meets.
        buildModule(file, "extern \"C\" int startQel() { return " + std::to_string(exitCode) +
                              "; } const char* bare = \"QEL-PROGRAM-VERSION:\"; "
                              "const char* mark = \"QEL-PROGRAM-VERSION:" +
                              std::string(version) + "\";");
        // Signs the bytes of the finished module, so this has to follow the build.
        std::ofstream(file + ".sig") << maker.sign(*engine::disk::read(file));
        return file;
    }

    // Must stay above folders, whose initialiser uses it.
    engine::TestFolder folder;
    engine::TestSigner maker;
    ProgramFolders folders{folder / "shipped", folder / "stored", folder / "user"};
};

TEST_F(QelUpdateTest, RunsTheNewestModuleThatIsSigned) {
    EXPECT_EQ(runNewestModule(folders), EXIT_FAILURE);
    put(folders.shipped, 21, "0.9.997");
    EXPECT_EQ(runNewestModule(folders), 21);
    put(folders.storage, 20, "0.9.996");
    EXPECT_EQ(runNewestModule(folders), 21) << "an update from before this package";
    const std::string update = put(folders.storage, 22, "0.9.998");
    EXPECT_EQ(runNewestModule(folders), 22);

    // The appended bytes no longer fit the signature, so the older shipped module runs.
    std::ofstream(update, std::ios::app) << "changed";
    EXPECT_EQ(runNewestModule(folders), 21) << "the game goes on with what it had";
    // The key must not come from the storage folder: whoever can write there could sign anything.
    const engine::TestSigner stranger;
    // Now the signature fits the changed file, but by a stranger's key, which the storage folder
    // offers as well.
    std::ofstream(update + ".sig") << stranger.sign(*engine::disk::read(update));
    std::ofstream(folders.storage + "/edition.json")
        << engine::writeJson(Value::object({{"publicKey", stranger.publicKey()}}));
    EXPECT_EQ(runNewestModule(folders), 21);
}

} // namespace

} // namespace client
