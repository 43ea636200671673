#pragma once

#include "content/motion/figures/Figure.h"

// What the great skills do to a whole side. Each adds the armature "stage", whose 0 is the middle of that
// side.
namespace content::stage {

using Stage = void (*)(FigurePlan& figure, Color color);

void wave(FigurePlan& figure, Color color);
void wall(FigurePlan& figure, Color color);
void quake(FigurePlan& figure, Color color);
void storm(FigurePlan& figure, Color color);
void thunderbolt(FigurePlan& figure, Color color);
void sunrise(FigurePlan& figure, Color color);
void arrows(FigurePlan& figure, Color color);
void meteors(FigurePlan& figure, Color color);
void tornado(FigurePlan& figure, Color color);
void song(FigurePlan& figure, Color color);
void moon(FigurePlan& figure, Color color);

} // namespace content::stage
