#pragma once

#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "server/Account.h"
#include "server/Basics.h"
#include "server/Codes.h"
#include "server/Deeds.h"
#include "server/Params.h"
#include "server/Player.h"

namespace server {

class World;

// One command of a client, as its handler sees it.
struct Call {
    World& world;
    const std::string& server;  // The game server that the client speaks to.
    const Value& params;        // In the command's order.
    Account* account = nullptr; // Null before the login.
    std::vector<Value> pushes = {};
    std::vector<Deed> deeds = {};

    // Reaches the client before the reply does.
    void push(std::string_view type, Value payload) {
        pushes.push_back(Value::object({{"m", type}, {"p", std::move(payload)}}));
    }
    // Reports a deed to the listeners once the handler has returned: `call.did(Deeds::kArenaWon)`.
    void did(std::string_view deed, std::int64_t count = 1, Value details = {}) {
        deeds.push_back({std::string(deed), count, std::move(details)});
    }
};

// Thrown by a handler that says no: the player reads the code's text, and nothing has changed.
struct Refusal : std::runtime_error {
    explicit Refusal(std::string_view code) : std::runtime_error(std::string(code)) {}
};

// {"r": "0"}, and more.
Value done(std::initializer_list<std::pair<std::string_view, Value>> fields = {});

// The handler of each command. Every file in features/ adds its own:
//
//     // features/Inn.cpp
//     void addInn(Commands& commands) {
//         commands.add("INN_REST", rest, {param::oneOf("straw", "bed")});
//     }
//
// The build finds the function by the file's name.
class Commands {
public:
    using Handler = std::function<Value(Player& player, Call& call)>; // Returns the reply's "p".
    using OpenHandler = std::function<Value(Call& call)>;
    using Hook = std::function<void(Player& player, Call& call)>;
    using Listener = std::function<void(Player& player, Call& call, const Deed& deed)>;

    // For commands that several features share: only calls whose parameter has this value.
    struct When {
        int parameter;
        std::string_view is;
    };

    // A call with other parameters is refused before the handler runs.
    void add(std::string_view command, Handler handler, Params params = {});
    void add(std::string_view command, When when, Handler handler, Params params);
    // Works without a login as well.
    void addOpen(std::string_view command, OpenHandler handler, Params params = {});

    void atLogin(Hook hook) { m_loginHooks.push_back(std::move(hook)); }
    // At logins, too: to catch up with time, and to tell what is new (`Player::told`).
    void beforeBatch(Hook hook) { m_batchHooks.push_back(std::move(hook)); }

    // Hears every deed, as part of the command that did it.
    void onDeed(Listener listener) { m_listeners.push_back(std::move(listener)); }
    void tellDeeds(Player& player, Call& call) const; // Hands the call's deeds to the listeners.

    const Handler* find(std::string_view command, const Value& params) const;
    const OpenHandler* findOpen(std::string_view command) const;
    const std::vector<Hook>& loginHooks() const { return m_loginHooks; }
    const std::vector<Hook>& batchHooks() const { return m_batchHooks; }

private:
    struct Entry {
        When when;
        Handler handler;
    };
    std::map<std::string, std::vector<Entry>, std::less<>> m_handlers;
    std::map<std::string, OpenHandler, std::less<>> m_openHandlers;
    std::vector<Hook> m_loginHooks;
    std::vector<Hook> m_batchHooks;
    std::vector<Listener> m_listeners;
};

// Calls the function of every file in features/.
void addFeatures(Commands& commands);

} // namespace server
