#pragma once

#include <string>

#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

// What the screens of cards and teams share.
namespace content::team {

Lettering smallWords(double size, Color color = palette::kGoldLight);
// An icon, and the name of its figure to the right of it.
Draw named(Icon icon, std::string name);
// Words on a ribbon.
Draw banner(std::string text, Color color);
// A sunken place with a thin golden edge.
Draw socket(double corner = 12);
// The raised plate of a row.
void rowPlate(Canvas& canvas);
// Beams of light around a point, fading outwards.
void beams(Canvas& canvas, Point middle, double reach, int count, Tone tone);
// The crown on a red disc that marks the captain.
void captainMark(Canvas& canvas);

} // namespace content::team
