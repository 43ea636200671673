#pragma once

#include <functional>
#include <string>

#include "client/utils/data/CardInfo.h"

// The commands of the equipment screen. Each changes the stores and the card's record whatever becomes of the
// view, and tells the player of a refusal.
namespace client::equip {

using OnWork = std::function<void(bool isDone)>;

void wear(const Ref<CardInfo>& card, int slot, const std::string& id, OnWork onEnd);
void compose(const std::string& id, OnWork onEnd);
void raiseStage(const Ref<CardInfo>& card, OnWork onEnd);

bool isWorn(const CardInfo& card, std::string_view id); // In any slot.

} // namespace client::equip
