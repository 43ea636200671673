#pragma once

#include "content/figures/Look.h"

namespace content {

// Paints the adventurer from the waist up. The middle of the face is at 0, the chin 58 below it, the hair
// reaches about 90 above it, the hips lie at 230.
void paintFigure(Canvas& canvas, const Look& look);

// A card of 320 by 420 in the frame of its quality. Its lowest 50 rows are left to the stars.
void paintCard(Canvas& canvas, const Look& look);
// The frame of a quality, round a picture of any size.
void paintCardFrame(Canvas& canvas, int quality);
// The face alone, for lists.
void paintHead(Canvas& canvas, const Look& look);

} // namespace content
