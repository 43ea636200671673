#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/Random.h"
#include "server/Accounts.h"
#include "server/Basics.h"
#include "server/Player.h"
#include "server/Tables.h"

namespace server {

struct Settings {
    std::string content;                    // The folder content/.
    std::string state;                      // Where players are kept.
    std::string files = {};                 // What clients may fetch; "versions.json" names the newest.
    std::string address = "127.0.0.1:8710"; // As clients reach us.
    std::function<double()> clock;          // Seconds since 1970.
    std::uint64_t seed = 1;                 // The same seed, the same luck.
};

// What every command can use: tables and rules, time, chance, and all players.
class World {
public:
    explicit World(Settings settings);

    const Settings settings;
    const Tables tables;
    Accounts accounts;
    engine::Random random;

    std::int64_t now() const { return static_cast<std::int64_t>(settings.clock()); } // Seconds since 1970.
    int today() const; // A number that grows by one at midnight.

    // What only the server knows: content/rules/NAME.json. A copy, which may go into a player's state.
    Value rules(const std::string& name);

    int levelOf(const Player& player) const;
    Value levelRow(const Player& player) const; // Of the table "ue".
    int leadershipOf(const Player& player) const;

    bool isNameTaken(std::string_view server, std::string_view name) const;

private:
    std::map<std::string, Value> m_rules;
};

} // namespace server
