#pragma once

#include "content/figures/Look.h"

namespace content::figure {

struct Arm {
    Point elbow;
    Point hand;
};

// What the hand does that doesn't hold the weapon.
enum class Palm { Fist, Open, AtHip, OnString, Sword };

// How somebody stands, written down for shoulders that reach 60 to either side and a weapon on the right of
// the picture. Broader people reach further; whoever holds his weapon on the left is the mirror image.
struct Pose {
    Arm armed;
    Arm free;
    double lean = 0; // Of the weapon, in turns; it is painted upright.
    Palm palm = Palm::Fist;
    double sway = 0;             // Of the body towards the weapon, in turns.
    bool isWeaponOnBack = false; // It is held by nobody, or by both hands behind the neck.
    Point back;                  // Where its grip lies then.
    bool isCrossed = false;      // The free arm lies over the other, whose hand is tucked away.
};

// Follows from weapon, temper, build and dress, so that the same person always stands the same way.
const Pose& poseOf(const Look& look);

} // namespace content::figure
