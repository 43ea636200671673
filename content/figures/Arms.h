#pragma once

#include "content/figures/Pose.h"
#include "content/figures/Tailor.h"

// Arms of every pose in the sleeves of every outfit. Points may lie on either side of the body.
namespace content::figure {

void paintUpperArm(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, Point elbow);
void paintForearm(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, const Arm& arm);
void paintHand(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, const Arm& arm,
               Palm shape);
// Closed round a handle that stands upright at 0.
void paintGrip(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve);

} // namespace content::figure
