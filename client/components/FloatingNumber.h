#pragma once

#include <functional>

#include "client/components/TextureTextField.h"

namespace client {

// A number that jumps up from a card, settles, drifts away and is gone. All of it stays on the screen,
// however long it is, and wherever the card stands.
class FloatingNumber final : public TextureTextField {
public:
    using TextureTextField::TextureTextField;

    // From this place on a layer that lies over the whole screen, after so many seconds.
    void fly(engine::Point start, double delay = 0, std::function<void()> onGone = {});

private:
    engine::Point held(engine::Point place, double scale) const;
};

} // namespace client
