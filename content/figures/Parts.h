#pragma once

#include <vector>

#include "content/figures/Look.h"

// What a figure is painted from, in its own measures (see Figure.h).
namespace content::figure {

constexpr double kLine = 2.4;

// A flat part with an ink line and soft light: the style of all figures.
void part(Canvas& canvas, const Path& path, Color color, double shade = 0.22);
// Sharp corners, gently bowed edges: locks of hair, torn cloth, leaves.
Path spiked(const std::vector<Point>& corners, double bow = 0.12);

void paintHead(Canvas& canvas, const Look& look); // Ears, face and its features, without hair.
Path facePath(const Look& look);

void paintBackHair(Canvas& canvas, const Look& look);
Path fringePath(const Look& look);
void paintFrontHair(Canvas& canvas, const Look& look);

void paintBody(Canvas& canvas, const Look& look);

// Long arms are held upright in front of the body, others are worn on the back.
bool isHeld(const Look& look);
void paintHand(Canvas& canvas, const Look& look);

void paintHatBehind(Canvas& canvas, const Look& look);
void paintHat(Canvas& canvas, const Look& look);

} // namespace content::figure
