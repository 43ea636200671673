#pragma once

#include <array>

#include "engine/display/DisplayObject.h"

namespace engine {

// Shows a texture; without one it draws nothing and has no size.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = {});
    ~Image() override;

    const Ref<Texture>& texture() const { return m_texture; }
    enum class Fit { KeepSize, TakeTextureSize };
    virtual void setTexture(Ref<Texture> texture, Fit fit = Fit::TakeTextureSize);
    Color tint() const { return m_tint; }
    void setTint(Color tint);

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

protected:
    Size ownSize() const { return m_size; }

private:
    Ref<Texture> m_texture;
    Size m_size;
    Color m_tint = kWhite;
};

enum class Corner { TopLeft, TopRight, BottomLeft, BottomRight };

// A picture whose corners can be moved, on the screen and in the texture (there from 0 to 1).
class CornerImage : public Image {
public:
    explicit CornerImage(Ref<Texture> texture = {});
    ~CornerImage() override;

    // A picture of another size puts the corners back.
    void setTexture(Ref<Texture> texture, Fit fit = Fit::TakeTextureSize) override;
    Point corner(Corner corner) const;
    void setCorner(Corner corner, Point position);
    Point textureCorner(Corner corner) const;
    void setTextureCorner(Corner corner, Point position);

    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    void resetCorners();

    std::array<Point, 4> m_corners;
    std::array<Point, 4> m_textureCorners;
};

} // namespace engine
