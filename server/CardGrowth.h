#pragma once

#include "server/Commands.h"
#include "server/OwnedCard.h"

namespace server {

// The ways to make a card stronger, for the usual commands and for the tutorial's. Each function checks,
// takes the price, tells its deed and returns the reply that the client expects.

// `feed` is {source id: copies}. Experience beyond the level limit is lost.
Value feedCard(Player& player, Call& call, OwnedCard card, const Value& feed);
// Raises the card's level limit by so many levels; 0 leaves the number to chance.
Value breakCard(Player& player, Call& call, OwnedCard card, int levels = 0);
enum class Luck { ByChance, Sure };
Value starCard(Player& player, Call& call, OwnedCard card, Luck luck = Luck::ByChance);
Value costOfNextStar(const Tables& tables, const OwnedCard& card); // Goods; none after the last.

// Refuses when the card is in the team or at the trial meeting, and so may not leave the bag.
void needIdleCard(Player& player, std::string_view source);
// The row of "ci" for a card, a soul or an experience card; null when there is none.
Value cardRowOf(const Tables& tables, std::string_view id);

} // namespace server
