#pragma once

#include <string>
#include <vector>

#include "tests/support/sensible/Session.h"

namespace client::sensible {

bool canSpare(int coins); // Keeps some for medicine.

std::vector<std::string> wantedMaterials(
    Session& session); // For stars that he has the souls for, and the evolution.

// Chooses the team, and gives it what he has: equipment, stars, levels, training, evolution.
void growTeam(Session& session);

} // namespace client::sensible
