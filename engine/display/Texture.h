#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace engine {

struct Bitmap;
class DisplayObject;

// A picture on the graphics card, or a part of one. Counted: it lives while anything still shows it.
class Texture : public RefCounted {
public:
    // Comes back by itself after a lost graphics context. `again` makes the pixels once more, when they
    // need not stay in memory.
    static Ref<Texture> fromBitmap(Bitmap bitmap, std::function<Bitmap()> again = {});
    // An empty texture to draw into; lost with the graphics context.
    static Ref<Texture> forDrawing(double width, double height, double scale = 1);

    // A part of this texture. `frame` is the untrimmed picture, relative to the region: a frame of
    // {-3, -2, 40, 30} puts 3 empty columns left of it and 2 empty rows above it.
    Ref<Texture> region(Rectangle region, std::optional<Rectangle> frame = {},
                        std::optional<Point> pivot = {}) const;

    // With the frame, when there is one.
    double width() const;
    double height() const;
    Rectangle regionRect() const;  // In pixels of the whole picture.
    Rectangle frame() const;       // {0, 0, width, height} without one.
    std::optional<Point> pivot() const;
    // Whole and region share it; what the renderer batches by.
    const void* source() const;

    // Draws the object with its subtree. The tree stays as it is. Only for textures made for drawing.
    enum class Placement { Identity, OwnTransform };
    void draw(DisplayObject& object, Placement placement = Placement::Identity);
    void clear();
    Bitmap readPixels() const;

    static int liveCount();  // Whole pictures on the graphics card.

protected:
    Texture();
    ~Texture() override;

private:
    friend class Renderer;
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
