#pragma once

#include <string_view>

#include "content/kit/Canvas.h"

namespace content {

// How letters in pictures look. Serif for titles and captions, sans for small things.
struct Lettering {
    enum class Face { Sans, Serif };
    enum class Align { Left, Centre, Right };

    double size = 24;
    Paint paint = Color{0xFFFFFF};
    Face face = Face::Serif;
    bool isBold = true;
    Tone outline{0x3B2313, 0.9};
    double outlineWidth = 0;
    double shadowAlpha = 0;
    double spacing = 0;
    Align align = Align::Centre;
};

// How numbers look on every screen: white above, warm below.
Lettering numerals(double size, Color below = 0xFFDC7A);

// The outline of one line of text, its first letter at 0 and the middle of its capitals at height 0.
Path letters(std::string_view text, const Lettering& lettering);

} // namespace content
