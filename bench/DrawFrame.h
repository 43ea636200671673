#pragma once

#include <epoxy/gl.h>

#include "engine/display/Renderer.h"
#include "tests/support/PlayDriver.h"

namespace bench {

// A frame of the game, as far as the graphics card's picture. Without waiting for that, the frames would queue up,
// and how many do so would decide the figures.
inline void drawFrame(client::PlayDriver& player) {
    player.app().step(1.0 / 60);
    engine::service<engine::Renderer>().show();
    glFinish();
}

} // namespace bench
