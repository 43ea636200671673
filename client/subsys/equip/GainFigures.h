#pragma once

#include "engine/display/Container.h"

namespace client::equip {

struct Gain {
    int strength = 0;
    int intelligence = 0;
    int command = 0;
};

// The three figures slide in at the upper left one after the other, rest, and leave.
void playAddEffect(engine::Container& screen, const Gain& gain);

} // namespace client::equip
