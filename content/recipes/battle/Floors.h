#pragma once

#include "content/kit/Canvas.h"

// What battles are fought on, from `kHorizon` to the lower edge, and the things that stand around.
namespace content::battle {

inline constexpr double kHorizon = 250;

Rectangle floorOf(const Canvas& canvas);
void earth(Canvas& canvas, Color far, Color near, int seed);
void flagstones(Canvas& canvas, Color stone, int seed);
void deck(Canvas& canvas, Color wood);
// Scatters something over the floor; what is nearer is larger.
void strew(Canvas& canvas, int count, int seed, const std::function<void(Point at, double size)>& paint);

void rock(Canvas& canvas, Point foot, double size, Color color);
void tuft(Canvas& canvas, Point foot, double size, Color color);
void crystal(Canvas& canvas, Point foot, double size, Color color);
void brazier(Canvas& canvas, Point foot, double size, Color flame);
void barrel(Canvas& canvas, Point foot, double size);
void shine(Canvas& canvas, Point at, double radius, Tone tone);

} // namespace content::battle
