#pragma once

#include <optional>

#include "client/utils/data/CardInfo.h"

namespace client::menuBtns {

// Whether the player has something, or the parts for it, that belongs to an empty place of the card. No
// answer for a card that wears nothing at its stage.
std::optional<bool> canWearMore(const CardInfo& card);

} // namespace client::menuBtns
