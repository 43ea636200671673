/*
 * Moves, copies and damages the files of saved accounts between two starts of the server, and
 * checks who then plays, leads the guild and is followed. lose() takes a file away and putBack()
 * returns it; both start the server anew, and the tests then log in again to act as somebody. What
 * the shared state and other accounts still say about a lost person must neither block the others
 * nor be forgotten.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Digest.h"
#include "server/Disk.h"
#include "server/guild/Guilds.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

using guild::Guild;
using guild::Guilds;

// What people do with saved files between two starts.
class SavedFiles : public ServerTest {
protected:
    // An account's file is named after the MD5 of the account's name, which for a channel's player
    // is the uid.
    std::string fileOf(std::string_view name) const {
        return folder / ("state/accounts/" + engine::md5(name) + ".json");
    }
    // The running server has already read the account, so the loss takes effect only with the
    // start after the move.
    void lose(const std::string& name) {
        std::filesystem::rename(fileOf(name), folder / name);
        start();
    }
    void putBack(const std::string& name) {
        std::filesystem::rename(folder / name, fileOf(name));
        start();
    }
};

TEST_F(SavedFiles, ACopyBesideAnAccountsFileTakesItsPlaceOnlyWhenThatIsLostOrDamaged) {
    for (const auto& [older, newer] :
         {std::pair{"_backup1.json", "_backup2.json"},
          {".sync-conflict-20261130-101010-ABCDEFG.json", ".sync-conflict-20261229-101010-ABCDEFG.json"},
          {" (2).json", " (3).json"}}) {
        SCOPED_TRACE(newer);
        const std::string place = folder / ("state/accounts/" + engine::md5("anna"));
        play("anna");
        // Each copy keeps the coins of its moment, 50 in the older and 100 in the newer, so the
        // amount tells which file was read.
        for (const auto& [copy, coins] : {std::pair{older, 50}, {newer, 100}}) {
            become("{'user': {'goldpoint': " + std::to_string(coins) + "}}");
            std::filesystem::copy_file(fileOf("anna"), place + copy);
        }
        become("{'user': {'goldpoint': 7777}}");
        start();
        EXPECT_EQ(player().amount("goldpoint"), 7777);
        disk::write(fileOf("anna"), "{"); // It is put aside.
        // The second start shows that the account stays restored after it was played.
        for (int starts = 0; starts < 2; ++starts) {
            start();
            EXPECT_EQ(player().amount("goldpoint"), 100);
            play("anna");
        }
        for (const char* copy : {older, newer})
            std::filesystem::remove(place + copy);
    }
}

TEST_F(SavedFiles, OfTwoMachinesPutTogetherWhoHasComeFurtherPlays) {
    const auto enter = [&] { return ask("U_PFLOGIN", Value::list({"anna", "token", "", kExtra})); };
    play("bert");
    session = "0";
    const std::string older = enter()["p"]["uid"].toText();
    ask("NEW_CREATE", Value::list({older, "token", "13000001", "小an", "rollOperate", "-1", "ZN"}));
    for (const std::string& name : {std::string("bert"), older})
        lose(name);
    EXPECT_EQ(enter()["r"], "503") << "she tries the game on the new machine, too";
    // Now two accounts answer to the channel's anna: the one just made, without a character, and
    // the old one with a character, which wins.
    putBack(older);
    EXPECT_EQ(enter()["p"]["uid"], older);
}

TEST_F(SavedFiles, WhoseFileIsLostStandsInNobodysWayAndComesBackWithIt) {
    std::string berta;
    for (const char* name : {"berta", "anna", "clara"}) {
        play(name);
        become("{'level': 60, 'user': {'goldpoint': 5000}, 'team': ['13000002']}");
        ASSERT_EQ(ask("P_ENTER", Value::list({"default"}))["r"], "0");
        // Berta comes first: she founds the guild and is the one whom the others follow, so her
        // loss touches offices, friends and ranks alike.
        if (berta.empty()) {
            berta = player().id();
            ASSERT_EQ(ask("UNIONS_SETUP", Value::list({"海风"}))["r"], "0");
            ASSERT_EQ(ask("UN_ATTACK", Value::list({"122"}))["r"], "0");
            continue;
        }
        Guilds guilds(world(), kServer);
        Guild guild = *guilds.findNamed("海风");
        guilds.admit(guild, player().id(), name == std::string("anna") ? guild::kViceLeader : guild::kMember);
        ASSERT_EQ(ask("FS_FBI", Value::list({berta}))["ret"], "0");
    }
    for (const Value& challenge : world().shared(kServer, "challenges")["list"].items())
        Value(challenge).set("crowdAnswers", true);
    // The guild was changed directly and not by a command, so it has to be saved before a start
    // reads the files.
    world().save();
    const auto office = [&] { return player().figure("officalRank"); };
    const auto rank = [&] { return ask("P_ENTER", Value::list({"default"}))["i"]["rank"].toInt(); };
    // Despite its key, pages holds the number of people on the list: 2 for berta's two followers,
    // at 20 a page.
    const auto friends = [&](const char* list) { return ask(list, Value::list({1, 20}))["pages"].toInt(); };

    // The first loss is undone by putBack(), the second is final.
    for (int loss = 0; loss < 2; ++loss) {
        lose("berta");
        now += 120;
        play("anna");
        EXPECT_EQ(ask("UN_PKBASEINFO")["r"], "0") << "her challenge was open";
        EXPECT_EQ(office(), guild::kLeader);
        EXPECT_EQ(friends("FS_GETGZ"), 0);
        EXPECT_EQ(rank(), 301) << "the first of those who have come";
        if (loss > 0)
            break;
        putBack("berta");
        play("anna");
        EXPECT_EQ(office(), guild::kViceLeader);
        EXPECT_EQ(friends("FS_GETGZ"), 1);
        play("berta");
        EXPECT_EQ(office(), guild::kLeader);
        EXPECT_EQ(friends("FS_GETFS"), 2);
        EXPECT_EQ(rank(), 301);
    }
    play("berta");
    EXPECT_EQ(office(), "") << "she begins anew";
    EXPECT_EQ(friends("FS_GETFS"), 0);
}

TEST_F(SavedFiles, AGuildIsLedByItsLeaderAgainWhoeverHasStoodInForHim) {
    for (const char* name : {"anna", "berta", "clara"}) {
        play(name);
        become("{'level': 60, 'user': {'goldpoint': 5000}}");
        Guilds guilds(world(), kServer);
        if (std::optional<Guild> guild = guilds.findNamed("海风"))
            guilds.admit(*guild, player().id());
        else
            ASSERT_EQ(ask("UNIONS_SETUP", Value::list({"海风"}))["r"], "0");
        world().save();
    }
    const auto officeOf = [&](const char* name) {
        play(name);
        return player().figure("officalRank");
    };
    lose("anna");
    EXPECT_EQ(officeOf("berta"), guild::kLeader);
    const Player clara(world().accounts.find("clara")->player(kServer));
    // Berta, who stands in, hands the office to clara. That does not outlast anna's return, nor
    // does it count when anna is lost again: berta then leads.
    ASSERT_EQ(ask("UNIONS_STEPPEDBACK", Value::list({clara.id(), clara.name()}))["r"], "0");
    putBack("anna");
    EXPECT_EQ(officeOf("clara"), guild::kMember) << "he leads who led before";
    lose("anna");
    EXPECT_EQ(officeOf("berta"), guild::kLeader);
    lose("berta");
    EXPECT_EQ(officeOf("clara"), guild::kLeader);
    // With both away clara leads. Anna's return takes the office from her, and berta's return
    // afterwards changes nothing about it.
    for (const char* name : {"anna", "berta"}) {
        putBack(name);
        EXPECT_EQ(officeOf("clara"), guild::kMember);
        EXPECT_EQ(officeOf("anna"), guild::kLeader);
    }
    EXPECT_EQ(officeOf("berta"), guild::kMember);
}

} // namespace
} // namespace server
