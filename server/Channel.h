#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "server/World.h"

namespace server {

// The latest notices for everybody who listens: a chat channel, or the banner. Each player hears each once.
class Channel {
public:
    static Channel ofWorld(World& world, std::string_view server) { return {world, server, "world"}; }
    static Channel ofBanner(World& world, std::string_view server) { return {world, server, "banner"}; }
    static Channel ofGuild(World& world, std::string_view server, const std::string& id) {
        return {world, server, "guild." + id};
    }

    void post(Value notice);
    // What the player has not heard yet. One who has not been listening gets the latest `backlog`.
    std::vector<Value> takeUnheard(Player& player, int backlog);
    bool isHeardBy(Player& player) const;

    Value state() const { return m_state; } // Live. Speakers may keep keys of their own in it.

private:
    Channel(World& world, std::string_view server, std::string name);

    std::string m_name;
    Value m_state;
};

// A line of the chat, as "NO_MSG" carries it.
enum class LineKind { World, Guild, System };
Value chatLine(LineKind kind, std::string_view name, int vip, std::string_view text, int office = 0);

} // namespace server
