#pragma once

#include "tests/support/sensible/Session.h"

// What costs him nothing but a look.
namespace client::sensible {

void claimGifts(Session& session); // Sign-in, meals, events, wheels, mail.
void claimOnlineGift(Session& session);
void claimTasks(Session& session); // And titles.
void greetFriends(Session& session);

} // namespace client::sensible
