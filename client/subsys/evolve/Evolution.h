#pragma once

#include "client/module/Command.h"
#include "client/utils/data/CardInfo.h"

// `cost` is the goods object that the server has named for the card; null when it never has.
namespace client::evolve {

inline constexpr int kLeastStars = 5;
inline constexpr int kLeastLevel = 65;

[[nodiscard]] bool checkReady(const CardInfo& card, const Value& cost); // If not, the player has been told.
// Keeps the stores in step, whatever becomes of the view.
void evolveCard(const Ref<CardInfo>& card, const Value& cost, OnReply toView);

} // namespace client::evolve
