/*
 * Runs the account store against real files in a temporary folder and breaks the disk on purpose,
 * at a start, at a save, or between the two. An account sits in a file named by the MD5 of its
 * name. A save first writes beside it, to the same path with ".new" added, and a journal called
 * "saving" names the waiting files that the next start may take. Opening a second store on the
 * same folder shows what a restart would find.
 */
#include "server/Accounts.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Disk.h"
#include "tests/support/TestFolder.h"

namespace server {

namespace {

namespace fs = std::filesystem;

struct AccountFiles : testing::Test {
    AccountFiles() {
        accounts.create("anna", "secret");
        accounts.create("berta", "secret");
        accounts.save();
    }
    std::string fileOf(std::string_view name) const { return place + "/" + engine::md5(name) + ".json"; }

    // Built from top to bottom: place is derived from the folder, and the store opens on place, so
    // these three can't change their order.
    engine::TestFolder folder;
    std::string place = folder / "accounts";
    Accounts accounts{place};
};

TEST_F(AccountFiles, WhatCannotBeReadStopsTheStartAndIsNamed) {
    for (const std::string& path : {fileOf("anna"), place}) {
        fs::rename(path, folder / "away");
        // A link to itself can't be resolved, so opening it gives an error other than "no such
        // file", which a start could take for an account or a folder that was never there.
        fs::create_symlink(path, path); // Fails for every user, as a bad disk does.
        EXPECT_THAT([&] { Accounts again(place); },
                    testing::ThrowsMessage<std::exception>(testing::HasSubstr(path)));
        ASSERT_TRUE(fs::is_symlink(path)) << "it stays where it is";
        fs::remove(path);
        fs::rename(folder / "away", path);
    }
    EXPECT_EQ(Accounts(place).all().size(), 2u);
}

TEST_F(AccountFiles, AFileThatWasNotLoadedIsNeverWrittenOver) {
    // Appears after the store was loaded, so the store knows nothing of it when it makes its own
    // clara.
    disk::write(fileOf("clara"), "brought back while the server ran");
    accounts.create("clara", "secret");
    EXPECT_ANY_THROW(accounts.save());
    EXPECT_EQ(disk::read(fileOf("clara")), "brought back while the server ran");
    EXPECT_FALSE(accounts.find("clara"));
}

TEST_F(AccountFiles, AFailedSaveUndoesOneBatchForAllAndForgetsNoOther) {
    Account& anna = *accounts.find("anna");
    Account& berta = *accounts.find("berta");
    berta.lastBatch = "berta 1";
    berta.lastReply = "bought";
    accounts.save();

    // Each of the two files fails in turn, so the result can't depend on which one the save writes
    // first.
    for (std::string_view unlucky : {"anna", "berta"}) {
        anna.lastBatch = "anna 1"; // Anna gives Berta five pieces of gold.
        anna.data.set("gold", -5);
        berta.data.set("gold", 5);
        fs::remove(fileOf(unlucky) + ".new");
        fs::create_directory(fileOf(unlucky) + ".new"); // The new file can't be written here.
        EXPECT_ANY_THROW(accounts.save());
        fs::remove(fileOf(unlucky) + ".new");
        // The references from before the failed save are still used here, so undoing must restore
        // these accounts in place and not replace them.
        EXPECT_EQ(anna.lastBatch, "") << "hers is done when it comes again";
        EXPECT_EQ(berta.lastBatch + " " + berta.lastReply, "berta 1 bought") << "hers is not";
        Accounts again(place);
        for (const Account* account : {&anna, &berta, again.find("anna"), again.find("berta")})
            EXPECT_FALSE(account->data.has("gold")) << unlucky;
    }
}

TEST_F(AccountFiles, AStartBelievesAJournalOnlyAsFarAsItVouches) {
    const std::string file = fileOf("anna");
    const std::string name = fs::path(file).filename();
    const std::string before = *disk::read(file);
    const std::string after = engine::replaceAll(before, "anna", "clara");
    struct Case {
        std::string journal;
        std::string waiting;
        bool isTaken;
    };
    // A journal line is an optional sum, a space and the file name. Without a sum the whole text
    // is taken, but an empty file or its first 50 characters are not. With a sum the waiting text
    // must match it: the sum of the old text vouches for nothing, and anna stays.
    for (const Case& c :
         {Case{"", after, true}, // Earlier versions wrote no sums.
          Case{"", "", false}, Case{"", after.substr(0, 50), false},
          Case{engine::md5(after) + ' ', after, true}, Case{engine::md5(before) + ' ', after, false}}) {
        disk::write(file, before);
        disk::write(file + ".new", c.waiting);
        disk::write(place + "/saving", c.journal + name + '\n');
        Accounts again(place);
        EXPECT_EQ(again.find("clara") != nullptr, c.isTaken) << c.journal << c.waiting;
        EXPECT_EQ(again.find("anna") == nullptr, c.isTaken) << c.journal << c.waiting;
        EXPECT_FALSE(disk::read(place + "/saving"));
    }
}

} // namespace

} // namespace server
