#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "engine/base/Random.h"
#include "server/Basics.h"

namespace server {

inline bool happens(engine::Random& random, double chance) {
    return random.real() < chance;
}

// Each throws when there is nothing that could be drawn.
int drawIndex(engine::Random& random, std::span<const double> weights);
int drawIndex(engine::Random& random, const Value& rows); // [{"weight": 3, …}, …]; without "weight" it is 1.
Value draw(engine::Random& random, const Value& rows);    // The drawn row; of a plain list, any entry.

// A seed for luck that must be the same for everybody who looks: `Random(seedOf("shop", today))`.
std::uint64_t seedOf(std::string_view name, std::uint64_t number = 0);

} // namespace server
