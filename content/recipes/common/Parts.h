#pragma once

#include "content/bake/Recipe.h"

// The atlas "common" is filled in groups, one file each.
namespace content::common {

void addFrames(AtlasPlan& atlas);    // Dialogs, title bars, strips, buttons of the message service.
void addBars(AtlasPlan& atlas);      // Health and loading.
void addPortrait(AtlasPlan& atlas);  // What lies around a head: grounds, colour frames, locks, counts.
void addQualities(AtlasPlan& atlas); // The badges from N to X.
void addRanks(AtlasPlan& atlas);     // Titles and VIP levels.
void addShared(AtlasPlan& atlas);    // Of the pieces in client/components that many screens use.
void addNumbers(AtlasPlan& atlas);   // Big numbers and count bubbles.

} // namespace content::common
