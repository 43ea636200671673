#pragma once

#include <string>
#include <vector>

#include "server/OwnedCard.h"
#include "tests/support/sensible/Session.h"

namespace server::sensible {

std::vector<OwnedCard> membersOf(Session& session);

// Fields the best cards, and puts into them whatever the bag and the purse allow. Leaves room in the bag.
void growTeam(Session& session);

// The fragments of equipment that the team lacks, for those first who wear the least.
std::vector<std::string> wantedFragments(Session& session);

} // namespace server::sensible
