/*
 * Runs a headless client against a practice server from the first login on, and checks that both
 * keep the same account through restarts, lost replies and a disk that can't be written. In most
 * tests the client's HTTP handler calls the server object directly, and answer() can drop replies
 * on the way; the last test goes over a real socket instead. Both sides store their data below one
 * test folder, so building either object anew acts as a restart. A test starts the client itself
 * and then calls play() to reach the home screen.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <memory>
#include <thread>

#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/utils/data/Card.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/net/Http.h"
#include "server/Disk.h"
#include "server/HttpFront.h"
#include "server/PracticeServer.h"
#include "tests/support/HeadlessClient.h"
#include "tests/support/Paths.h"
#include "tests/support/TestFolder.h"

namespace client {

namespace {

constexpr double kStart = 1'700'000'000;
constexpr std::string_view kServer = "s2";
constexpr std::string_view kCard = "13000002";

// A device and the practice server, each of which can be switched off and on again.
class RoadTest : public testing::Test {
protected:
    // The list of servers has to lie on the device before a client loads it. The server runs from
    // here on, but the client doesn't, so that a test can still change the device's folder.
    RoadTest() {
        std::filesystem::create_directories(folder / "device/shipped");
        std::filesystem::copy_file(sourcePath("content/texts/server.json"),
                                   folder / "device/shipped/server.json");
        startServer();
    }

    // Uses the same state folder each time, so a new server knows only what the one before has
    // stored there.
    void startServer() {
        server = std::make_unique<::server::PracticeServer>(::server::Settings{
            .content = sourcePath("content"), .state = folder / "server", .clock = [this] { return now(); }});
    }
    void startClient() {
        // Has to be read before the old client goes, because now() falls back to kStart without
        // one. After pass(100), a later reading would set the clock back by those 100 seconds.
        const double time = now();
        // The old client has to be gone before the next is built, as both would use the same
        // managers and the same Http instance.
        client = nullptr;
        client = std::make_unique<HeadlessClient>(folder / "device", time);
        engine::Http::instance().setHandler(
            [this](const engine::HttpRequest& request) { return answer(request); });
    }
    double now() const { return client ? engine::Time::instance().wallSeconds() : kStart; }

    std::optional<engine::Http::Answer> answer(const engine::HttpRequest& request) {
        const std::string target = request.address.substr(request.address.find('/', 7));
        std::optional<std::string> reply = server->reply(target);
        if (!reply)
            return engine::Http::Answer{{404}};
        ++answered;
        // Noted even if the reply is then lost. The server's replies must be JSON, as the result
        // is used unchecked.
        received = *engine::parseJson(*reply);
        // The server has already carried out the request by now; only its reply is lost. With lost
        // at 1, this reply is dropped and the next one arrives, and the first comparison keeps the
        // count from falling below 0.
        if (lost > 0 && lost-- > 0)
            return std::nullopt;
        return engine::Http::Answer{{200, *reply}};
    }

    // As far as the home screen, with a new adventurer when there is none.
    void play() {
        ASSERT_TRUE(client->loadServerList());
        ASSERT_TRUE(client->enterServer(kServer));
        Value login = client->logIn("anna");
        // The server knows no adventurer for this account yet, so one is created and the login
        // repeated. After a restart on the same state, the first login must succeed.
        if (login["r"] == "503") {
            ASSERT_EQ(create("小安安")["r"], "0");
            login = client->logIn("anna");
        }
        ASSERT_EQ(login["r"], "0");
        ASSERT_TRUE(client->loadStores());
    }
    Value create(std::string_view name) { return client->create(kCard, name); }

    // Everything that the player owns, as the client sees it.
    static std::string state() {
        // Reads only the client's managers and asks the server nothing. The result is one text, so
        // two states are equal only if each value stands in the same place.
        const Ref<UserInfo>& user = UserInfoManager::s_user();
        Value all =
            Value::list({user->id, user->name, user->gamePoint, user->goldPoint, user->point, user->energy,
                         user->exp(), user->level(), BagModule::instance().GetItems(),
                         FragInfoManager::instance().GetInfo(), SuitInfoManager::instance().GetInfo(),
                         GoodsExpandInfoManager::instance().GetInfo(), TradeInfoManager::instance().GetInfo(),
                         EquipInfoManager::instance().GetInfo(), EquipFragInfoManager::instance().GetInfo()});
        // An empty place is written as null, so moving a member within the first team changes the
        // text too.
        for (const Ref<CardInfo>& member : TeamInfoManager::instance().teams()[0]->mebers())
            all.append(member ? member->ToArray() : Value());
        return engine::writeJson(all);
    }

    // Members are destroyed from the last to the first, so the folder outlives the client and the
    // server that use it.
    engine::TestFolder folder;
    std::unique_ptr<::server::PracticeServer> server;
    std::unique_ptr<HeadlessClient> client;
    int lost = 0; // Answers that never arrive.
    int answered = 0;
    Value received; // The last reply.
};

} // namespace

TEST_F(RoadTest, ANewPlayerFindsEverythingAgainAfterARestartOfBothSides) {
    startClient();
    play();
    EXPECT_EQ(UserInfoManager::s_user()->name, "小安安");
    EXPECT_EQ(UserInfoManager::s_user()->level(), 1);
    EXPECT_EQ(TeamInfoManager::instance().teams()[0]->master()->sourceID, kCard);
    EXPECT_GT(Card(TeamInfoManager::instance().teams()[0]->master()).cur_power(), 0);
    // Notices that the home screen looks for only once, while it is built.
    NotificationManager& notices = NotificationManager::instance();
    EXPECT_EQ(notices.getNoticeObject("NO_LOGIN_30")["info"]["isDisplay"], 1);
    EXPECT_TRUE(notices.getNoticeObject("NO_VIP").isTrue());
    EXPECT_GT(notices.getNoticeObject("NO_ONLINE")["laveTime"].toInt(), 0);

    // Client and server both count gifts; the digests of their stores tell whether they agree.
    client->pass(100);
    // Both requests are answered before the loop body runs for the first time, because the list in
    // braces is built completely first.
    for (const Value& reply :
         {client->ask("ACTIVATE_ONLINE", Value::list()), client->ask("GS_GET", Value::list({"1", 3}))}) {
        ASSERT_EQ(reply["r"], "0");
        // One command names its goods "reward", the other "getobj"; the client has to book them
        // itself to keep up with the server.
        GoodsHelper::getGoods(reply.has("reward") ? reply["reward"] : reply["getobj"]);
    }
    // The same gift can't be claimed twice. The snapshot below is taken after this refusal, which
    // must leave the goods as they are.
    EXPECT_EQ(client->ask("GS_GET", Value::list({"1", 3}))["r"], "9203");
    const std::string before = state();

    startServer();
    startClient();
    play();
    EXPECT_EQ(state(), before);
    // This is the last reply of play(). An entry with another "m" than "r" doesn't count; the
    // others must all report "0".
    for (const Value& entry : received.items())
        EXPECT_TRUE(entry["m"] != "r" || entry["p"]["r"] == "0") << "a store had to be replaced";
}

TEST_F(RoadTest, WhatGotNoAnswerIsDoneOnceWhateverHappensToTheServer) {
    startClient();
    play();
    client->pass(100);
    const double money = UserInfoManager::s_user()->gamePoint;
    lost = 1;
    bool isRestarted = false;
    // Called while ask() waits. Once the reply has been dropped, lost is 0 and the server is
    // replaced; exchange() returns the old flag, so this happens a single time. The repeated
    // request thus meets a server that has only the stored state.
    client->frame = [&] {
        client->pass(0.02);
        if (lost == 0 && !std::exchange(isRestarted, true))
            startServer();
    };
    Value reply = client->ask("ACTIVATE_ONLINE", Value::list());
    // A second activation would be refused with 9202, as the request further down is. "0" shows
    // that the repetition got the result of the first try.
    EXPECT_EQ(reply["r"], "0");
    EXPECT_TRUE(isRestarted);
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, money + reply["reward"]["user"]["gamepoint"].toInt());
    EXPECT_EQ(client->ask("ACTIVATE_ONLINE", Value::list())["r"], "9202");
    // Once the server has sent the user's data again, the sum must still hold, so neither side has
    // booked the reward twice.
    client->ask("U_USERINFO", Value::list());
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, money + reply["reward"]["user"]["gamepoint"].toInt());
}

TEST_F(RoadTest, ADiskThatTakesNothingKeepsNobodyFromPlaying) {
    ::server::disk::write(folder / "device/stored", ""); // Nothing can be written below a file.
    startClient();
    play();
    EXPECT_TRUE(BagModule::instance().GetItems().has(kCard));
    EXPECT_TRUE(client->messages.boxes.empty());
}

TEST_F(RoadTest, TheSameRoadLeadsOverARealSocket) {
    ::server::HttpFront front(0, [this](const ::server::HttpRequest& request) {
        // Runs on the front's thread and looks up the member at each request, so it finds the
        // server that is built below.
        std::optional<std::string> reply = server->reply(request.target);
        return reply ? ::server::HttpReply{.body = *reply} : ::server::HttpReply{.status = 404};
    });
    // The server lives on its own thread, and has its own clock.
    const std::string address = "127.0.0.1:" + std::to_string(front.port());
    // Replaces the server of the constructor, because the address is known only now: port 0 lets
    // the system choose a free one.
    server = std::make_unique<::server::PracticeServer>(::server::Settings{
        .content = sourcePath("content"), .state = folder / "server", .address = address, .clock = [] {
            return kStart;
        }});
    std::string list = *::server::disk::read(folder / "device/shipped/server.json");
    ::server::disk::write(folder / "device/shipped/server.json",
                          engine::replaceAll(list, "127.0.0.1:8710", address));
    // Started only after the server and the list of servers are in place, as requests may come in
    // from here on.
    std::thread thread([&] { front.run(); });

    // Not startClient(), whose handler would lead the requests past the socket.
    client = std::make_unique<HeadlessClient>(folder / "device", kStart);
    auto last = std::chrono::steady_clock::now();
    client->frame = [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const auto time = std::chrono::steady_clock::now();
        // Game time follows real time here. exchange() returns the time of the last frame and
        // stores the new one, so frames at 10.000 and 10.016 pass 0.016 seconds.
        client->pass(std::chrono::duration<double>(time - std::exchange(last, time)).count());
    };
    play();
    EXPECT_EQ(UserInfoManager::s_user()->name, "小安安");
    EXPECT_TRUE(BagModule::instance().GetItems().has(kCard));

    // The client goes first, so that nobody asks any more when the front stops. The thread uses
    // the front and must be joined before either is destroyed.
    client = nullptr;
    front.stop();
    thread.join();
}

} // namespace client
