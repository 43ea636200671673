/*
 * Reads and writes files in temporary folders and checks how stored files cover shipped ones,
 * which paths are refused and what is left after a failure. The fixture points the engine at three
 * folders and puts two shipped files there. Reads answer later, through the work queue, while
 * writing, listing, renaming and removing answer at once.
 */
#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Run.h"
#include "engine/base/WorkQueue.h"
#include "tests/support/TestFolder.h"

namespace {

using namespace engine;
using Place = Files::Place;

struct FilesTest : testing::Test {
    // Declared before the run, so the folder goes only after the run has ended.
    TestFolder folder;
    engine::Run run;
    Files& files = Files::instance();

    FilesTest() {
        files.setFolders(folder / "stored", folder / "shipped", folder / "user");
        std::filesystem::create_directories(folder / "shipped/datas");
        // Starts with a UTF-8 byte order mark, which readText must drop: the tests expect the bare
        // word.
        std::ofstream(folder / "shipped/datas/a.txt") << "\xEF\xBB\xBFshipped";
        std::ofstream(folder / "shipped/b.txt") << "b";
        WorkQueue::instance().setWaits(true);
    }
    std::string text(std::string_view path, Place place = Place::StoredOrShipped) {
        std::string answer = "none";
        files.readText(
            path, [&](Result<std::string> bytes) { answer = bytes ? *bytes : "failed"; }, place);
        // The answer may not come inside the call. It is delivered below, before the local string
        // that the callback writes to is gone.
        EXPECT_EQ(answer, "none");
        WorkQueue::instance().deliver();
        return answer;
    }
};

TEST_F(FilesTest, AStoredFileLiesOverTheShippedOne) {
    EXPECT_EQ(text("datas/a.txt"), "shipped");
    ASSERT_TRUE(files.write("datas/a.txt", "stored"));
    EXPECT_EQ(text("datas/a.txt"), "stored");
    EXPECT_EQ(text("datas/a.txt", Place::Shipped), "shipped");
    // The file exists in both places but is listed once.
    EXPECT_EQ(files.list("", Place::StoredOrShipped), (std::vector<std::string>{"b.txt", "datas/a.txt"}));
    EXPECT_EQ(files.list("datas"), std::vector<std::string>{"datas/a.txt"});
    // Removes the stored folder with all it holds. The shipped file underneath is untouched and
    // shows again.
    EXPECT_TRUE(files.remove("datas"));
    EXPECT_EQ(text("datas/a.txt"), "shipped");
    EXPECT_EQ(text("gone.txt"), "failed");
    EXPECT_EQ(text("datas"), "failed");
}

TEST_F(FilesTest, RefusesPathsThatLeaveTheirFolder) {
    std::ofstream(folder / "secret.txt") << "secret";
    // Empty, absolute, climbing, with a drive letter or with a backslash. The fourth one goes down
    // one folder and up two, so looking at the start of a path is not enough.
    for (std::string path :
         {"", "/etc/passwd", "../secret.txt", "datas/../../secret.txt", "c:\\a", "c:a", "a\\b"}) {
        EXPECT_FALSE(Files::isSafe(path)) << path;
        EXPECT_EQ(text(path), "failed") << path;
        EXPECT_FALSE(files.write(path, "x")) << path;
        EXPECT_FALSE(files.append(path, "x")) << path;
        EXPECT_FALSE(files.remove(path)) << path;
        EXPECT_FALSE(files.rename("b.txt", path)) << path;
        EXPECT_FALSE(files.exists(path)) << path;
    }
    EXPECT_TRUE(files.list("..").empty());
    EXPECT_FALSE(files.write("b.txt", "x", Place::Shipped));
    EXPECT_TRUE(std::filesystem::exists(folder / "secret.txt"));
}

TEST_F(FilesTest, AFailedWriteLeavesTheOldFile) {
    ASSERT_TRUE(files.write("store/bag.txt", "old"));
    // A folder in the way of the temporary file: the write can't even begin.
    std::filesystem::create_directories(folder / "stored/store/bag.txt.unfinished/x");
    EXPECT_FALSE(files.write("store/bag.txt", "new"));
    EXPECT_EQ(text("store/bag.txt"), "old");
    // A file where a folder is needed.
    EXPECT_FALSE(files.write("store/bag.txt/deeper.txt", "new"));
    EXPECT_EQ(text("store/bag.txt"), "old");
}

TEST_F(FilesTest, AppendsAndRenames) {
    EXPECT_TRUE(files.append("log/a.txt", "one "));
    EXPECT_TRUE(files.append("log/a.txt", "two"));
    EXPECT_TRUE(files.rename("log/a.txt", "new/b.txt"));
    // The source has moved away already, so this fails and must leave the moved file as it is.
    EXPECT_FALSE(files.rename("log/a.txt", "new/c.txt"));
    EXPECT_EQ(text("new/b.txt"), "one two");
    // Without a place only stored files are listed: the shipped b.txt is missing here.
    EXPECT_EQ(files.list(""), std::vector<std::string>{"new/b.txt"});
}

} // namespace
