#pragma once

#include "content/kit/Canvas.h"

namespace content {

// How a battle has ended: shown by the banner over the field, and again by the result screen.
enum class Fortune { Victory, Defeat };

inline constexpr Size kEmblemSize{460, 250};
inline constexpr Size kVerdictSize{240, 96};

Draw emblem(Fortune fortune);  // Its band lies 48 below its middle…
Draw verdict(Fortune fortune); // …and this word on the band.

} // namespace content
