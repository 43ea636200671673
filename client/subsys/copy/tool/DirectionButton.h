#pragma once

#include "client/components/GameButton.h"

namespace client::copy {

// A button that pulses, to be noticed on the board.
class DirectionButton final : public GameButton {
public:
    explicit DirectionButton(Ref<engine::Texture> picture);
};

} // namespace client::copy
