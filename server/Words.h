#pragma once

#include <cstdint>
#include <string>

#include "server/Basics.h"

// Helpers for the features in which players meet each other.
namespace server {

// What a player has typed, as others get it: one line without control characters and outer blanks, cut to so
// many characters. It stays plain text, so "<" and "&" are kept: whoever shows it as markup escapes it.
std::string plainLine(const Value& typed, std::size_t longest);

// Whether a name reads the same wherever others meet it, and like no other: it is a plain line without
// invisible characters, and without "%", which the client's message boxes replace by a figure of the player
// who reads them.
bool isPlainName(std::string_view name);

std::string dateAndTime(std::int64_t time); // "2023-11-15 06:13", by the machine's time zone.

// Like `done`, for the commands between players: their clients read the code from "ret".
Value granted(std::initializer_list<std::pair<std::string_view, Value>> fields = {});

} // namespace server
