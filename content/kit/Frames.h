#pragma once

#include <string>

#include "content/kit/Solid.h"

namespace content {

// The dialog frame: night-blue ground for white texts in a wooden rim with gold inlay.
void panel(Canvas& canvas, Rectangle area, double rim = 12);
// A sunken place for lists, inputs and bars.
void hollow(Canvas& canvas, Rectangle area, double corner = 10, Tone ground = {palette::kNight, 0.75});
// Paper with worn edges for letters, notices and name plates.
void parchment(Canvas& canvas, Rectangle area);
// Round what somebody says, with corners of 20 by 20.
void speech(Canvas& canvas);
// Islands, a course and a compass, thinly drawn: fills what a dialog's texts leave empty.
void seaChart(Canvas& canvas);
// A beam of wood with grain.
void plank(Canvas& canvas, const Path& path, Color wood = palette::kWood);
// A band with forked ends for titles.
void ribbon(Canvas& canvas, Rectangle area, Color color = palette::kCrimson);
// The curl of a wave: what ornaments are made of.
Path waveCurl(Point at, double size, bool isMirrored = false);

// A title in gold letters, as screens put it on their title bar.
Draw title(std::string text);

} // namespace content
