#pragma once

#include "server/Commands.h"
#include "server/OwnedCard.h"

namespace server {

// What makes a card stronger, for the usual commands and for the tutorial's. Each checks, pays, tells its
// deed and answers the reply that the client expects.

// `feed` is {source id: copies}. Experience beyond the level limit is lost.
Value feedCard(Player& player, Call& call, OwnedCard card, const Value& feed);
// Opens that many levels; 0 leaves it to chance.
Value breakCard(Player& player, Call& call, OwnedCard card, int levels = 0);
enum class Luck { ByChance, Sure };
Value starCard(Player& player, Call& call, OwnedCard card, Luck luck = Luck::ByChance);
Value costOfNextStar(const Tables& tables, const OwnedCard& card); // Goods; none after the last.

// Refuses for a card that may not leave the bag: it is in the team, or at the trial meeting.
void needIdleCard(Player& player, std::string_view source);
// The row of "ci" for a card, a soul or an experience card; null when there is none.
Value cardRowOf(const Tables& tables, std::string_view id);

} // namespace server
