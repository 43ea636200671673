#pragma once

#include "tests/support/sensible/Session.h"

namespace server::sensible {

// Whatever a badge announces: gifts, meals, tasks and titles.
void claimRewards(Session& session);

// The free draws, and cards for the pearls that he has earned.
void summon(Session& session);

// Trial, arena, towers, the boss, the merchant and a guild, as far as they are open.
void takePart(Session& session);

} // namespace server::sensible
