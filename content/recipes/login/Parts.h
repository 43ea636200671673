#pragma once

#include "content/bake/Recipe.h"

// The atlas "login" serves three views.
namespace content::login {

void addEntrance(AtlasPlan& atlas); // The first screen with its server picker.
void addCreation(AtlasPlan& atlas); // A new character.
void addAccount(AtlasPlan& atlas);  // The dialog of editions without a channel.

} // namespace content::login
