#pragma once

#include <vector>

namespace engine {

// A smooth way through a row of values, each after the same time. It turns only at the given values, so it
// never leaves their range: an opacity stays an opacity.
class Curve {
public:
    Curve() = default;
    explicit Curve(std::vector<double> values);

    // A row of two is a straight line, also beyond its ends: some eases overshoot.
    double at(double progress) const;
    double first() const { return m_values.front(); }
    double last() const { return m_values.back(); }

private:
    std::vector<double> m_values;
    std::vector<double> m_slopes;
};

} // namespace engine
