#pragma once

#include <string>

#include "client/Basics.h"

namespace client::chat {

// A "NO_MSG" notice as a line of markup; empty when it is the other channel's. Nothing in the notice can add
// markup of its own.
std::string worldLine(const Value& message);
std::string guildLine(const Value& message);
// What is left of such lines without their older half.
std::string newerHalf(const std::string& lines);

} // namespace client::chat
