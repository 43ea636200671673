#pragma once

#include "content/motion/figures/Figure.h"

namespace content {

// How the marks of an element come onto their target.
enum class Strike {
    Cut,   // Across it, one after the other.
    Burst, // Out of its middle.
    Rise,  // Up from its feet.
    Fall,  // Down from the sky.
    Slam   // One, out of the picture and onto it.
};

// What a skill is made of. Each has its own folder of animations.
struct Element {
    const char* folder;
    Color color;
    Strike strike;
    Draw mark; // 90 by 130, upright.
};

const std::vector<Element>& elements();
Draw markOf(std::string_view folder);

// The four animations of an element: "start" gathers at the attacker, "fly" is what is thrown, "hit" lands on
// one card and "field" on a whole side.
void planElement(FigurePlan& figure, const Element& element);

} // namespace content
