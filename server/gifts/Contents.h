#pragma once

#include <string>

#include "server/World.h"

namespace server::gifts {

// What a goods object holds, as lists and wheels show it: [{"icon", "desc", "num"}].
Value contentsOf(const World& world, const Value& goods);
std::string wordsOf(const Value& contents); // "金币*500  药水*2"

} // namespace server::gifts
