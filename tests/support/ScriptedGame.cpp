/*
 * Runs a client against answers that the test sets up, and keeps what the client has sent. The
 * constructor hooks into the recording server, so a command is first noted in `received` as JSON
 * and then looked up in `m_answers`. pass() and exchange() step the client through time, while
 * push() and table() go round the server and act on the client's singletons directly.
 */
#include "tests/support/ScriptedGame.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "client/configs/ConfigManager.h"
#include "client/net/Connecter.h"
#include "client/net/MessageBroadcaster.h"
#include "engine/base/Json.h"
#include "engine/files/Files.h"

namespace client {

namespace {

// With kFrame this makes 40 * 0.01 = 0.4 seconds of the client's time.
constexpr int kFramesOfAnExchange = 40;
constexpr double kFrame = 0.01;

} // namespace

ScriptedGame::ScriptedGame() {
    m_server.reply = [this](const std::string& command, const Value& params) {
        received.push_back({command, engine::writeJson(params)});
        auto found = m_answers.find(command);
        return found == m_answers.end() ? Value() : found->second(params);
    };
    Connecter::instance().setGameserver(Value::object({{"iport", "server:1"}, {"id", "1"}}));
}

void ScriptedGame::answer(std::string_view command, Value reply) {
    // Each request gets a deep copy, so a client that changes one reply doesn't change the next.
    answer(command, [reply](const Value&) { return reply.deepCopy(); });
}

void ScriptedGame::push(std::string_view type, Value params) {
    MessageBroadcaster::acceptNetMsg(Value::object({{"m", type}, {"p", std::move(params)}}));
}

void ScriptedGame::table(std::string_view key, Value table) {
    ConfigManager::instance().configInfo.set(key, std::move(table));
}

void ScriptedGame::pass(double seconds) {
    client.app.step(seconds);
}

void ScriptedGame::exchange() {
    for (int frame = 0; frame < kFramesOfAnExchange; ++frame)
        pass(kFrame);
}

std::string ScriptedGame::lastParams(std::string_view command) const {
    // Searched from the back, so the latest sending counts when a command was sent more than once.
    auto found = std::find_if(received.rbegin(), received.rend(),
                              [&](const Received& entry) { return entry.command == command; });
    return found == received.rend() ? "never sent" : found->params;
}

std::string ScriptedGame::readFile(std::string_view path) const {
    auto text = engine::Files::instance().readNow(path, engine::Files::Place::Stored);
    return text ? *text : "no file";
}

void ScriptedGame::writeFile(std::string_view path, std::string_view text) const {
    EXPECT_TRUE(engine::Files::instance().write(path, text));
}

Value json(std::string text) {
    std::ranges::replace(text, '\'', '"');
    auto value = engine::parseJson(text, "the test's text");
    // A bad text fails the test but doesn't end it, so the caller still gets a value, a null one.
    EXPECT_TRUE(value) << value.reason();
    return value ? *value : Value();
}

} // namespace client
