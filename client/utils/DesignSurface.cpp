#include "client/utils/DesignSurface.h"

#include <algorithm>
#include <cmath>

#include "engine/app/App.h"

namespace client {

DesignSurface DesignSurface::in(engine::Size window) {
    double scale = std::min(window.width / kSize.width, window.height / kSize.height);
    return {scale,
            {std::trunc((window.width - kSize.width * scale) / 2),
             std::trunc((window.height - kSize.height * scale) / 2)}};
}

DesignSurface DesignSurface::current() {
    return in(engine::App::instance().options().window);
}

engine::Rectangle DesignSurface::toDevice(const engine::Rectangle& design) const {
    return {design.x * scale + gap.x, design.y * scale + gap.y, design.width * scale, design.height * scale};
}

} // namespace client
