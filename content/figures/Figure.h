#pragma once

#include "content/figures/Look.h"

namespace content {

// Paints the adventurer from the waist up. The middle of the face is at 0, the chin about 60 below it, the
// hair reaches about 90 above it, the hips lie at 264.
void paintFigure(Canvas& canvas, const Look& look, double headScale = 1);

// A card of 320 by 420 in the frame of its quality. Its lowest 50 rows are left to the stars. The arena's
// list and special attacks show only a part of it: eyes and chin belong between the rows 55 and 265.
void paintCard(Canvas& canvas, const Look& look);
// The frame of a quality, round a picture of any size.
void paintCardFrame(Canvas& canvas, int quality);
// The face alone, for lists.
void paintHead(Canvas& canvas, const Look& look);
// Whoever is on a card, adventurer or beast, without weapon or ground: for posters. The face is at 0.
void paintPortrait(Canvas& canvas, const std::string& card);

// The light and the frame that all cards and heads share, with whoever sits for them in between.
void paintCardAround(Canvas& canvas, int quality, const Draw& scenery, const Canvas::Painting& sitter);
void paintHeadAround(Canvas& canvas, int quality, const Canvas::Painting& sitter);

} // namespace content
