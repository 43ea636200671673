#pragma once

#include "client/components/KSprite_SL.h"

namespace client {

// A container for content that `setClip` cuts.
class ClippedSprite final : public KSprite_SL {
public:
    using KSprite_SL::KSprite_SL;
};

} // namespace client
