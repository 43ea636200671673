#pragma once

#include "tests/support/sensible/Session.h"

namespace client::sensible {

void visitHub(Session& session); // The trial, prison, finger guess, boss and merchant, if they are open.
void fightInArena(Session& session);

} // namespace client::sensible
