#pragma once

#include <string>

#include "content/bake/Recipe.h"
#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"

// What the charts of the campaign and of the dark land have in common.
namespace content::chart {

inline constexpr Size kChartFrame{594, 650};
inline constexpr Size kTab{134, 46};
inline constexpr Size kKnob{58, 58};
inline constexpr Point kMedalMiddle{48, 44};

Lettering plainLetters(double size, Color color);
void chartFrame(Canvas& canvas);
void banner(Canvas& canvas, Rectangle area, const std::string& text, Color color);
Draw sheet(); // The sunken ground inside a pop-up.

// Page arrow, close knob, the three looks of a battle with its number, and the pop-up's buttons.
void addSharedParts(AtlasPlan& atlas, Color cleared, Size button);

} // namespace content::chart
