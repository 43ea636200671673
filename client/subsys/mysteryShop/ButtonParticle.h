#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::mysteryShop {

// A glow that pulses around its place, over the button for new offers.
class ButtonParticle final : public engine::Container {
public:
    ButtonParticle();
};

} // namespace client::mysteryShop
