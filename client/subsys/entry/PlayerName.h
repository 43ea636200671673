#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client::entry {

// What a new player may be called.
namespace PlayerName {

// The key of the text that tells why a name can't be taken; empty when it can.
std::string_view fault(std::string_view name);

// A given name and a family name, drawn so that they can be taken. The lists are those that ship with the
// game: [{"firstname"}…] and [{"secondname"}…].
std::string random(const Value& givenNames, const Value& familyNames);

} // namespace PlayerName

} // namespace client::entry
