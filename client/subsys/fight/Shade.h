#pragma once

#include "client/utils/DesignSurface.h"
#include "engine/display/Container.h"
#include "engine/display/Quad.h"

namespace client::fight {

inline constexpr engine::Rectangle kSurface{0, 0, DesignSurface::kSize.width, DesignSurface::kSize.height};

// Darkens the whole surface below what is added after it.
inline engine::Ref<engine::Quad> addShade(engine::Container& layer, double alpha) {
    auto shade = layer.add<engine::Quad>({}, kSurface.width, kSurface.height, engine::kBlack);
    shade->setAlpha(alpha);
    return shade;
}

} // namespace client::fight
