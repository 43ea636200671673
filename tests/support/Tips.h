#pragma once

#include <string_view>

#include "client/Basics.h"
#include "server/Player.h"

namespace client {

// Most of the practice server's rewards are coins, which it pushes as well, so a screen that forgets to
// credit them looks right. In tests every reward brings a trifle along that only the reply tells of: `addTip`
// puts it into the reply, and into the receiver's store on the server.
inline constexpr std::string_view kTrifle = "30000020"; // A stone that cards need for a star.
bool bringsTip(std::string_view command);
void addTip(std::string_view command, const Value& params, const Value& reply, server::Player& receiver);

} // namespace client
