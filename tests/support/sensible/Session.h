#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/module/Command.h"
#include "server/PracticeServer.h"
#include "tests/support/TestFolder.h"

namespace server::sensible {

// A new player on a server of his own, with a clock that only he moves. He can send nothing but the
// client's commands. They go straight to their handlers: saving each of a month's would take minutes.
class Session {
public:
    Session(std::uint64_t seed, std::string_view starter);

    void logIn(int day, int hour); // The first day is 1.
    void wait(std::int64_t seconds);

    // Throws at a refusal: a sensible player asks only for what his screens offer.
    Value ask(client::Command command, const Value& params = Value::list());

    // What his screens would show him.
    World& world() { return m_server.world(); }
    Player& player() { return *m_player; }
    Value table(std::string_view key) { return world().tables[key]; }
    const Value& rules(const std::string& name) { return world().sharedRules(name); }
    int level() { return world().levelOf(player()); }
    int power();
    std::int64_t energy() { return player().amount("energy"); }
    std::int64_t coins() { return player().amount("gamepoint"); }
    std::int64_t pearls() {
        return player().amount("point") + player().amount("goldpoint");
    } // With diamonds.
    int held(std::string_view store, std::string_view id) { return player().store(store)[id].toInt(); }

    void countFight(bool isWon) { ++(isWon ? fightsWon : fightsLost); }
    int fightsWon = 0;
    int fightsLost = 0;

private:
    Value askOpenly(std::string_view command, const Value& params);

    engine::TestFolder m_folder;
    std::int64_t m_now;
    PracticeServer m_server;
    Account* m_account = nullptr;
    std::optional<Player> m_player;
};

} // namespace server::sensible
