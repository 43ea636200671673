/*
 * Checks stored files, file lookups and the list of remembered accounts. Answers come through
 * callbacks, so the helpers of the fixture let a little time pass and then hand the result on as
 * plain text. Files have two places, shipped and stored, and the tests show which one wins and
 * when an earlier lookup decides. For accounts, the names and the secrets take separate ways,
 * which the tests follow through the list and the files on disk.
 */
#include "client/utils/DBStore.h"

#include <filesystem>
#include <fstream>

#include "client/utils/FilePathEnum.h"
#include "engine/base/Json.h"
#include "engine/files/ProtectedStore.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

class DBStoreTest : public ClientTest {
protected:
    std::string read(std::string_view path) {
        // This text survives if the callback does not run, which tells that case from the empty
        // answer for a missing file.
        std::string text = "no answer";
        DBStore::GetDB(path, [&](const std::string& found) { text = found; });
        pass(0.1);
        return text;
    }

    // "account password token" of each account that is remembered.
    std::vector<std::string> accounts() {
        std::vector<std::string> found;
        DBStore::GetAccountData([&](const Value& memory) {
            for (const Value& entry : memory["accounts"].items())
                found.push_back(entry["account"].toText() + " " + entry["password"].toText() + " " +
                                entry["parmas"]["token"].toText());
        });
        pass(0.1);
        return found;
    }

    void login(std::string account, std::string password, std::string token) {
        DBStore::SaveLastLoginAccount(account, password, Value::object({{"token", token}}));
        pass(0.1);
    }
};

using Texts = std::vector<std::string>;

} // namespace

TEST_F(DBStoreTest, ReadsWhatWasStoredBeforeWhatWasShipped) {
    // The three leading bytes are the UTF-8 byte order mark, which must not reach the reader.
    ship("server.json", "\xEF\xBB\xBFshipped");
    EXPECT_EQ(read("server.json"), "shipped");
    EXPECT_TRUE(DBStore::SaveDB("server.json", "stored"));
    EXPECT_EQ(read("server.json"), "stored");

    EXPECT_EQ(read("datas/guide.txt"), "");
    // The miss above is remembered, so a file that turns up afterwards is not seen.
    ship("datas/guide.txt", "too late");
    EXPECT_EQ(read("datas/guide.txt"), "");
}

TEST_F(DBStoreTest, TellsThatAFileWasNotSaved) {
    std::vector<bool> outcomes;
    auto onSaved = [&](bool isSaved) { outcomes.push_back(isSaved); };
    EXPECT_TRUE(DBStore::SaveDB("datas/bag.txt", "{}", onSaved));
    // A folder that lies where the file belongs makes the write fail, as a full disk would.
    std::filesystem::create_directories(folder / "stored/blocked.txt/inside");
    EXPECT_FALSE(DBStore::SaveDB("blocked.txt", "{}", onSaved));
    EXPECT_FALSE(DBStore::SaveDB("blocked.txt", "{}", onSaved, 3));
    // Neither success nor failure is reported from inside SaveDB; the reports arrive later, in the
    // order of the calls.
    EXPECT_TRUE(outcomes.empty());
    pass(0.1);
    EXPECT_EQ(outcomes, (std::vector{true, false, false}));
}

TEST_F(DBStoreTest, FindsPicturesWithoutAskingTheDisk) {
    store("texture/login/login.png", "new");
    // The new picture is already there, but GetFile answers from what it knows until FindAllPaths
    // has taken stock.
    EXPECT_EQ(DBStore::GetFile("texture/login/login.png").place, engine::Files::Place::Shipped);
    DBStore::FindAllPaths();
    EXPECT_EQ(DBStore::GetFile("texture/login/login.png").place, engine::Files::Place::Stored);
    // The cache holds answers, not files: once GetFile has looked in vain, the absence itself is
    // an entry.
    EXPECT_FALSE(DBStore::GetFileFromCache("texture/login/login.xml"));
    EXPECT_FALSE(DBStore::GetFile("texture/login/login.xml").exists());
    EXPECT_TRUE(DBStore::GetFileFromCache("texture/login/login.xml"));
}

TEST_F(DBStoreTest, RemembersFiveAccountsAndKeepsTheirSecretsOutOfTheFile) {
    for (int i = 1; i <= 5; ++i)
        login("player" + std::to_string(i), "passw0rd", "t0ken" + std::to_string(i));
    // A repeated login changes the password but keeps the first token and the place in the list.
    // So player1 is still the oldest and makes room for the sixth account.
    login("player1", "changed", "t0ken9");
    EXPECT_EQ(accounts()[0], "player1 changed t0ken1");
    login("player6", "passw0rd", "t0ken6");
    EXPECT_EQ(accounts(),
              (Texts{"player2 passw0rd t0ken2", "player3 passw0rd t0ken3", "player4 passw0rd t0ken4",
                     "player5 passw0rd t0ken5", "player6 passw0rd t0ken6"}));
    // All files under the folder are searched, since a secret could also end up outside the list
    // of accounts.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path())) {
        if (!entry.is_regular_file())
            continue;
        std::ifstream file(entry.path(), std::ios::binary);
        std::string text(std::istreambuf_iterator<char>(file), {});
        EXPECT_EQ(text.find("passw0rd"), std::string::npos) << entry;
        EXPECT_EQ(text.find("t0ken"), std::string::npos) << entry;
    }
}

TEST_F(DBStoreTest, TakesOverTheAccountsOfAnEarlierVersion) {
    store(FilePathEnum::LOGIN_INFO_TXT, R"({"lastaccount":"old","accounts":[
        {"account":"old","parmas":{"token":"t0ken"},"password":"passw0rd"},{"account":"bare"}]})");
    // An account without secrets reads as its name and two blanks, because both texts are empty.
    EXPECT_EQ(accounts(), (Texts{"old passw0rd t0ken", "bare  "}));
    login("new", "secret", "t");
    // One login rewrites the old list with names alone. The secrets still come back below, so they
    // were moved elsewhere before the file lost them.
    EXPECT_EQ(stored(FilePathEnum::LOGIN_INFO_TXT),
              R"({"lastaccount":"new","accounts":[{"account":"old"},{"account":"bare"},{"account":"new"}]})");
    EXPECT_EQ(accounts(), (Texts{"old passw0rd t0ken", "bare  ", "new secret t"}));

    // A list that breaks off in the middle counts as empty, and the next login starts a new one.
    store(FilePathEnum::LOGIN_INFO_TXT, R"({"lastaccount":"new","acc)");
    EXPECT_TRUE(accounts().empty());
    login("new", "secret", "t");
    EXPECT_EQ(accounts(), Texts{"new secret t"});
}

} // namespace client
