/*
 * Holds the handlers that features register and finds the one for a call. Each is wrapped on
 * registration, so that its parameters are checked before it runs, and a clash throws at once.
 * Deeds that a handler leaves in its call are handed out afterwards by tellDeeds. Open handlers
 * have a map of their own and get no player.
 */
#include "server/Commands.h"

#include <utility>

namespace server {

namespace {

constexpr int kAnyParameter = -1;

} // namespace

Value done(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    Value reply = Value::object({{"r", "0"}});
    for (const auto& [name, value] : fields)
        reply.set(name, value);
    return reply;
}

void Commands::add(std::string_view command, Handler handler, Params params) {
    add(command, {kAnyParameter, ""}, std::move(handler), std::move(params));
}

void Commands::add(std::string_view command, When when, Handler handler, Params params) {
    std::vector<Entry>& entries = m_handlers[std::string(command)];
    // One command may have many entries if they differ in parameter or value. Two plain handlers
    // clash as well, since both are stored under kAnyParameter with the same text.
    for (const Entry& entry : entries) {
        if (entry.when.parameter == when.parameter && entry.when.is == when.is)
            throw std::logic_error("two features answer " + std::string(command));
    }
    // The wrapper owns a copy of the name, but the entry keeps when.is as a view, so that text
    // must outlive this object.
    entries.push_back({when, [name = std::string(command), handler = std::move(handler),
                              params = std::move(params)](Player& player, Call& call) {
                           needParams(name, call.params, params);
                           return handler(player, call);
                       }});
}

void Commands::addOpen(std::string_view command, OpenHandler handler, Params params) {
    OpenHandler checked = [name = std::string(command), handler = std::move(handler),
                           params = std::move(params)](Call& call) {
        needParams(name, call.params, params);
        return handler(call);
    };
    if (!m_openHandlers.emplace(command, std::move(checked)).second)
        throw std::logic_error("two features answer " + std::string(command));
}

void Commands::tellDeeds(Player& player, Call& call) const {
    // A listener may add new deeds, so this goes on until none are left.
    while (!call.deeds.empty()) {
        // The batch is taken out of the call first: a listener that calls did() would otherwise
        // grow the vector during the walk over it.
        for (const Deed& deed : std::exchange(call.deeds, {})) {
            for (const Listener& listener : m_listeners)
                listener(player, call, deed);
        }
    }
}

const Commands::Handler* Commands::find(std::string_view command, const Value& params) const {
    auto found = m_handlers.find(command);
    if (found == m_handlers.end())
        return nullptr;
    const Handler* any = nullptr;
    // An exact match wins over the general handler in whatever order they were added, so the walk
    // goes on after finding the general one. The pointer leads into the entries, and a later add
    // for the same command can invalidate it.
    for (const Entry& entry : found->second) {
        if (entry.when.parameter == kAnyParameter)
            any = &entry.handler;
        else if (params[entry.when.parameter] == entry.when.is)
            return &entry.handler;
    }
    return any;
}

const Commands::OpenHandler* Commands::findOpen(std::string_view command) const {
    auto found = m_openHandlers.find(command);
    return found == m_openHandlers.end() ? nullptr : &found->second;
}

} // namespace server
