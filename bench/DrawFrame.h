#pragma once

#include <epoxy/gl.h>

#include "engine/display/Renderer.h"
#include "tests/support/PlayDriver.h"

namespace bench {

// A frame of the game, until the graphics card has drawn it. Otherwise frames would queue up there, and how
// many do so would decide the figures.
inline void drawFrame(client::PlayDriver& player) {
    player.app().step(1.0 / 60);
    engine::service<engine::Renderer>().show();
    glFinish();
}

} // namespace bench
