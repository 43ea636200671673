#pragma once

#include <vector>

#include "client/utils/data/CardInfo.h"
#include "tests/support/sensible/Session.h"

namespace client::sensible {

std::vector<Ref<CardInfo>> members();
bool isMember(std::string_view id); // Or the soul or a fragment of one.
int teamPower();
bool canEvolve(const CardInfo& card); // Some day, not only now.

void chooseTeam(Session& session); // The best that his leadership allows.
void leaveTeam(Session& session, const CardInfo& card);

} // namespace client::sensible
