/*
 * Runs the bake program as a process of its own on a copy of the shipped pack, and checks what it
 * makes, keeps and removes. Before each test the fixture copies the pack into a fresh folder, so a
 * test may delete or add files there while the shipped folder stays untouched as the standard to
 * compare with.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "tests/support/Paths.h"
#include "tests/support/TestFolder.h"

namespace {

namespace fs = std::filesystem;

const fs::path kShipped = buildPath("shipped");

bool bake(const fs::path& folder) {
    const std::string command = quoted(buildPath("content/bake")) + ' ' + quoted(sourcePath("content")) +
                                ' ' + quoted(folder.string());
    return std::system(command.c_str()) == 0;
}

std::string bytesOf(const fs::path& path) {
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return bytes.str();
}

// Starts from what the build has baked, so that only the files in question are made.
class BakeTest : public testing::Test {
protected:
    void SetUp() override { fs::copy(kShipped, m_folder, fs::copy_options::recursive); }

    engine::TestFolder m_own;
    // Must stay below m_own, because members are initialised in the order of their declaration and
    // this one asks m_own for its path.
    const fs::path m_folder = m_own.path();
};

} // namespace

TEST_F(BakeTest, MakesAMissingFileAgainWithTheSameBytesAndLeavesTheOthers) {
    const fs::path lost = "textureAndroid/texture/login/login.atf";
    const fs::path kept = "textureAndroid/texture/common/bg1.atf";
    const auto before = fs::last_write_time(m_folder / kept);
    fs::remove(m_folder / lost);
    ASSERT_TRUE(bake(m_folder));
    EXPECT_EQ(bytesOf(m_folder / lost), bytesOf(kShipped / lost));
    EXPECT_EQ(fs::last_write_time(m_folder / kept), before);
}

TEST_F(BakeTest, RemovesWhatNoRecipeMakesAnyMore) {
    // The record gets a line that names old.png under a recipe that does not exist, and the file
    // itself is put beside it, so both halves of an outdated result are there.
    std::ofstream(m_folder / ".baked", std::ios::app) << "0\told recipe\told.png\n";
    std::ofstream(m_folder / "old.png") << "old";
    ASSERT_TRUE(bake(m_folder));
    EXPECT_FALSE(fs::exists(m_folder / "old.png"));
}
