#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// What belongs to no single player: guilds, ladders, news. One file, written whole.
class SharedState {
public:
    explicit SharedState(std::string file); // Throws when it is there and can't be read.

    Value of(std::string_view server, std::string_view feature); // A live object, made on first use.

    // Saves this and the rest; when either throws, this is as it was before.
    void saveWith(const std::function<void()>& saveRest, const std::function<void()>& revertRest);

private:
    std::string m_file;
    std::string m_saved;
    Value m_data;
};

} // namespace server
