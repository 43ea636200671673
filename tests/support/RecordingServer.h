#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Value.h"
#include "engine/net/Http.h"

namespace client {

// Takes the place of the game server: remembers every batch, and answers as the test says.
class RecordingServer {
public:
    struct Batch {
        std::string server; // "host:port/id/session"
        std::string query;  // As it came.
        std::string id;
        engine::Value entries;
        double time = 0; // Seconds since the start of the run.

        std::vector<std::string> commands() const;
    };

    RecordingServer(); // Takes the place of the network in the current run.

    // What a command returns as "p"; {"r": "0"} for those without an entry here.
    std::function<engine::Value(const std::string& command, const engine::Value& params)> reply;
    // The whole answer to a batch, for tests that need more than replies to commands. No value means silence.
    std::function<std::optional<engine::HttpReply>(const Batch& batch)> answer;
    // Everything that is no batch: downloads.
    std::function<engine::HttpReply(const std::string& address)> file;

    // Entries that stand before the results in the next reply.
    std::vector<engine::Value> pushes;

    engine::HttpReply replyTo(const Batch& batch); // What it answers without `answer`.

    std::vector<Batch> batches;

private:
    std::optional<engine::Http::Answer> onRequest(const engine::HttpRequest& request);
};

} // namespace client
