/*
 * Takes the place of the network for the client's requests: it records every batch of commands and
 * answers from what the test has put into its hooks. A request without a question mark is treated
 * as a file and not recorded.
 */
#include "tests/support/RecordingServer.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"

namespace client {

using engine::Value;

namespace {

constexpr double kDelaySeconds = 0.01;

} // namespace

std::vector<std::string> RecordingServer::Batch::commands() const {
    std::vector<std::string> names;
    for (const Value& entry : entries.items())
        names.push_back(entry["m"].toText());
    return names;
}

RecordingServer::RecordingServer() {
    // The handler keeps `this`, so the object must stay alive and in place as long as requests can
    // come.
    engine::Http::instance().setHandler(
        [this](const engine::HttpRequest& request) { return onRequest(request); });
}

std::optional<engine::Http::Answer> RecordingServer::onRequest(const engine::HttpRequest& request) {
    std::size_t question = request.address.find('?');
    if (question == std::string::npos)
        return engine::Http::Answer{file ? file(request.address) : engine::HttpReply{404}, kDelaySeconds};
    Batch batch;
    batch.server = request.address.substr(7, question - 7);
    batch.query = request.address.substr(question + 1);
    std::size_t bar = batch.query.find('|');
    batch.id = batch.query.substr(0, bar);
    batch.entries = *engine::parseJson(engine::percentDecode(batch.query.substr(bar + 1)));
    batch.time = engine::Time::instance().milliseconds() / 1000.0;
    batches.push_back(batch);
    // A test's `answer` replaces `replyTo` entirely, so waiting `pushes` stay where they are; null
    // from it means no reply at all.
    std::optional<engine::HttpReply> made = answer ? answer(batch) : replyTo(batch);
    if (!made)
        return std::nullopt;
    return engine::Http::Answer{*made, kDelaySeconds};
}

engine::HttpReply RecordingServer::replyTo(const Batch& batch) {
    // Takes the pushes out, so they are sent once, ahead of the results.
    Value entries = Value::list(std::exchange(pushes, {}));
    for (const Value& entry : batch.entries.items()) {
        // Without a `reply` hook, or when it gives null, the command gets {"r": "0"}, under its
        // own call number.
        Value result = reply ? reply(entry["m"].toText(), entry["p"]) : Value();
        entries.append(Value::object(
            {{"m", "r"}, {"c", entry["c"]}, {"p", result.isNull() ? Value::object({{"r", "0"}}) : result}}));
    }
    return {200, engine::writeJson(entries)};
}

} // namespace client
