#pragma once

#include <cstdint>

namespace content {

// Simple random numbers for strokes and leaves: the same ones for the same seed, and cheap to start.
class Dice {
public:
    explicit Dice(std::uint32_t seed) : m_state(seed * 2654435761u + 97) {}

    double between(double low, double high) { return low + (high - low) * next(); }
    int below(int end) { return static_cast<int>(next() * end); }
    bool chance(double share) { return next() < share; }

private:
    double next() {
        m_state = m_state * 1664525 + 1013904223;
        return (m_state >> 8) / static_cast<double>(1 << 24);
    }

    std::uint32_t m_state;
};

} // namespace content
