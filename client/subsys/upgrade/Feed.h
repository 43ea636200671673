#pragma once

#include "client/subsys/selectCardPanel/CardList.h"

namespace client::upgrade {

// What is fed to a card: owned cards with their records, souls and experience cards by their ids.
using Feed = selectCardPanel::Choice;
inline constexpr int kMostFeed = 6;

int expOf(const Feed& feed);
selectCardPanel::SourceIds idsOf(const Feed& feed);
Value countsOf(const Feed& feed); // {source id: copies}, as the server wants it.

// The source ids of the cards that may not leave the bag: the team's, and the one at the trial meeting.
selectCardPanel::SourceIds busyCards();
// Those of the player's cards that have another colour.
selectCardPanel::SourceIds cardsNotOfColor(int color);

// The feed that the player misses least. It may have to ask the server for records.
void findCheapFeed(std::string_view targetId, std::function<void(const Feed& feed)> done);

} // namespace client::upgrade
