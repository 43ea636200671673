#pragma once

#include <vector>

#include "content/figures/Parts.h"

// What all hair is made of.
namespace content::figure {

// Pointed at both ends, so that it grows out of the hair below it.
struct Lock {
    Point root;
    Point over;
    Point tip;
    double width;
    double thickest = 0.6; // How far from the root, as a share of its length.
};
using Locks = std::vector<Lock>;

Path pathOf(const Lock& lock);
// The same on the other side of the head.
Lock mirrored(const Lock& lock);
// Both sides at once, for hair that falls evenly.
Locks paired(const Locks& locks);

bool isShaved(const Look& look);
Path skull();                 // With the hair that lies close to it.
Path scalp(const Look& look); // All that hair covers, down to the forehead.
Locks fringeOf(const Look& look);

// What lies under the locks, and then one lock over the other, the last one on top.
void paintLocks(Canvas& canvas, const Path& ground, const Locks& locks, Color color);

} // namespace content::figure
