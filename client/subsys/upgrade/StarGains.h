#pragma once

#include <array>

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"

namespace client::upgrade {

// By how many per cent a star raises strength, intelligence and command.
std::array<int, 3> gainsOfStar(int color, int star);

// Lets the gains of the card's newest star slide through, one after the other.
void showStarGains(engine::Container& page, const CardInfo& card);

} // namespace client::upgrade
