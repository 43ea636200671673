/*
 * Lays a cubic through evenly spaced values: the constructor sets a slope at each value, and `at`
 * blends the two values and slopes around the asked position.
 */
#include "engine/base/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine {

// Needs at least two values, as the first slope reads `m_values[1]`.
Curve::Curve(std::vector<double> values) : m_values(std::move(values)), m_slopes(m_values.size()) {
    std::size_t last = m_values.size() - 1;
    for (std::size_t i = 0; i <= last; ++i) {
        // Steps of 1 before and 3 after give a slope of 2 * 1 * 3 / 4 = 1.5; the ends use their
        // only step twice.
        double before = i > 0 ? m_values[i] - m_values[i - 1] : m_values[1] - m_values[0];
        double after = i < last ? m_values[i + 1] - m_values[i] : before;
        // The harmonic mean keeps the curve from overshooting; at a turn it is flat.
        m_slopes[i] = before * after > 0 ? 2 * before * after / (before + after) : 0;
    }
}

double Curve::at(double progress) const {
    double steps = static_cast<double>(m_values.size() - 1);
    if (steps == 1)
        return m_values[0] + (m_values[1] - m_values[0]) * progress;
    double position = std::clamp(progress, 0.0, 1.0) * steps;
    // The cap keeps progress 1 in the last segment: four values give i = 2, t = 1.
    std::size_t i = static_cast<std::size_t>(std::min(std::floor(position), steps - 1));
    double t = position - static_cast<double>(i);
    double rest = 1 - t;
    return rest * rest * ((1 + 2 * t) * m_values[i] + t * m_slopes[i]) +
           t * t * ((1 + 2 * rest) * m_values[i + 1] - rest * m_slopes[i + 1]);
}

} // namespace engine
