#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// One adventurer on one game server. All of it is kept as it stands, so a feature that needs more simply
// writes it: `player.data("towers").set("floor", 3)`.
class Player {
public:
    explicit Player(Value data) : m_data(std::move(data)) {}

    const std::string id() const { return figure("uid").toText(); }
    const std::string name() const { return figure("nick").toText(); }
    std::int64_t created() const { return m_data["data"]["life"]["created"].toInt64(); } // Since 1970.
    int firstDay() const; // The `World::today` of then.

    // Figures of the player's record: "gamepoint", "exp", "energy"… The client hears of every change.
    Value figure(std::string_view key) const { return m_data["user"][key]; }
    std::int64_t amount(std::string_view key) const { return figure(key).toInt64(); }
    void set(std::string_view key, Value value) { part("user").set(key, std::move(value)); }
    void add(std::string_view key, std::int64_t amount) { set(key, this->amount(key) + amount); }

    // Live objects, made on first use.
    Value store(std::string_view section) { return part("stores", section); } // {id: count}; see Goods.
    Value cards() { return part("cards"); }                                   // {source id: card array}
    Value data(std::string_view feature) { return part("data", feature); }    // A feature's own.
    Value steps() { return part("steps"); }                                   // What the tutorial has seen.

    // What the client of this session knows of: `told().set("boss", today)`. A login forgets it.
    Value told() { return part("told"); }
    void forgetTold() { m_data.remove("told"); }

    // {"master": source id, "members": [six source ids, or ""]}
    Value team() { return part("team"); }

    Value user() const { return m_data["user"]; }

private:
    Value part(std::string_view name);
    Value part(std::string_view name, std::string_view inner);

    Value m_data;
};

} // namespace server
