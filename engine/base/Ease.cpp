/*
 * Holds the motion curves as plain functions and finds them by name through a table. Some are
 * built as the mirror image of another, 1 - f(1 - t), and those whose exponential formula misses
 * an end return that end directly.
 */
#include "engine/base/Ease.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace ease {

namespace {

constexpr double kOvershoot = 1.70158;
constexpr double kPeriod = 0.3;
// The square of `kBounceWidth`, so the first fall, 7.5625 * t * t, reaches 1 just at t = 1 / 2.75.
constexpr double kBounce = 7.5625;
constexpr double kBounceWidth = 2.75;

struct Named {
    std::string_view name;
    Ease ease;
};
// `byName` knows only what is listed here, so a new ease needs its line.
constexpr Named kNamed[] = {
    {"linear", linear},
    {"easeIn", easeIn},
    {"easeOut", easeOut},
    {"easeInBack", easeInBack},
    {"easeOutBack", easeOutBack},
    {"easeInElastic", easeInElastic},
    {"easeOutElastic", easeOutElastic},
    {"easeOutBounce", easeOutBounce},
    {"easeOutExpo", easeOutExpo},
    {"easeInOutExpo", easeInOutExpo},
    {"easeInQuint", easeInQuint},
};

} // namespace

double linear(double t) {
    return t;
}

double easeIn(double t) {
    return t * t;
}

double easeOut(double t) {
    return t * (2 - t);
}

double easeInBack(double t) {
    return t * t * ((kOvershoot + 1) * t - kOvershoot);
}

double easeOutBack(double t) {
    return 1 - easeInBack(1 - t);
}

double easeInElastic(double t) {
    return 1 - easeOutElastic(1 - t);
}

double easeOutElastic(double t) {
    if (t <= 0 || t >= 1)
        return t;
    return 1 + std::exp2(-10 * t) * std::sin((t - kPeriod / 4) * 2 * std::numbers::pi / kPeriod);
}

double easeOutBounce(double t) {
    // Each jump of the ball: when it ends, its middle, and its lowest point.
    struct Jump {
        double end, middle, low;
    };
    // Ends and middles count in units of 1 / 2.75, and the ends must rise, as the first match
    // wins. For t = 0.5, 1.375 falls into the second jump: 7.5625 times the square of (0.5 - 1.5 /
    // 2.75), plus 0.75, is 0.765625.
    constexpr Jump kJumps[] = {
        {1, 0, 0}, {2, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {kBounceWidth, 2.625, 0.984375}};
    for (const Jump& jump : kJumps) {
        if (t * kBounceWidth < jump.end) {
            double fromMiddle = t - jump.middle / kBounceWidth;
            return kBounce * fromMiddle * fromMiddle + jump.low;
        }
    }
    return 1;
}

double easeOutExpo(double t) {
    return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
}

double easeInOutExpo(double t) {
    if (t <= 0 || t >= 1)
        return t;
    // Both halves give 0.5 at t = 0.5, so they meet without a jump.
    return t < 0.5 ? std::exp2(20 * t - 10) / 2 : 1 - std::exp2(10 - 20 * t) / 2;
}

double easeInQuint(double t) {
    return t * t * t * t * t;
}

Ease byName(std::string_view name) {
    for (const Named& named : kNamed) {
        if (named.name == name)
            return named.ease;
    }
    return easeOut;
}

} // namespace ease

} // namespace engine
