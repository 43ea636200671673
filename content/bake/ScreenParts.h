#pragma once

#include <string>

#include "content/bake/Recipe.h"

namespace content {

// Digits, and "l" for the stroke between two numbers, as in "3/10". Their names begin with the prefix.
void addNumerals(AtlasPlan& atlas, const std::string& prefix, double size);

} // namespace content
