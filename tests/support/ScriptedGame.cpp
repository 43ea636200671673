#include "tests/support/ScriptedGame.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "client/configs/ConfigManager.h"
#include "client/net/Connecter.h"
#include "client/net/MessageBroadcaster.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/base/Timer.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"

namespace client {

namespace {

constexpr int kFramesOfAnExchange = 40;
constexpr double kFrame = 0.01;

std::string newFolder() {
    static int count = 0;
    auto folder = std::filesystem::temp_directory_path() /
                  ("qel-test-" + std::to_string(::getpid()) + "-" + std::to_string(++count));
    std::filesystem::create_directories(folder / "shipped");
    return folder.string();
}

} // namespace

ScriptedGame::ScriptedGame()
    : messages(static_cast<MessageRecorder&>(run.create<MessageService, MessageRecorder>())),
      m_folder(newFolder()) {
    engine::Files::instance().setFolders(m_folder + "/stored", m_folder + "/shipped", m_folder + "/user");
    engine::WorkQueue::instance().setWaits(true);
    engine::Http::instance().setHandler(
        [this](const engine::HttpRequest& request) { return reply(request); });
    Connecter::instance().setGameserver(Value::object({{"iport", "server:1"}, {"id", "1"}}));
}

ScriptedGame::~ScriptedGame() {
    std::filesystem::remove_all(m_folder);
}

void ScriptedGame::answer(std::string_view command, Value reply) {
    answer(command, [reply](const Value&) { return reply.deepCopy(); });
}

void ScriptedGame::push(std::string_view type, Value params) {
    MessageBroadcaster::acceptNetMsg(Value::object({{"m", type}, {"p", std::move(params)}}));
}

void ScriptedGame::table(std::string_view key, Value table) {
    ConfigManager::instance().configInfo.set(key, std::move(table));
}

void ScriptedGame::pass(double seconds) {
    engine::Time::instance().advance(seconds);
    engine::WorkQueue::instance().deliver();
    engine::Http::instance().update();
    engine::Timers::instance().advance(seconds * 1000);
}

void ScriptedGame::exchange() {
    for (int frame = 0; frame < kFramesOfAnExchange; ++frame)
        pass(kFrame);
}

std::optional<engine::Http::Answer> ScriptedGame::reply(const engine::HttpRequest& request) {
    std::string batch = request.address.substr(request.address.find('|') + 1);
    Value entries = *engine::parseJson(engine::percentDecode(batch));
    Value replies = Value::list();
    for (const Value& entry : entries.items()) {
        std::string command = entry["m"].toText();
        received.push_back({command, engine::writeJson(entry["p"])});
        auto found = m_answers.find(command);
        Value answer = found == m_answers.end() ? json("{'r': '0'}") : found->second(entry["p"]);
        replies.append(Value::object({{"m", "r"}, {"c", entry["c"]}, {"p", answer}}));
    }
    return engine::Http::Answer{{200, engine::writeJson(replies)}};
}

std::string ScriptedGame::lastParams(std::string_view command) const {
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
    EXPECT_TRUE(value) << value.reason();
    return value ? *value : Value();
}

} // namespace client
