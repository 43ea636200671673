#pragma once

#include "engine/base/Value.h"

// The tables whose rows follow a rule. Change it here, and run tools/balance.
namespace balance {

using engine::Value;

Value playerLevels(); // "ue"
Value cardLevels();   // "ce"
Value titles();       // "ti"
Value vipLevels();    // "uv"
Value breaks();       // "cb"
Value stars();        // The sections of "cs" that are figures.

} // namespace balance
