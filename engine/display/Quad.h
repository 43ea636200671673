#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

// A filled rectangle. Zero or negative sizes draw nothing and catch no touch.
class Quad : public DisplayObject {
public:
    Quad(double width, double height, Color color = kWhite);

    void setColor(Color color);
    void setWidth(double width) override;
    void setHeight(double height) override;
    void resize(double width, double height);

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    Size m_size;
    Color m_color;
};

} // namespace engine
