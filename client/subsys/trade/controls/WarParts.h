#pragma once

#include <string>

#include "client/components/OptimizeScrollContainer.h"
#include "engine/display/Container.h"

namespace client::trade {

std::string signedText(int number); // "+0", "-5".

// Keeps a looping animation in an empty container of its own, or takes it away.
void showLoop(engine::Container& place, std::string_view folder, bool isOn);

// Blinking arrows at both ends of the area, which tell where it goes on.
void addScrollArrows(engine::Container& parent, OptimizeScrollContainer& area, engine::Direction direction);

} // namespace client::trade
