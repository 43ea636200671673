#pragma once

#include <deque>
#include <optional>
#include <string>
#include <string_view>

#include "server/Batch.h"
#include "server/Commands.h"
#include "server/World.h"

namespace server {

// The game server without a socket: a request's target in, the reply's text out. Time moves only with the
// clock that it was given.
class PracticeServer {
public:
    explicit PracticeServer(Settings settings);

    // Nothing when the target is neither a batch nor a payment (Orders.h).
    // Throws when the request could not be carried out; then nothing has changed.
    std::optional<std::string> reply(std::string_view target);

    World& world() { return m_world; }
    Commands& commands() { return m_commands; }

    // Switched off to play months quickly: the caller then calls `World::save` now and then.
    bool savesEveryBatch = true;

private:
    struct Answered {
        std::string batch;
        std::string reply;
    };

    std::string answerOpen(const Batch& batch, std::string_view target);
    std::string answerPlayer(const Batch& batch, Account& account);
    void run(const Batch& batch, Account* account, Value& entries);
    void runCommand(const Batch& batch, const Value& command, Account* account, Value& entries);
    Value result(Call& call, std::string_view name);

    World m_world;
    Commands m_commands;
    std::deque<Answered> m_answered; // Replies to clients without a login.
};

} // namespace server
