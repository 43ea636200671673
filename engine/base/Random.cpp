/*
 * Turns the output of a 64-bit engine into reals and integers.
 */
#include "engine/base/Random.h"

#include "engine/base/Run.h"

namespace engine {

Random& Random::instance() {
    return service<Random>();
}

// The standard distributions differ between libraries; these don't.
double Random::real() {
    // 53 bits are what a double holds exactly, so the result never rounds up to 1.
    return static_cast<double>(m_engine() >> 11) * 0x1p-53;
}

int Random::integer(int first, int end) {
    if (end <= first)
        return first;
    // Widened first: from -2000000000 to 2000000000 would overflow an int.
    std::uint64_t count = static_cast<std::uint64_t>(static_cast<std::int64_t>(end) - first);
    return static_cast<int>(first + static_cast<std::int64_t>(m_engine() % count));
}

} // namespace engine
