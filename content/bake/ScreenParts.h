#pragma once

#include <string>

#include "content/bake/Recipe.h"

namespace content {

// What nearly every screen's atlas holds: "title" for its title bar and "home_btn".
void addScreenParts(AtlasPlan& atlas, const std::string& title);
// Digits and "l", the stroke between have and need or page and pages, under a prefix.
void addNumerals(AtlasPlan& atlas, const std::string& prefix, double size);

} // namespace content
