#pragma once

#include <random>
#include <utility>
#include <vector>

namespace engine {

// Uniform random numbers; the same seed gives the same numbers on every machine.
class Random {
public:
    static Random& instance(); // The run's own, for code that needs no seed of its own.
    explicit Random(std::uint64_t seed = 1) : m_engine(seed) {}

    void seed(std::uint64_t seed) { m_engine.seed(seed); }
    double real();                   // 0 up to, not including, 1.
    int integer(int first, int end); // first up to, not including, end; first when the range is empty.

    template <class T>
    void shuffle(std::vector<T>& items) {
        for (int i = static_cast<int>(items.size()) - 1; i > 0; --i)
            std::swap(items[i], items[integer(0, i + 1)]);
    }

private:
    std::mt19937_64 m_engine;
};

} // namespace engine
