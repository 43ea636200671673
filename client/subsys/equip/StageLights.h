#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::equip {

// The lines between the slots and the glow behind the card, in the colour of its stage. Add it at (0, 0).
class StageLights final : public engine::Container {
public:
    void setColorEffect(int stage); // Low stages, and the highest, have none.
};

} // namespace client::equip
