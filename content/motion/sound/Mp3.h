#pragma once

#include <string>

#include "content/motion/sound/Instrument.h"

namespace content {

// Stereo samples, left and right in turn, as the bytes of a file.
std::string encodeMp3(const Samples& both, double quality);

} // namespace content
