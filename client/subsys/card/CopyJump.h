#pragma once

#include <string>

namespace client::card {

// Takes the player to a copy of the campaign, or tells what is in the way. The progress must be known.
void jumpToCopy(const std::string& copyId);

} // namespace client::card
