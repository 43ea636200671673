#pragma once

#include <string>

#include "content/bake/Recipe.h"

namespace content {

// Digits and "l", the stroke between have and need or page and pages, under a prefix.
void addNumerals(AtlasPlan& atlas, const std::string& prefix, double size);

} // namespace content
