#pragma once

#include "tests/support/sensible/Session.h"

// What he spends pearls, diamonds and souls on.
namespace client::sensible {

void buyEnergy(Session& session); // When he runs short, and it is cheap for him.
// Buys what he lacks of {id: count}, if he can pay for all of it. Returns whether he has it then.
bool buyMaterials(Session& session, const Value& needs);
void buyTrifle(Session& session); // The day's task pays more than it costs.
void visitMerchant(Session& session);
void draw(Session& session); // What is free, and ten cards when he has saved up for them.

} // namespace client::sensible
