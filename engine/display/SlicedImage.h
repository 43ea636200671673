#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

// A frame whose corners keep their size while its middle stretches. Borders shrink when there is no room.
class NineSlice final : public DisplayObject {
public:
    // `center` is the part that stretches, in the texture's pixels.
    NineSlice(Ref<Texture> texture, Rectangle center);
    ~NineSlice() override;

    void setWidth(double width) override;
    void setHeight(double height) override;
    void resize(double width, double height);

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    Ref<Texture> m_texture;
    Rectangle m_center;
    Size m_size;
};

enum class Direction { Horizontal, Vertical };

// A bar whose ends keep their length while its middle stretches.
class ThreeSlice final : public DisplayObject {
public:
    // The lengths of the first and of the middle part, in the texture's pixels.
    ThreeSlice(Ref<Texture> texture, double first, double middle,
               Direction direction = Direction::Horizontal);
    ~ThreeSlice() override;

    void setWidth(double width) override;
    void setHeight(double height) override;

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    Ref<Texture> m_texture;
    double m_first;
    double m_middle;
    Direction m_direction;
    Size m_size;
};

} // namespace engine
