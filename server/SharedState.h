#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

class Accounts;

// What belongs to no single player: guilds, ladders, news. One file, written whole.
class SharedState {
public:
    // Throws when the file exists but can't be read. A damaged file is put aside, so that players can still
    // log in.
    explicit SharedState(std::string file);

    Value of(std::string_view server, std::string_view feature); // A live object, made on first use.

    const Value& all() const { return m_data; }

    // Saves both or neither, so that nothing given to a guild is lost. When it throws, both are as before.
    void saveWith(Accounts& accounts);

private:
    std::string m_file;
    std::string m_saved;
    Value m_data;
};

} // namespace server
