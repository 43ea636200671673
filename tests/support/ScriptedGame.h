#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "tests/support/ClientRun.h"
#include "tests/support/RecordingServer.h"
#include "tests/support/TestFolder.h"

namespace client {

// A client without a screen and a server that says what the test tells it, with time that the test turns.
// Commands without an answer of their own get {"r": "0"}.
class ScriptedGame {
public:
    ScriptedGame();

    using Answer = std::function<Value(const Value& params)>;
    void answer(std::string_view command, Answer answer) {
        m_answers[std::string(command)] = std::move(answer);
    }
    void answer(std::string_view command, Value reply);
    void push(std::string_view type, Value params); // At once.
    void table(std::string_view key, Value table);  // For table readers that keep no table themselves.

    void pass(double seconds); // One frame.
    void exchange();           // Until everything that waits has been sent and answered.

    struct Received {
        std::string command;
        std::string params; // As JSON.
    };
    std::vector<Received> received;
    std::string lastParams(std::string_view command) const; // "never sent" when it was not.

    std::string readFile(std::string_view path) const;
    void writeFile(std::string_view path, std::string_view text) const;

    engine::TestFolder folder;
    ClientRun client{folder.path()};
    engine::Run& run = client.run;
    MessageRecorder& messages = client.messages;

private:
    RecordingServer m_server;
    std::map<std::string, Answer, std::less<>> m_answers;
};

// JSON that a test writes down; single quotes stand for double ones.
Value json(std::string text);

} // namespace client
