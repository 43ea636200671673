#pragma once

#include "client/Basics.h"
#include "engine/display/Image.h"

namespace client {

// A picture of what the player last saw. It hides the change of screen until the new one has its assets.
class ScreenCover final {
public:
    static ScreenCover& instance();

    // Puts a picture of the view, in design units, on top of the screens.
    void show(engine::DisplayObject& view);
    void remove();

private:
    Ref<engine::Image> m_image = make<engine::Image>();
};

} // namespace client
