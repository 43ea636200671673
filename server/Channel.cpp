/*
 * Keeps the newest notices of a channel in the world's shared state, with a count of everything
 * ever posted. Each player stores the count they saw last under the channel's name, and the
 * difference tells how many notices at the end of the list are new to them.
 */
#include "server/Channel.h"

#include <algorithm>

namespace server {

namespace {

constexpr std::size_t kMostKept = 30;

} // namespace

Channel::Channel(World& world, std::string_view server, std::string name) : m_name(std::move(name)) {
    Value channels = world.shared(server, "channels");
    if (!channels.has(m_name))
        channels.set(m_name, Value::object({{"posted", 0}, {"latest", Value::list()}}));
    m_state = channels[m_name];
}

void Channel::post(Value notice) {
    Value latest = m_state["latest"];
    latest.append(std::move(notice));
    if (latest.size() > kMostKept)
        latest.remove(0);
    // The count goes on when old notices drop out, as players compare their own number with it.
    m_state.set("posted", m_state["posted"].toInt64() + 1);
}

std::vector<Value> Channel::takeUnheard(Player& player, int backlog) {
    const std::int64_t posted = m_state["posted"].toInt64();
    // Worked out before told() is set, which makes isHeardBy true. With 50 posted and 47 told, the
    // last 3 are returned; with 10 told, 40 are unheard but only the 30 kept can be.
    const std::int64_t unheard = isHeardBy(player) ? posted - player.told()[m_name].toInt64() : backlog;
    player.told().set(m_name, posted);
    const std::span<const Value> latest = m_state["latest"].items();
    return {latest.end() - std::clamp<std::int64_t>(unheard, 0, std::ssize(latest)), latest.end()};
}

bool Channel::isHeardBy(Player& player) const {
    return player.told().has(m_name);
}

Value chatLine(LineKind kind, std::string_view name, int vip, std::string_view text, int office) {
    return Value::object({{"cid", static_cast<int>(kind)},
                          {"name", name},
                          {"viplv", vip},
                          {"content", text},
                          {"officalRank", office}});
}

} // namespace server
