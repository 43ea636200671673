#pragma once

#include <string_view>

namespace engine {

// Turns the share of a motion's time (0 to 1) into the share of its way.
using Ease = double (*)(double progress);

namespace ease {
double linear(double t);
double easeIn(double t);  // Quadratic.
double easeOut(double t); // Quadratic; what a Tween uses when nothing is said.
double easeInBack(double t);
double easeOutBack(double t);
double easeInElastic(double t);
double easeOutElastic(double t);
double easeOutBounce(double t);
double easeOutExpo(double t);
double easeInOutExpo(double t);
double easeInQuint(double t);

// By the function's name; `easeOut` for an unknown one.
Ease byName(std::string_view name);
} // namespace ease

} // namespace engine
