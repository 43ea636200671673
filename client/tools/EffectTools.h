#pragma once

#include "engine/display/ColorMatrix.h"
#include "engine/text/TextStyle.h"

namespace client {

class EffectTools {
public:
    // For `setColorMatrix`.
    static constexpr engine::ColorMatrix GrayFilters() { return engine::kGrey; }
    // For a text style: a thin solid rim.
    static constexpr engine::TextStyle::Outline OutlineFilters(engine::Color color = engine::kBlack) {
        return {color, 1, 2};
    }
};

} // namespace client
