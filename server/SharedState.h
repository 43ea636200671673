#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

class Accounts;

// What belongs to no single player: guilds, ladders, news. One file, written whole.
class SharedState {
public:
    // Throws when it is there and can't be read. A damaged one is put aside: it must not lock the accounts
    // out.
    explicit SharedState(std::string file);

    Value of(std::string_view server, std::string_view feature); // A live object, made on first use.

    // Saves both or neither: what a player has given is with the guild. When it throws, both are as before.
    void saveWith(Accounts& accounts);

private:
    std::string m_file;
    std::string m_saved;
    Value m_data;
};

} // namespace server
