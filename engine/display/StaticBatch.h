#pragma once

#include <vector>

#include "engine/display/DisplayObject.h"

namespace engine {

// Thousands of pictures that never change, drawn in their order and built once: a map's ground.
class StaticBatch final : public DisplayObject {
public:
    struct Picture {
        Ref<Texture> texture;
        Point position;
        Point pivot;
        Point scale{1, 1}; // Negative mirrors.
        double alpha = 1;
    };

    StaticBatch();
    ~StaticBatch() override;

    void add(Picture picture);

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    struct Placed {
        Ref<Texture> texture;
        Matrix place;
        double alpha;
    };

    std::vector<Placed> m_pictures;
    Rectangle m_bounds;
};

} // namespace engine
