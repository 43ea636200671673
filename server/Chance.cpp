/*
 * Makes weighted choices from one random number, over bare weights or over rows, and hashes names
 * into repeatable seeds.
 */
#include "server/Chance.h"

#include <numeric>
#include <stdexcept>
#include <vector>

namespace server {

int drawIndex(engine::Random& random, std::span<const double> weights) {
    // The number is used up weight by weight. With weights 3, 0, 1 and a random 0.8, left goes
    // 3.2, 0.2, 0.2, -0.8, so index 2 is drawn. A zero weight is never drawn, and should rounding
    // leave a rest, the last positive weight wins.
    double left = random.real() * std::accumulate(weights.begin(), weights.end(), 0.0);
    int drawn = -1;
    for (int i = 0; i < std::ssize(weights) && left >= 0; ++i) {
        if (weights[i] > 0)
            drawn = i;
        left -= weights[i];
    }
    if (drawn < 0)
        throw std::runtime_error("there is nothing to draw");
    return drawn;
}

int drawIndex(engine::Random& random, const Value& rows) {
    std::vector<double> weights;
    for (const Value& row : rows.items())
        weights.push_back(row.has("weight") ? row["weight"].toReal() : 1);
    return drawIndex(random, weights);
}

Value draw(engine::Random& random, const Value& rows) {
    return rows[drawIndex(random, rows)];
}

// FNV-1a.
std::uint64_t seedOf(std::string_view name, std::uint64_t number) {
    constexpr std::uint64_t kPrime = 0x100000001B3;
    std::uint64_t seed = 0xCBF29CE484222325;
    for (unsigned char letter : name)
        seed = (seed ^ letter) * kPrime;
    return (seed ^ number) * kPrime;
}

} // namespace server
