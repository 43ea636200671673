#pragma once

#include "client/utils/DesignSurface.h"
#include "engine/display/Container.h"
#include "engine/display/Quad.h"

namespace client::fight {

inline constexpr engine::Rectangle kSurface{0, 0, DesignSurface::kSize.width, DesignSurface::kSize.height};

// Blows shake the whole field, so its ground reaches beyond the surface. What a wider window would show of it
// lies under the window's frame.
inline constexpr double kBeyond = 24;
inline constexpr engine::Rectangle kGround{-kBeyond, -kBeyond, kSurface.width + 2 * kBeyond,
                                           kSurface.height + 2 * kBeyond};

// Darkens the whole ground below what is added after it.
inline engine::Ref<engine::Quad> addShade(engine::Container& layer, double alpha) {
    auto shade =
        layer.add<engine::Quad>({kGround.x, kGround.y}, kGround.width, kGround.height, engine::kBlack);
    shade->setAlpha(alpha);
    return shade;
}

} // namespace client::fight
