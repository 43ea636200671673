#pragma once

#include <string>
#include <vector>

#include "client/utils/data/CardInfo.h"
#include "tests/support/sensible/Session.h"

namespace client::sensible {

void dress(Session& session, const Ref<CardInfo>& card); // Composes and wears, stage after stage.
std::vector<std::string> wantedFragments(); // Of equipment, for the member who is farthest behind first.

} // namespace client::sensible
