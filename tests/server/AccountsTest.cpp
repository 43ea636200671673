#include "server/Accounts.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Batch.h"
#include "server/Disk.h"
#include "server/SharedState.h"
#include "tests/support/TestFolder.h"

namespace {
constexpr int kCrashed = 9;
int renamesBeforeCrash = -1; // Negative: never.
} // namespace

// Stands in for the C library's, in this whole program.
extern "C" int rename(const char* from, const char* to) noexcept {
    if (renamesBeforeCrash >= 0 && renamesBeforeCrash-- == 0)
        ::_exit(kCrashed);
    return ::renameat(AT_FDCWD, from, AT_FDCWD, to);
}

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

    engine::TestFolder folder;
    std::string place = folder / "accounts";
    Accounts accounts{place};
};

TEST_F(AccountFiles, WhatCannotBeReadStopsTheStartAndIsNamed) {
    for (const std::string& path : {fileOf("anna"), place}) {
        fs::rename(path, folder / "away");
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

    for (std::string_view unlucky : {"anna", "berta"}) {
        anna.lastBatch = "anna 1"; // A present for Berta.
        anna.data.set("gold", -5);
        berta.data.set("gold", 5);
        fs::remove(fileOf(unlucky) + ".new");
        fs::create_directory(fileOf(unlucky) + ".new"); // Where it would be written.
        EXPECT_ANY_THROW(accounts.save());
        fs::remove(fileOf(unlucky) + ".new");
        EXPECT_EQ(anna.lastBatch, "") << "hers is done when it comes again";
        EXPECT_EQ(berta.lastBatch + " " + berta.lastReply, "berta 1 bought") << "hers is not";
        Accounts again(place);
        for (const Account* account : {&anna, &berta, again.find("anna"), again.find("berta")})
            EXPECT_FALSE(account->data.has("gold")) << unlucky;
    }
}

// The real save, in a process that is killed when it is about to give a file its name.
TEST_F(AccountFiles, ACrashInTheMiddleOfASaveKeepsAllOfItOrNothing) {
    const std::string pot = folder / "shared.json";
    for (int renames = 0; renames < 4; ++renames) { // The journal and three files.
        const int gift = renames + 1;
        const pid_t child = ::fork();
        if (child == 0) {
            renamesBeforeCrash = renames;
            SharedState shared(pot);
            shared.of("s1", "pot").set("gift", gift);
            for (const char* name : {"anna", "berta"})
                accounts.find(name)->data.set("gift", gift);
            shared.saveWith(accounts);
            ::_exit(0);
        }
        int status = 0;
        ::waitpid(child, &status, 0);
        ASSERT_EQ(WEXITSTATUS(status), kCrashed) << renames;
        Accounts again(place);
        const int kept = renames == 0 ? 0 : gift;
        EXPECT_EQ(SharedState(pot).of("s1", "pot")["gift"].toInt(), kept) << renames;
        for (const char* name : {"anna", "berta"})
            EXPECT_EQ(again.find(name)->data["gift"].toInt(), kept) << name << " after " << renames;
    }
}

TEST(BatchLength, IsBoundedBeforeTheLoginOnly) {
    auto isTaken = [](const std::string& session, std::size_t count) {
        const Value commands = Value::list(std::vector<Value>(count, Value::object({{"m", "U_FML"}})));
        return Batch::read("/s2/" + session + "?1:1|" + engine::percentEncode(engine::writeJson(commands)))
            .has_value();
    };
    EXPECT_TRUE(isTaken("0", 18)) << "all tables at once";
    EXPECT_FALSE(isTaken("0", 500));
    EXPECT_TRUE(isTaken("key", 500));
}

} // namespace

} // namespace server
