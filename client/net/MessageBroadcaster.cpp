#include "client/net/MessageBroadcaster.h"

#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

struct Registration {
    int id;
    MessageBroadcaster::Listener listener; // Empty once removed.
};

// Who listens, in the order of registration.
struct Registry {
    std::map<std::string, std::vector<Registration>, std::less<>> byType;
    int lastId = 0;
};

} // namespace

int MessageBroadcaster::addNetMsgListener(std::string_view type, Listener listener) {
    Registry& registry = engine::service<Registry>();
    registry.byType[std::string(type)].push_back({++registry.lastId, std::move(listener)});
    return registry.lastId;
}

void MessageBroadcaster::removeNetMsgListener(int listener) {
    for (auto& [type, listeners] : engine::service<Registry>().byType) {
        for (Registration& registration : listeners) {
            // The entry stays in the list, because a dispatch may be walking through it.
            if (registration.id == listener)
                registration.listener = nullptr;
        }
    }
}

void MessageBroadcaster::acceptNetMsg(const Value& entry) {
    NetInfoBase message(entry);
    // Never trace the content: it may hold what only this player may know.
    engine::trace("broadcastMsg: " + message.msgType() + ", " +
                  std::to_string(engine::writeJson(message.params()).size()) + " bytes");
    Registry& registry = engine::service<Registry>();
    auto found = registry.byType.find(message.msgType());
    if (found == registry.byType.end())
        return;
    const std::vector<Registration>& listeners = found->second;
    // By index, because a listener that is added meanwhile must hear this message as well.
    for (std::size_t i = 0; i < listeners.size(); ++i) {
        if (Listener listener = listeners[i].listener)
            engine::guarded("a listener of " + message.msgType(), [&] { listener(message); });
    }
}

} // namespace client
