#pragma once

#include <array>
#include <span>

#include "engine/base/Geometry.h"
#include "engine/display/Forward.h"

namespace engine {

// Four corners in the drawing object's own coordinates: top left, top right, bottom left, bottom right.
struct QuadShape {
    std::array<Point, 4> corners;
    std::array<Point, 4> texture;  // From 0 to 1 over the picture's region.
    Color color = kWhite;
    double alpha = 1;
};

// What `DisplayObject::draw` draws with. Knows the object's place, alpha, colour matrix and clip, and
// joins neighbours of one picture into one draw call.
class Painter {
public:
    virtual void quad(const Texture* texture, const QuadShape& shape) = 0;
    void rectangle(const Texture* texture, Rectangle place, Color color = kWhite);
    // Draws a child in its place.
    virtual void child(DisplayObject& object) = 0;
    // Device pixels for one unit of the drawing object: texts are rendered at this scale.
    virtual double scale() const = 0;

protected:
    ~Painter() = default;
};

}  // namespace engine
