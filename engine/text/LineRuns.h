#pragma once

#include <vector>

#include "engine/text/LetterRun.h"

using PangoLayoutLine = struct _PangoLayoutLine;

namespace engine {

// The letters of a line that Pango has laid out, from left to right.
std::vector<LetterRun> runsOf(const PangoLayoutLine& line);

} // namespace engine
