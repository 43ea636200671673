#pragma once

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <string_view>

#include "server/PracticeServer.h"
#include "tests/support/TestFolder.h"

namespace server {

Value json(std::string_view text); // ' may stand for ". Throws when it is none.
// The request for a batch of one command.
std::string batchTarget(std::string_view server, std::string_view session, int id, std::string_view command,
                        const Value& params);

// The practice server without a client, with a clock that the test sets.
//
//     using ServerInn = ServerTest;
//     TEST_F(ServerInn, ServesOneBreakfastADay) {
//         play();
//         become("{'level': 30}");
//         EXPECT_EQ(ask("INN_REST", Value::list({1}))["r"], "0");
//         now += kDay;
class ServerTest : public testing::Test {
protected:
    static constexpr std::string_view kPassword = "mewenfish7";
    static constexpr std::string_view kServer = "s2";

    const Value kExtra = Value::object({{"platform", "ZN"}}); // Comes with every login.

    ServerTest() { start(); }

    void start();                                // Once more: it ends, and starts again with its files.
    void play(const std::string& name = "anna"); // Logs in, with a new character the first time.
    void become(std::string_view state);         // See server/Become.h.
    World& world() { return server->world(); }
    Player player(); // The current player, live. Ask again after a refusal, which replaces it by a copy.

    std::string ownId(std::string_view source);                        // Of the player's card of this kind.
    Value ask(std::string_view command, Value params = Value::list()); // Its result.
    Value pushed(std::string_view type) const;                         // What came with the last result.
    Value send(const std::string& session, std::string_view command, Value params); // The whole reply.

    bool hasTutorial = false; // From the next start on.
    engine::TestFolder folder;
    std::int64_t now = 1'700'000'000; // A Wednesday, 6:13 in the morning.
    std::unique_ptr<PracticeServer> server;
    std::string account;
    std::string session = "0";
    std::string target; // Of the last batch, to send it again.
    int batches = 0;
    Value entries;
};

} // namespace server
