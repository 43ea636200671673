#pragma once

#include "content/bake/Recipe.h"

// The atlas "mainui" of the home screen.
namespace content::home {

void addControls(AtlasPlan& atlas);
void addPosters(AtlasPlan& atlas); // The pages of the activity banner.

} // namespace content::home
