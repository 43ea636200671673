#pragma once

#include "engine/controls/ScrollAxis.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace engine {

// Shows which part of the content is in view. It lies on the far edge of its container, and can't be dragged.
class ScrollBar final : public Container {
public:
    explicit ScrollBar(Direction direction);

    // Shared: the other bar ends in the same corner of the container.
    enum class End { Free, Shared };
    // `across`: how wide (or high) the container is.
    void show(const ScrollAxis& axis, double across, End end);

private:
    Direction m_direction;
    Ref<NineSlice> m_track;
    Ref<NineSlice> m_thumb;
};

} // namespace engine
