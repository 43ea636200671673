#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Random.h"
#include "server/Accounts.h"
#include "server/Basics.h"
#include "server/Crowd.h"
#include "server/Days.h"
#include "server/Player.h"
#include "server/SharedState.h"
#include "server/Tables.h"
#include "server/Undo.h"
#include "server/battle/Records.h"

namespace server {

struct Settings {
    std::string content;                    // The folder content/.
    std::string state;                      // Where players are kept.
    std::string files = {};                 // What clients may fetch; "versions.json" names the newest.
    std::string address = "127.0.0.1:8710"; // As clients reach us.
    std::function<double()> clock;          // Seconds since 1970.
    std::uint64_t seed = 1;                 // The same seed, the same luck.
    std::string channelWord = {};           // With which a channel's tokens begin. Empty: any is believed.
    bool hasTutorial = false;               // New characters are led through it; see Tutorial.h.
    Value become = {}; // What every player becomes at the next login, once; see Become.h.
    Value tip = {};    // Goods that come along with every reward, in tests.
};

// What every command can use: tables and rules, time, chance, and all players.
class World {
public:
    explicit World(Settings settings);

    const Settings settings;
    const Tables tables;
    Accounts accounts;
    battle::Records records;
    engine::Random random;
    std::map<std::string, Crowd> crowds; // By game server; see People.h.
    Undo undo;                           // Of what the running command changes beside its own player.

    std::int64_t now() const { return static_cast<std::int64_t>(settings.clock()); } // Seconds since 1970.

    // For all that waits or rests for some time: the same, but when the machine's clock was ahead and is put
    // right, this one goes on from where it was.
    std::int64_t steadyNow() const { return now() + m_today["lead"].toInt64(); }

    // The day by which all daily things count: the date, as Days.h counts it. A day that has begun lasts
    // until its midnight and never begins again, even if the machine's time zone changes.
    int today() const;
    // For what every day uses up: the same, but days that come again don't count again, as when the machine's
    // clock was behind and is put right, or is ahead each evening.
    int daysPassed() const { return m_today[m_today.has("passed") ? "passed" : "day"].toInt(); }
    // The days that have passed since the last call. `owner[key]` keeps the date. They are no more than by
    // the date: a player's file may be a copy, or of another machine.
    int takeDays(Value owner, std::string_view key) const;
    std::int64_t secondsUntil(int day) const; // 0 once it has begun.
    void turnDay();                           // Before every batch.

    // What only the server knows: content/rules/NAME.json. A copy, which may go into a player's state.
    Value rules(const std::string& name) { return sharedRules(name).deepCopy(); }
    const Value& sharedRules(const std::string& name); // Without the copy: only to be read.

    int levelOf(const Player& player) const;
    Value levelRow(const Player& player) const; // Of the table "ue".
    int leadershipOf(const Player& player) const;

    bool isNameTaken(std::string_view server, std::string_view name); // By the crowd, too.
    Value vipRow(const Player& player) const;                         // Of the table "uv".

    // A feature's live state on a game server that belongs to no single player; saved and undone like theirs.
    Value shared(std::string_view server, std::string_view feature);
    // Those with an account on a game server. What is written to them is saved and undone, too.
    std::vector<Player> players(std::string_view server);
    std::optional<Player> findPlayer(std::string_view server, std::string_view id);

    // Writes what has changed. When the disk takes no more, everything is as it was before, and it throws.
    void save();

private:
    void beginDay(int day, std::int64_t end);
    void countDays(int last, int day);
    battle::Records::Numbers listedRecords() const;

    SharedState m_shared; // After `accounts`, which finish a save that a crash has cut off.
    Value m_today; // {"day", "end", "passed", "turns": [[day, passed]], "seen", "lead"}, of `m_shared`.
    std::map<std::string, Value> m_rules;
};

} // namespace server
