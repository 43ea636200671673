#pragma once

#include "tests/support/sensible/Session.h"

namespace client::sensible {

void serveGuild(Session& session);    // Applies to the best with room; then donates, picks skills and shops.
void fightForGuild(Session& session); // The bounty, and a challenge.
void goToCityWar(Session& session); // Collects the city's income, and enters today's battle once it lets him.

} // namespace client::sensible
