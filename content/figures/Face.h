#pragma once

#include "content/figures/Parts.h"

// The features of a face.
namespace content::figure {

constexpr double kEyeX = 23.5;
constexpr double kEyeY = 9;

// Paints about the middle of an eye. `side` is 1 for the right one, -1 for the left one, which is mirrored.
void onEye(Canvas& canvas, const Look& look, double side, const Canvas::Painting& painting);
void paintEyes(Canvas& canvas, const Look& look);
void paintBrows(Canvas& canvas, const Look& look, double alpha = 1);

void paintMark(Canvas& canvas, const Look& look);

} // namespace content::figure
