// The part of `PlayDriver` between the program and the practice server.
#include <algorithm>
#include <filesystem>

#include "engine/base/Json.h"
#include "server/Disk.h"
#include "server/FileFolders.h"
#include "server/PracticeServer.h"
#include "server/Tutorial.h"
#include "tests/support/Paths.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

// The results first, in the opposite order; then what is pushed.
Value withResultsTurned(const Value& entries) {
    Value results = Value::list();
    Value pushes = Value::list();
    // Pushes keep their own order while each result goes to the front: push A, result 1, push B,
    // result 2 becomes result 2, result 1, A, B.
    for (const Value& entry : entries.items()) {
        if (entry["m"] == "r")
            results.insert(0, entry);
        else
            pushes.append(entry);
    }
    for (const Value& push : pushes.items())
        results.append(push);
    return results;
}

} // namespace

// Serves each request in fixed steps: note its commands, apply silence or an HTTP error, ask the
// practice server, and only then look for a file. The first two kinds of failure never reach the
// server; a lost or cut reply comes after it has done the work.
std::optional<engine::Http::Answer> PlayDriver::answer(const engine::HttpRequest& request) {
    const std::size_t path = request.address.find('/', request.address.find("//") + 2);
    const std::string target = path == std::string::npos ? "/" : request.address.substr(path);
    const std::optional<server::Batch> batch = server::Batch::read(target);
    if (batch) {
        for (const Value& command : batch->commands.items()) {
            commands.push_back({batch->server, command["m"].toText(), command["p"], command["c"].toInt()});
            // Runs before the flags below are looked at, so a callback that sets one of them
            // already affects this batch. `failAfterwards` relies on that.
            if (onCommand)
                onCommand(commands.back());
        }
    }
    // Comes before `httpError`, so silence wins when a test has set both.
    if (isServerSilent)
        return std::nullopt;
    if (httpError)
        return engine::Http::Answer{{.status = *httpError}, serverSeconds};
    const std::optional<std::string> reply = askServer(batch, target);
    // Once set it stays set here, even after the test clears the flags, because client and server
    // may differ from now on.
    m_hasMadeUp |= losesReplies || cutsReplies;
    if (losesReplies)
        return std::nullopt;
    auto send = [this](int status, std::string body) {
        // A body of 101 bytes is cut to 50, and the same flag marks the reply as broken off. Files
        // pass through here as well.
        if (cutsReplies)
            body.resize(body.size() / 2);
        return engine::Http::Answer{{status, std::move(body), cutsReplies}, serverSeconds};
    };
    if (reply)
        return send(200, batch ? changed(*batch, *reply) : *reply);
    // What the server has no reply for is taken as a file: from the folder that `offer` fills, or
    // from the pages in the source tree.
    const server::FileFolders files({m_folder / "files", sourcePath("content/texts/pages")});
    // Real transfers leave out ".." on their way, too.
    server::HttpReply file =
        files.reply({.target = std::filesystem::path(target).lexically_normal().string()});
    return send(file.status, std::move(file.body));
}

// Compares the server's own words, before `changed` puts in anything for the test, so made-up
// replies can't look like a batch done twice. Only the batch just before is remembered: A, A is
// checked, but the second A in A, B, A is not.
std::optional<std::string> PlayDriver::askServer(const std::optional<server::Batch>& batch,
                                                 const std::string& target) {
    std::optional<std::string> reply = server().reply(target);
    if (batch && reply) {
        if (target == m_lastBatch && *reply != m_lastReply)
            errors.push_back("a batch that came again was done again: " + engine::writeJson(batch->commands));
        m_lastBatch = target;
        m_lastReply = *reply;
    }
    return reply;
}

void PlayDriver::offer(std::string_view path, std::string_view bytes) {
    // Lies under the "files" folder that `answer` reads from, so `path` is what stands in the
    // address after the host, without the leading slash.
    server::disk::write(m_folder / ("files/" + std::string(path)), bytes);
}

// The reply, with what the test wants to be said, as this test's server speaks.
std::string PlayDriver::changed(const server::Batch& batch, const std::string& reply) {
    const Value all = *engine::parseJson(reply);
    Value entries = Value::list();
    for (Value entry : all.items()) {
        // Results have "r" as their kind, so naming a command here doesn't hold back its result. A
        // dropped message counts as made up, since the client misses something that the server
        // believes it has told.
        if (unpushed.contains(entry["m"].text())) {
            m_hasMadeUp = true;
            continue;
        }
        entries.append(entry);
        const auto changeIfWanted = [&](const Value& message) {
            if (auto other = replies.find(message.text()); other != replies.end()) {
                entry.set("p", other->second);
                m_hasMadeUp = true;
            }
        };
        changeIfWanted(entry["m"]);
        // A result doesn't name its command, so the name is found through the call number: a
        // result with "c" 5 takes the entry in `replies` for the command of this batch whose "c"
        // is 5.
        for (const Value& command : batch.commands.items()) {
            if (entry["m"] == "r" && entry["c"] == command["c"])
                changeIfWanted(command["m"]);
        }
    }
    // When the test speaks for the player, a null record is handed on, as the server's real one
    // would contradict what the client is told.
    const bool isPlayerMadeUp = replies.contains("U_CH") || replies.contains("U_SetUser");
    entries = m_speech.say(entries, isPlayerMadeUp ? Value() : recordOf(batch));
    // The turning comes last, so that it also covers whatever `m_speech` has done to the entries.
    return engine::writeJson(answersBackwards ? withResultsTurned(entries) : entries);
}

Value PlayDriver::recordOf(const server::Batch& batch) const {
    const server::Account* account = server().world().accounts.findBySession(batch.session, batch.server);
    // A session that belongs to no account on this server gives null, the same as a player made up
    // by the test.
    if (!account)
        return {};
    server::Player player(account->player(batch.server));
    return Value::list({player.user(), player.steps(), !server::tutorial::isGuided(player)});
}

void PlayDriver::failAfterwards(std::string command, Value firstParam) {
    // The count lives in the callback and goes up only for commands that are meant. The first sets
    // `losesReplies`, the second clears it and sets `httpError` to 500; a third, or any other
    // command, clears both. Others in between don't disturb the count.
    onCommand = [this, name = std::move(command), firstParam, times = 0](const Command& sent) mutable {
        const bool isMeant = sent.name == name && (firstParam.isNull() || sent.params[0] == firstParam);
        const int time = isMeant ? ++times : 0;
        losesReplies = time == 1;
        httpError = time == 2 ? std::optional(500) : std::nullopt;
    };
}

int PlayDriver::timesSent(std::string_view command) const {
    // A batch sent again counts again, and so does one that never reached the server, because
    // `answer` notes commands before anything can fail.
    return static_cast<int>(std::ranges::count(commands, command, &Command::name));
}

} // namespace client
