/*
 * Drives a practice server through whole batches and checks both the answers and what is left on
 * disk. A batch travels as one target that holds server, session, number and a list of commands,
 * and its answer is a list of entries. The tests share the fixture's session, last target and
 * state folder; start() makes a new server on the same state, so what survives it must have been
 * saved.
 */
#include "server/PracticeServer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Disk.h"
#include "server/Mailbox.h"
#include "tests/support/Paths.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

using PracticeServerTest = ServerTest;

// Paths are collected along with contents, so a secret in a file's name would be found too; an
// entry that cannot be read adds only its path.
std::string everythingBelow(const std::string& folder) {
    std::string text;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        text += entry.path().string() + "\n" + disk::read(entry.path().string()).value_or("");
    return text;
}

} // namespace

// Every user of a machine reaches its server, and a channel's player has no password.
TEST_F(PracticeServerTest, OnlyTheOwnChannelVouchesForPlayers) {
    PracticeServer own({.content = sourcePath("content"),
                        .state = folder / "own",
                        .clock = [this] { return double(now); },
                        .channelWord = "word"});
    const auto enter = [&](std::string_view token) {
        const Value params = Value::list({"berta", token, "", kExtra});
        return json(*own.reply(batchTarget("s2", "0", ++batches, "U_PFLOGIN", params)))[0]["p"]["r"];
    };
    // A token without the channel's word is refused. With it the player gets as far as 503, the
    // code that a channel's player gets before a character is created.
    EXPECT_EQ(enter("token"), "508");
    EXPECT_EQ(enter("word-token"), "503");
}

// The constructor itself must throw: for a misspelt key, for an unknown card id and for a team
// entry that is no card.
TEST_F(PracticeServerTest, AMistakeInWhatPlayersBecomeIsToldAtTheStart) {
    for (const char* mistake : {"{'levle': 3}", "{'cards': {'13009999': {}}}", "{'team': ['card']}"})
        EXPECT_ANY_THROW(PracticeServer({.content = sourcePath("content"),
                                         .state = folder / "own",
                                         .clock = [this] { return double(now); },
                                         .become = json(mistake)}))
            << mistake;
}

TEST_F(PracticeServerTest, WhoMayNotGetsACodeThatTellsWhy) {
    play();
    const std::string present = session;
    const Value channel = ask("U_PFLOGIN", Value::list({"berta", "first token", "", kExtra}));
    EXPECT_EQ(channel["r"], "503");
    const std::string berta = channel["p"]["uid"].toText();
    // The account belongs to the name and not to the token: a new token leads to the same uid, and
    // from then on the first one is refused with 513.
    EXPECT_EQ(ask("U_PFLOGIN", Value::list({"berta", "second token", "", kExtra}))["p"]["uid"], berta);

    struct Case {
        std::string_view session;
        std::string_view command;
        Value params;
        std::string_view code;
    };
    // 小ann is refused as it stands, with a space behind it and with the invisible U+200B inside,
    // so neither makes it a new name.
    const Case cases[] = {
        {"0", "U_FLOGIN", Value::list({"anna", "guess", "", kExtra}), "508"},
        {"0", "U_FLOGIN", Value::list({"nobody", "guess", "", kExtra}), "509"},
        {"0", "U_FLOGIN", Value::list({berta, "first token", "", kExtra}), "513"},
        {"0", "U_FLOGIN", Value::list({berta, "second token", "", kExtra}), "503"},
        {"0", "U_REG", Value::list({"anna", "other", ""}), "-5"},
        {"0", "U_REG", Value::list({"ann", "short", ""}), "9004"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "13000001", "小ann", "rollOperate", "-1", "ZN"}), "-5"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "13000001", "小ann ", "rollOperate", "-1", "ZN"}), "-5"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "13000001", "a\nb", "rollOperate", "-1", "ZN"}), "-5"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "13000001", "%name%", "rollOperate", "-1", "ZN"}), "-5"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "13000001", "小a\u200Bnn", "rollOperate", "-1", "ZN"}), "-5"},
        {"0", "NEW_CREATE",
         Value::list({berta, "second token", "15000008", "berta", "rollOperate", "-1", "ZN"}), "9004"},
        {"0", "NEW_CREATE", Value::list({"anna", "guess", "13000001", "other", "rollOperate", "-1", "ZN"}),
         "508"},
        {"0", "T_SAVE", Value::list({Value::list(), "", ""}), "510"},
        {"0", "T_TELEPORT", Value(), "7022"},
        {present, "T_TELEPORT", Value::list({1}), "7022"},
        {present, "T_GINFO", Value(), "9004"},
        {present, "GS_GET", Value::list({"9999999999999", 3}), "9202"},
        {present, "C_GET", Value::list({"../rules/signin", "ZN"}), "9004"},
    };
    for (const Case& c : cases) {
        // ask() sends with the fixture's session, so each case sets it first; 0 stands for nobody
        // logged in.
        session = c.session;
        EXPECT_EQ(ask(c.command, c.params)["r"], c.code) << c.command << " " << engine::writeJson(c.params);
    }
}

TEST_F(PracticeServerTest, CountsTheLettersOfANameAsClientsDo) {
    const Value berta = ask("U_PFLOGIN", Value::list({"berta", "token", "", kExtra}))["p"]["uid"];
    // Without the last space, "ab" and "😀a" are both two code points long, yet only the second is
    // accepted: it takes three UTF-16 units. The four emoji take eight.
    for (const auto& [name, code] : {std::pair{"😀😀😀😀", "9004"}, {"ab ", "-5"}, {"😀a ", "0"}}) {
        const Value params = Value::list({berta, "token", "13000001", name, "rollOperate", "-1", "ZN"});
        EXPECT_EQ(ask("NEW_CREATE", params)["r"], code) << name;
    }
    EXPECT_EQ(server->world().players("s2").back().name(), "😀a");
}

TEST_F(PracticeServerTest, WhatIsNoBatchIsLeftToOthers) {
    // A batch needs a server, a session, two numbers, a bar and an encoded JSON list. %5B%7B
    // decodes to [{, which is broken JSON, and {} is no list. For such targets reply() returns
    // nothing instead of an error.
    for (const char* other : {"", "/", "/notice.html", "/s2/0", "/s2/0?1:2", "/s2/0?1:2|", "/s2/0?1:2|{}",
                              "/s2/0?|[]", "/0?1:2|[]", "/s2/0/x?1:2|[]", "/s2/0?1:2|%5B%7B", "/s2|/0?1:2"})
        EXPECT_FALSE(server->reply(other)) << other;
    EXPECT_EQ(server->reply("/s2/0?1:2|[]"), "[]");
    // An entry that is no command does not spoil the batch; it gets an answer of its own.
    EXPECT_EQ(engine::parseJson(*server->reply("/s2/0?1:2|[3]"))->items()[0]["p"]["r"], "7022");
}

TEST_F(PracticeServerTest, DoesOnlySoMuchOfABatch) {
    play();
    const std::string present = session;
    struct Case {
        std::string session;
        std::string_view command;
        int count;
        int undone;
    };
    // The expected numbers follow from two limits: 32 registrations, so 40 leave 8 undone with or
    // without a session, and 1000 commands, so 1010 leave 10.
    for (const Case& c : {Case{"0", "U_REG", 40, 8}, Case{present, "U_REG", 40, 8},
                          Case{present, "KEEP", 500, 0}, Case{present, "KEEP", 1010, 10}}) {
        const Value command = Value::object({{"m", c.command}, {"c", 7}, {"p", Value::list()}});
        const Value batch = Value::list(std::vector<Value>(c.count, command));
        target = "/s2/" + c.session + "?2:" + std::to_string(++batches) + "|" +
                 engine::percentEncode(engine::writeJson(batch));
        const Value answers = *engine::parseJson(server->reply(target).value_or("[]"));
        const auto undone = std::ranges::count_if(
            answers.items(), [](const Value& answer) { return answer["p"]["r"] == Codes::FAILED; });
        EXPECT_EQ(undone, c.undone) << c.command;
    }
}

TEST_F(PracticeServerTest, TellsWhatHoldsBetweenTheCommandsOfABatch) {
    play();
    const Value batch =
        json("[{'m': 'U_USERINFO', 'c': 1, 'p': []}, {'m': 'SS_BUYENERGY', 'c': 2, 'p': [1]}]");
    target = "/s2/" + session + "?3:1|" + engine::percentEncode(engine::writeJson(batch));
    const Value told = *engine::parseJson(server->reply(target).value_or("[]"));
    const auto record =
        std::ranges::find_if(told.items(), [](const Value& entry) { return entry["p"].has("uid"); });
    ASSERT_NE(record, told.items().end());
    // The first command's record still says 0, although the second command has raised the count to
    // 1 before the batch is answered. An answer tells what held when its own command was done.
    EXPECT_EQ((*record)["p"]["energyBuyNums"], 0);
    EXPECT_EQ(player().amount("energyBuyNums"), 1);
}

TEST_F(PracticeServerTest, TheNextLoginEndsTheSession) {
    play();
    const std::string former = session;
    session = "0";
    const std::string next = ask("U_FLOGIN", Value::list({"anna", kPassword, "", kExtra}))["skey"].toText();
    EXPECT_NE(next, former);
    for (const std::string& ended : {former, std::string("1"), std::string(2000, 'a')})
        EXPECT_EQ(send(ended, "KEEP", Value())[0]["m"], "CONN_CLOSE");
    start(); // Even a server that was switched off knows its players.
    session = next;
    EXPECT_EQ(ask("KEEP")["r"], "0");
    EXPECT_EQ(pushed("CONN_ST"), now);
}

TEST_F(PracticeServerTest, NoSecretIsKeptInClear) {
    play();
    session = "0";
    ask("U_PFLOGIN", Value::list({"berta", "channel-token", "", kExtra}));
    const Value guest = ask("U_FML", Value());
    play();
    const std::string kept = everythingBelow(folder / "state");
    // Finding anna's name proves that the search covers the saved accounts; without this an empty
    // folder would pass.
    EXPECT_NE(kept.find("anna"), kept.npos);
    for (const std::string& secret :
         {std::string(kPassword), session, std::string("channel-token"), guest["p"].toText()})
        EXPECT_EQ(kept.find(secret), kept.npos);
}

TEST_F(PracticeServerTest, WhatComesAgainIsDoneOnceAlsoAfterACrash) {
    play("berta");
    const std::string berta = player().id();
    play("anna");
    for (const std::size_t length : {1, 100'000}) {
        auto addMail = [&] {
            // The command changes another account than the caller's, so a repetition would show in
            // berta's mails. A new server does not know this command, so it is added again after
            // each start().
            server->commands().add("WRITE", [&](Player&, Call& call) {
                Player reader = *call.world.findPlayer(call.server, berta);
                sendMail(call.world, reader, {.text = "hello"});
                return done({{"text", std::string(length, 'x')}});
            });
        };
        start();
        addMail();
        ask("WRITE");
        const Value first = entries;
        const std::int64_t mails = world().findPlayer(kServer, berta)->amount("mails");
        // The first run repeats the batch on the same server, the second on one started anew from
        // the disk. Both must return the same text without sending another mail.
        for (int run = 0; run < 2; ++run, start(), addMail()) {
            EXPECT_EQ(*server->reply(target), engine::writeJson(first)) << length;
            EXPECT_EQ(world().findPlayer(kServer, berta)->amount("mails"), mails) << length;
        }
    }
}

TEST_F(PracticeServerTest, AFullDiskChangesNothingAndADamagedFileHurtsNobodyElse) {
    play("berta");
    play("anna");
    now += 100;
    std::filesystem::rename(folder / "state/accounts", folder / "state/aside");
    disk::write(folder / "state/accounts", ""); // Nothing can be written below a file.
    EXPECT_ANY_THROW(ask("ACTIVATE_ONLINE"));
    std::filesystem::remove(folder / "state/accounts");
    std::filesystem::rename(folder / "state/aside", folder / "state/accounts");
    // The same target is sent again. It must be carried out now and not answered as a repetition,
    // because the failed save undid the first try; asking once more gets 9202.
    EXPECT_EQ(engine::parseJson(*server->reply(target))->items()[0]["p"]["r"], "0") << "not the first gift";
    EXPECT_EQ(ask("ACTIVATE_ONLINE")["r"], "9202");

    const std::vector<std::string> files = disk::list(folder / "state/accounts");
    ASSERT_EQ(files.size(), 2u);
    // Each start puts the damaged file aside without replacing the one from the round before, so
    // two rounds leave two such files beside the intact one, three in all.
    for (int time = 0; time < 2; ++time) {
        disk::write(folder / ("state/accounts/" + files[0]), "{\"account\":{\"na");
        start();
    }
    session = "0";
    // The file names do not tell whose account was hit, so the test only counts that one of the
    // two can still log in.
    int known = 0;
    for (const char* name : {"anna", "berta"})
        known += ask("U_FLOGIN", Value::list({name, kPassword, "", kExtra}))["r"] == "0";
    EXPECT_EQ(known, 1);
    EXPECT_EQ(disk::list(folder / "state/accounts").size(), 3u) << "what was damaged can still be looked at";
}

} // namespace server
