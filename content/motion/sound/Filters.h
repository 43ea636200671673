#pragma once

#include <cmath>
#include <cstdint>
#include <numbers>

#include "content/motion/sound/Instrument.h"

namespace content {

constexpr double kTurn = 2 * std::numbers::pi;

// Noise that is the same every time.
class Noise {
public:
    explicit Noise(std::uint32_t seed) : m_state(seed * 2654435761u + 1) {}
    double next() {
        m_state = m_state * 1664525u + 1013904223u;
        return static_cast<std::int32_t>(m_state) / 2147483648.0;
    }

private:
    std::uint32_t m_state;
};

// Takes the height off a sound.
class LowPass {
public:
    explicit LowPass(double hertz) { set(hertz); }
    void set(double hertz) { m_share = 1 - std::exp(-kTurn * hertz / kSoundRate); }
    double next(double sample) { return m_last += m_share * (sample - m_last); }

private:
    double m_share = 1;
    double m_last = 0;
};

// Lets what is around one pitch through; `width` small rings like a bottle. Steady at any pitch and width.
class BandPass {
public:
    BandPass(double hertz, double width) { set(hertz, width); }
    void set(double hertz, double width) {
        m_step = std::tan(std::numbers::pi * std::fmin(hertz, kSoundRate / 2.2) / kSoundRate);
        m_width = width;
        m_share = 1 / (1 + m_step * (m_step + width));
    }
    double next(double sample) {
        const double band = m_share * (m_band + m_step * (sample - m_low));
        const double low = m_low + m_step * band;
        m_band = 2 * band - m_band;
        m_low = 2 * low - m_low;
        return band * m_width;
    }

private:
    double m_step = 0;
    double m_width = 1;
    double m_share = 1;
    double m_low = 0;
    double m_band = 0;
};

} // namespace content
