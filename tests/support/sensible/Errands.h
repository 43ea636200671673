#pragma once

#include "tests/support/sensible/Session.h"

// What he gets for free by looking at a screen.
namespace client::sensible {

void claimGifts(Session& session); // Sign-in, meals, events, wheels, mail.
void claimOnlineGift(Session& session);
void claimTasks(Session& session); // And titles.
void greetFriends(Session& session);

} // namespace client::sensible
