#pragma once

#include <string_view>

#include "server/Basics.h"
#include "server/Player.h"

namespace server {

// Equipment lies in its store under "instance|source id".
std::string_view sourceOfPiece(std::string_view key);

// Takes so many of a source id, or of one key. Returns the goods by their keys, as clients take them out.
// Refuses when the player has fewer.
Value takePieces(Player& player, std::string_view id, int count);

} // namespace server
