/*
 * Talks to a practice server in the same process, by building the request texts that a client
 * would send. play() leaves the account and session key that later calls use. ask() goes through
 * send(), which builds the target with batchTarget(), and stores the reply in `entries`, where
 * pushed() looks for what came along. So pushed() tells of the last ask() and not of a direct
 * send().
 */
#include "tests/support/ServerTest.h"

#include <stdexcept>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Become.h"
#include "tests/support/Paths.h"

namespace server {

Value json(std::string_view text) {
    auto value = engine::parseJson(engine::replaceAll(std::string(text), "'", "\""));
    if (!value)
        throw std::invalid_argument(value.reason());
    return *value;
}

std::string batchTarget(std::string_view server, std::string_view session, int id, std::string_view command,
                        const Value& params) {
    // For server "s2", session "0" and id 1 the target is "/s2/0?1:1|", followed by the
    // percent-encoded JSON of a list with one command.
    const Value batch = Value::list({Value::object({{"m", command}, {"c", 7}, {"p", params}})});
    return "/" + std::string(server) + "/" + std::string(session) + "?1:" + std::to_string(id) + "|" +
           engine::percentEncode(engine::writeJson(batch));
}

void ServerTest::start() {
    // The clock reads `now` through `this`, so a test can move time without a restart, whereas
    // `hasTutorial` is handed over by value here and needs one.
    server = std::make_unique<PracticeServer>(Settings{.content = sourcePath("content"),
                                                       .state = folder / "state",
                                                       .files = folder / "files",
                                                       .clock = [this] { return double(now); },
                                                       .hasTutorial = hasTutorial});
}

void ServerTest::play(const std::string& name) {
    account = name;
    session = "0";
    // The replies to these two commands aren't looked at, so only the login below decides whether
    // play() succeeds.
    ask("U_REG", Value::list({name, kPassword, ""}));
    ask("NEW_CREATE",
        Value::list({name, kPassword, "13000001", "小" + name.substr(0, 3), "rollOperate", "-1", "ZN"}));
    session = ask("U_FLOGIN", Value::list({name, kPassword, "", kExtra}))["skey"].toText();
    ASSERT_NE(session, "");
}

void ServerTest::become(std::string_view state) {
    Player changed = player();
    server::become(world(), changed, json(state));
    world().save();
}

Player ServerTest::player() {
    const Account* playing = world().accounts.find(account);
    if (!playing)
        throw std::logic_error("nobody plays");
    return Player(playing->player(kServer));
}

std::string ServerTest::ownId(std::string_view source) {
    return player().id() + "|-|" + std::string(source);
}

Value ServerTest::ask(std::string_view command, Value params) {
    entries = send(session, command, params);
    return pushed("r");
}

Value ServerTest::pushed(std::string_view type) const {
    for (const Value& entry : entries.items()) {
        // The first entry of this type wins; without one the result is a null value.
        if (entry["m"] == type)
            return entry["p"];
    }
    return {};
}

Value ServerTest::send(const std::string& session, std::string_view command, Value params) {
    // Counted up before use, so the first batch has id 1 and a resend of `target` repeats the id
    // of the last.
    target = batchTarget(kServer, session, ++batches, command, params);
    return *engine::parseJson(*server->reply(target));
}

} // namespace server
