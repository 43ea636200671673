#pragma once

#include <string>

#include "server/Commands.h"

namespace server {

struct News {
    enum class Kind { Plain, GuildFight, GameMaster };

    std::string text;
    std::string sender = {}; // A player's name; none for the game itself.
    Kind kind = Kind::Plain;
};

// Puts it on the banner of all who are playing, with their next batch, and into the world's chat:
// `announce(call, {.text = "…"})`. A client passes over what its own player has sent.
void announce(Call& call, const News& news);

} // namespace server
