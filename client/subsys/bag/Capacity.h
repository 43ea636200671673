#pragma once

#include <cstddef>
#include <string>

namespace client::bag {

int capacity();    // The places that the player's VIP level gives; 0 when nobody names a limit.
int placesTaken(); // Every copy of a card takes one.

std::string ofCapacity(std::size_t entries); // "35/100"

} // namespace client::bag
