#pragma once

#include "engine/controls/ScrollAxis.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace engine {

// Shows which part of the content is in view. It lies on the far edge of its container, and is no handle.
class ScrollBar final : public Container {
public:
    explicit ScrollBar(Direction direction);

    // `across`: how wide (or high) the container is.
    void show(const ScrollAxis& axis, double across);

private:
    Direction m_direction;
    Ref<NineSlice> m_track;
    Ref<NineSlice> m_thumb;
};

} // namespace engine
