#pragma once

#include "tests/support/sensible/Session.h"

namespace client::sensible {

void visitHub(Session& session); // Trial, prison, finger guess, boss and merchant, as far as they are open.
void fightInArena(Session& session);

} // namespace client::sensible
