/*
 * Stores secrets on disk and reads them back in later runs, including runs where a file can't be
 * read, is damaged or belongs to another user. Every step goes through inNewRun(), which starts a
 * new engine on the same folders, so that what a later step finds must have come from the disk.
 * The secrets lie in the stored folder and their key in the user's folder, and both are needed to
 * read them.
 */
#include "engine/files/ProtectedStore.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/files/Files.h"
#include "tests/support/TestFolder.h"

namespace {

using namespace engine;

struct ProtectedStoreTest : testing::Test {
    TestFolder folder;

    // Each call is another run of the program on the same disk.
    void inNewRun(const std::function<void(ProtectedStore&)>& body, std::string user = "user") {
        // Lives for one call only. The folders are set before the store is first asked for, and
        // another user name means another key.
        engine::Run run;
        setTraceSink([](std::string_view, bool) {});
        Files::instance().setFolders(folder / "stored", "", folder / user);
        body(ProtectedStore::instance());
    }
};

TEST_F(ProtectedStoreTest, KeepsSecretsFromRunToRun) {
    inNewRun([](ProtectedStore& store) {
        EXPECT_FALSE(store.get("anna"));
        EXPECT_TRUE(store.set("anna", "hunter2 密码"));
        EXPECT_TRUE(store.set("otto", ""));
        EXPECT_TRUE(store.set("eve", "gone"));
        EXPECT_TRUE(store.remove("eve"));
    });
    inNewRun([](ProtectedStore& store) {
        EXPECT_EQ(store.get("anna"), "hunter2 密码");
        // An empty secret is still a secret, unlike one that was never set or was removed.
        EXPECT_EQ(store.get("otto"), "");
        EXPECT_FALSE(store.get("eve"));
    });
}

TEST_F(ProtectedStoreTest, LeavesAloneWhatItCannotRead) {
    inNewRun([](ProtectedStore& store) { EXPECT_TRUE(store.set("anna", "hunter2")); });
    // Each of the two files is made unreadable in turn.
    for (const std::string& file : {folder / "stored/datas/secrets.bin", folder / "user/.qel-secrets.key"}) {
        std::filesystem::rename(file, folder / "away");
        std::filesystem::create_symlink(file, file); // Fails for every user, as a bad disk does.
        inNewRun([](ProtectedStore& store) {
            // False says that nothing was saved, but the value can still be used until the run
            // ends.
            EXPECT_FALSE(store.set("otto", "new"));
            EXPECT_EQ(store.get("otto"), "new");
        });
        // The link is still there, so the store has not written a new file over one it could not
        // read. Putting the old file back therefore brings the old secret back.
        EXPECT_TRUE(std::filesystem::is_symlink(file));
        std::filesystem::rename(folder / "away", file);
        inNewRun([](ProtectedStore& store) { EXPECT_EQ(store.get("anna"), "hunter2"); });
    }
}

TEST_F(ProtectedStoreTest, ShowsNothingToOthers) {
    inNewRun([](ProtectedStore& store) { EXPECT_TRUE(store.set("anna", "hunter2")); });
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path())) {
        if (!entry.is_regular_file())
            continue;
        ++count;
        using Access = std::filesystem::perms;
        EXPECT_EQ(entry.status().permissions(), Access::owner_read | Access::owner_write) << entry.path();
    }
    // The secrets and the key, nothing else: no temporary file stays behind.
    EXPECT_EQ(count, 2);
    inNewRun([&](ProtectedStore&) {
        std::string locked = *Files::instance().readNow("datas/secrets.bin");
        EXPECT_EQ(locked.find("hunter2"), locked.npos);
        EXPECT_EQ(locked.find("anna"), locked.npos);
    });
    // Another user, or a damaged file: empty, and usable again.
    inNewRun([](ProtectedStore& store) { EXPECT_FALSE(store.get("anna")); }, "other");
    inNewRun([](ProtectedStore& store) {
        std::string locked = *Files::instance().readNow("datas/secrets.bin");
        // One changed bit at the end must make the whole file count as damaged, not just its last
        // entry.
        locked.back() ^= 1;
        EXPECT_TRUE(Files::instance().write("datas/secrets.bin", locked));
        EXPECT_FALSE(store.get("anna"));
        EXPECT_TRUE(store.set("anna", "new"));
    });
    inNewRun([](ProtectedStore& store) { EXPECT_EQ(store.get("anna"), "new"); });
}

} // namespace
