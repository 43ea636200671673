#pragma once

#include <optional>

#include "client/utils/data/CardInfo.h"

namespace client::menuBtns {

// Whether the player has a piece for an empty slot of the card, or the parts to make one. No value if there
// is no equipment for the card's stage.
std::optional<bool> canWearMore(const CardInfo& card);

} // namespace client::menuBtns
