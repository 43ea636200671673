#pragma once

#include "client/net/Connecter.h"

// What the client keeps beside the player's figures: which card is on trial, and what badges and reminders
// say is waiting. It is taken from every reply that tells it, whoever has asked.
namespace client::openMatters {

void read(const RequestInfo& request, const Value& reply); // Before the caller hears of it.
// A deed whose reply is lost may have closed its matter.
void doubt(const Connecter::Batch& failed);
// Asks for what is still in doubt a moment later, by the commands that tell it. Only once: a question on
// which the server always fails must not come again and again.
void ask();

} // namespace client::openMatters
