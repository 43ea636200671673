#pragma once

#include <vector>

#include "content/figures/Look.h"

// What a figure is painted from, in its own measures (see Figure.h).
namespace content::figure {

constexpr double kLine = 2.2;

// The line round something of this colour: a dark tone of its own, never plain ink.
Color lineOf(Color color);
// Where the light doesn't reach.
Color shadeOf(Color color, double depth = 0.34);
// A part of one colour, lit from the upper left. Its shade has an edge: the style of all figures.
void part(Canvas& canvas, const Path& path, Color color, double depth = 0.34);
// The shadow that another part throws on it.
void castShadow(Canvas& canvas, const Path& on, const Path& from, Color color);
// Sharp corners, gently bowed edges: locks of hair, torn cloth, leaves.
Path spiked(const std::vector<Point>& corners, double bow);

double headScale(const Look& look);               // Of the head against the body.
void paintHead(Canvas& canvas, const Look& look); // Ears, face and its features, without hair.
Path facePath(const Look& look);

void paintBackHair(Canvas& canvas, const Look& look);
void paintFrontHair(Canvas& canvas, const Look& look);

void paintCloak(Canvas& canvas, const Look& look);
void paintBack(Canvas& canvas, const Look& look);  // What is worn behind the shoulders.
void paintBody(Canvas& canvas, const Look& look);  // With the upper arms.
void paintHands(Canvas& canvas, const Look& look); // Forearms, hands and what they hold.
// Upright, held at 0. A bow is drawn to `end`, a shaft reaches down to it at least.
void paintWeapon(Canvas& canvas, const Look& look, Point end);

bool coversHair(Hat hat);       // Nothing stands up through it.
double topOf(const Look& look); // How far hair and hat reach above the middle of the face.
void paintHatBehind(Canvas& canvas, const Look& look);
void paintHat(Canvas& canvas, const Look& look);

} // namespace content::figure
