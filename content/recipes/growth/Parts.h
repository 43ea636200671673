#pragma once

#include "content/bake/Recipe.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Places.h"

// What the screens on which cards grow share.
namespace content::growth {

constexpr Size kScreen{640, 960};
constexpr Size kFrame{120, 128};

Lettering words(double size, Color color = palette::kGoldLight);
// A scene, darkened so that what stands before it shines.
void dimmedPlace(Canvas& canvas, Place place, Hour hour);
// Rings of light with marks between them.
void sigil(Canvas& canvas, Point middle, double radius, Color color);
void slotFrame(Canvas& canvas); // For a head, whose middle is at (60, 60).
void addSelectButton(AtlasPlan& atlas);

} // namespace content::growth
