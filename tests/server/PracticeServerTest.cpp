#include "server/PracticeServer.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Disk.h"
#include "tests/support/Paths.h"
#include "tests/support/TestFolder.h"

namespace server {

namespace {

constexpr std::int64_t kDay = 86'400;
constexpr std::string_view kPassword = "mewenfish7";

class PracticeServerTest : public testing::Test {
protected:
    PracticeServerTest() { start(); }

    void start() {
        server = std::make_unique<PracticeServer>(Settings{.content = sourcePath("content"),
                                                           .state = folder / "state",
                                                           .files = folder / "files",
                                                           .clock = [this] { return double(now); }});
    }

    Value send(const std::string& session, std::string_view command, Value params) {
        const Value batch = Value::list({Value::object({{"m", command}, {"c", 7}, {"p", params}})});
        target = "/s2/" + session + "?1:" + std::to_string(++batches) + "|" +
                 engine::percentEncode(engine::writeJson(batch));
        return *engine::parseJson(*server->reply(target));
    }
    // The result of one command; `entries` keeps what came with it.
    Value ask(std::string_view command, Value params = Value::list()) {
        entries = send(session, command, params);
        for (const Value& entry : entries.items()) {
            if (entry["m"] == "r")
                return entry["p"];
        }
        return {};
    }
    Value pushed(std::string_view type) const {
        for (const Value& entry : entries.items()) {
            if (entry["m"] == type)
                return entry["p"];
        }
        return {};
    }

    void play(const std::string& name = "anna") {
        session = "0";
        ask("U_REG", Value::list({name, kPassword, ""}));
        ask("NEW_CREATE",
            Value::list({name, kPassword, "13000001", "小" + name.substr(0, 3), "rollOperate", "-1"}));
        session = ask("U_FLOGIN", Value::list({name, kPassword, "", Value::object()}))["skey"].toText();
        ASSERT_NE(session, "");
    }

    engine::TestFolder folder;
    std::int64_t now = 1'700'000'000;
    std::unique_ptr<PracticeServer> server;
    std::string session = "0";
    std::string target;
    int batches = 0;
    Value entries;
};

std::string everythingBelow(const std::string& folder) {
    std::string text;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        text += entry.path().string() + "\n" + disk::read(entry.path().string()).value_or("");
    return text;
}

} // namespace

TEST_F(PracticeServerTest, NamesTheNewestVersionsThatItHas) {
    const Value ask = Value::list({"PLATFORM_ZN", "pack", "0.9.997", "0.9.997"});
    EXPECT_EQ(this->ask("C_VER", ask)["client"], "0.9.997");
    disk::write(folder / "files/versions.json", R"({"cv": "new_pack", "client": "0.9.998"})");
    EXPECT_EQ(this->ask("C_VER", ask)["client"], "0.9.998");
    EXPECT_EQ(this->ask("C_VER", ask)["cv"], "new_pack");
}

TEST_F(PracticeServerTest, WhoMayNotGetsACodeThatTellsWhy) {
    play();
    const std::string present = session;
    const Value extra = Value::object({{"platform", "ZN"}});
    const Value channel = ask("U_PFLOGIN", Value::list({"berta", "first token", "", extra}));
    EXPECT_EQ(channel["r"], "503");
    const std::string berta = channel["p"]["uid"].toText();
    EXPECT_EQ(ask("U_PFLOGIN", Value::list({"berta", "second token", "", extra}))["p"]["uid"], berta);

    struct Case {
        std::string_view session;
        std::string_view command;
        Value params;
        std::string_view code;
    };
    const Case cases[] = {
        {"0", "U_FLOGIN", Value::list({"anna", "guess", "", extra}), "508"},
        {"0", "U_FLOGIN", Value::list({"nobody", "guess", "", extra}), "509"},
        {"0", "U_FLOGIN", Value::list({berta, "first token", "", extra}), "513"},
        {"0", "U_FLOGIN", Value::list({berta, "second token", "", extra}), "503"},
        {"0", "U_REG", Value::list({"anna", "other", ""}), "-5"},
        {"0", "U_REG", Value::list({"ann", "short", ""}), "9004"},
        {"0", "NEW_CREATE", Value::list({berta, "second token", "13000001", "小ann", "s", "-1"}), "-5"},
        {"0", "NEW_CREATE", Value::list({berta, "second token", "15000008", "berta", "s", "-1"}), "9004"},
        {"0", "NEW_CREATE", Value::list({"anna", "guess", "13000001", "other", "s", "-1"}), "508"},
        {"0", "T_SAVE", Value::list({Value::list(), "", ""}), "510"},
        {"0", "T_TELEPORT", Value(), "7022"},
        {present, "T_TELEPORT", Value::list({1}), "7022"},
        {present, "T_GINFO", Value(), "9003"},
        {present, "GS_GET", Value::list({"9999999999999", 3}), "9202"},
        {present, "C_GET", Value::list({"../rules/signin"}), "9004"},
    };
    for (const Case& c : cases) {
        session = c.session;
        EXPECT_EQ(ask(c.command, c.params)["r"], c.code) << c.command << " " << engine::writeJson(c.params);
    }
}

TEST_F(PracticeServerTest, WhatIsNoBatchIsLeftToOthers) {
    for (const char* other : {"", "/", "/notice.html", "/s2/0", "/s2/0?1:2", "/s2/0?1:2|", "/s2/0?1:2|{}",
                              "/s2/0?|[]", "/0?1:2|[]", "/s2/0/x?1:2|[]", "/s2/0?1:2|%5B%7B", "/s2|/0?1:2"})
        EXPECT_FALSE(server->reply(other)) << other;
    EXPECT_EQ(server->reply("/s2/0?1:2|[]"), "[]");
    EXPECT_EQ(engine::parseJson(*server->reply("/s2/0?1:2|[3]"))->items()[0]["p"]["r"], "7022");
}

TEST_F(PracticeServerTest, TheNextLoginEndsTheSession) {
    play();
    const std::string former = session;
    session = "0";
    const std::string next =
        ask("U_FLOGIN", Value::list({"anna", kPassword, "", Value::object()}))["skey"].toText();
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
    ask("U_PFLOGIN", Value::list({"berta", "channel-token", "", Value::object()}));
    const Value guest = ask("U_FML", Value());
    play();
    const std::string kept = everythingBelow(folder / "state");
    EXPECT_NE(kept.find("anna"), kept.npos);
    for (const std::string& secret :
         {std::string(kPassword), session, std::string("channel-token"), guest["p"].toText()})
        EXPECT_EQ(kept.find(secret), kept.npos);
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
    EXPECT_EQ(engine::parseJson(*server->reply(target))->items()[0]["p"]["r"], "0") << "not the first gift";
    EXPECT_EQ(ask("ACTIVATE_ONLINE")["r"], "9202");

    const std::vector<std::string> files = disk::list(folder / "state/accounts");
    ASSERT_EQ(files.size(), 2u);
    disk::write(folder / ("state/accounts/" + files[0]), "{\"account\":{\"na");
    start();
    session = "0";
    int known = 0;
    for (const char* name : {"anna", "berta"})
        known += ask("U_FLOGIN", Value::list({name, kPassword, "", Value::object()}))["r"] == "0";
    EXPECT_EQ(known, 1);
    EXPECT_EQ(disk::list(folder / "state/accounts").size(), 2u) << "what was damaged can still be looked at";
}

TEST_F(PracticeServerTest, ATeamIsSavedWithinItsLimits) {
    play();
    Value cards = Value::list();
    for (const char* id : {"13000001", "13000025"})
        cards.append(ask("T_GINFO", Value::list({id}))["i"][0]);
    const std::string& captain = cards[0].toText();
    const std::string& other = cards[1].toText();
    struct Case {
        Value members;
        std::string_view code;
    };
    for (const Case& c : {Case{Value::list({"", "", other, captain, "", ""}), "0"},
                          Case{Value::list({captain, other, "", "", "", ""}), "9004"}, // Nobody stands there.
                          Case{Value::list({captain, "", captain, "", "", ""}), "9004"}, // Twice.
                          Case{Value::list({"stranger", "", "", "", "", ""}), "9003"}})
        EXPECT_EQ(ask("T_SAVE", Value::list({c.members, captain, ""}))["r"], c.code)
            << engine::writeJson(c.members);
    // Told at once, and again at the next login.
    ask("T_SAVE", Value::list({Value::list({"", "", other, captain, "", ""}), captain, ""}));
    for (int login = 0; login < 2; ++login) {
        const Value team = pushed("T_SetTeam")[0];
        EXPECT_EQ(team["master"], "13000001");
        EXPECT_EQ(team["members"][2][0], other);
        EXPECT_EQ(team["members"][3][0], captain);
        EXPECT_EQ(team["members"][0], "");
        play();
    }
}

TEST_F(PracticeServerTest, TimeBringsEnergyAndOneSignInGiftADay) {
    play();
    Player player(server->world().accounts.find("anna")->player("s2"));
    player.set("energy", 140);
    ask("KEEP"); // From now on it comes back.
    now += 240 * 3 + 100;
    ask("KEEP");
    EXPECT_EQ(pushed("U_CH")["energy"], 143);
    EXPECT_EQ(pushed("U_CH")["eaddtime"], 140);
    now += kDay;
    ask("KEEP");
    EXPECT_EQ(pushed("U_CH")["energy"], 150) << "no more than there is room for";

    for (int day = 1; day <= 30; ++day) {
        const std::string id = std::to_string(day);
        EXPECT_EQ(ask("GS_ENTER", Value::list({"login30", 0, 50}))["ret"]["list"][day - 1]["status"], "ready")
            << day;
        EXPECT_EQ(ask("GS_GET", Value::list({id, 3}))["r"], "0") << day;
        EXPECT_EQ(pushed("U_CH")["logintips"], 0);
        EXPECT_EQ(ask("GS_GET", Value::list({std::to_string(day + 1), 3}))["r"], "9202") << "only tomorrow";
        now += kDay;
    }
    play();
    EXPECT_EQ(pushed("NO_LOGIN_30")["info"]["isDisplay"], 0);
}

} // namespace server
