#pragma once

#include <string>

namespace client::copy {

// The file of a copy's music: the fourth and fifth digits of its id count through eight pieces.
std::string dungeonMusicOf(std::string_view copyId);

} // namespace client::copy
