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

void Commands::add(std::string_view command, Handler handler) {
    add(command, {kAnyParameter, ""}, std::move(handler));
}

void Commands::add(std::string_view command, When when, Handler handler) {
    std::vector<Entry>& entries = m_handlers[std::string(command)];
    for (const Entry& entry : entries) {
        if (entry.when.parameter == when.parameter && entry.when.is == when.is)
            throw std::logic_error("two features answer " + std::string(command));
    }
    entries.push_back({when, std::move(handler)});
}

void Commands::addOpen(std::string_view command, OpenHandler handler) {
    if (!m_openHandlers.emplace(command, std::move(handler)).second)
        throw std::logic_error("two features answer " + std::string(command));
}

void Commands::tellDeeds(Player& player, Call& call) const {
    // A listener may do deeds of its own.
    while (!call.deeds.empty()) {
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
