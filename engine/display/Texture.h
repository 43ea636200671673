#pragma once

#include <functional>
#include <optional>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Matrix.h"

namespace engine {

struct Bitmap;
class DisplayObject;
class TexturePage;

// A picture on the graphics card, or a part of one. Counted: it lives while anything still shows it.
class Texture : public RefCounted {
public:
    // Comes back by itself after a lost graphics context. `again` makes the pixels once more, when they
    // need not stay in memory.
    static Ref<Texture> fromBitmap(Bitmap bitmap, std::function<Bitmap()> again = {});
    // Brings the pixels to the graphics card now, in place of when they are first shown: a screen that opens
    // with many pictures would halt for them.
    void prepare();
    // An empty texture to draw into; its picture is lost with the graphics context.
    static Ref<Texture> forDrawing(double width, double height, double scale = 1);

    // A part of this texture. `frame` is the untrimmed picture, relative to the region: a frame of
    // {-3, -2, 40, 30} puts 3 empty columns left of it and 2 empty rows above it.
    Ref<Texture> region(Rectangle region, std::optional<Rectangle> frame = {},
                        std::optional<Point> pivot = {}) const;

    // With the frame, when there is one.
    double width() const { return m_frame.width; }
    double height() const { return m_frame.height; }
    Rectangle regionRect() const { return m_region; } // In pixels of the whole picture.
    Rectangle frame() const { return m_frame; }       // {0, 0, width, height} without one.
    std::optional<Point> pivot() const { return m_pivot; }

    // Draws the object with its subtree. The tree stays as it is. Only for textures made for drawing.
    enum class Placement { Identity, OwnTransform };
    void draw(DisplayObject& object, Placement placement = Placement::Identity);
    void clear();
    Bitmap readPixels() const;

    static int liveCount(); // Whole pictures, on the graphics card or not.

protected:
    Texture(Ref<TexturePage> page, Rectangle region, double scale);
    ~Texture() override;

private:
    friend class Painter;

    // The part of its frame that a region fills, in shares of the frame.
    struct Share {
        double x = 0;
        double y = 0;
        double width = 1;
        double height = 1;
    };

    Ref<TexturePage> m_page;
    Sides m_inPage; // This region, from 0 to 1.
    bool m_isFramed = false;
    Share m_inFrame; // This region in its frame.
    double m_scale;  // Pixels for one unit.
    Rectangle m_region;
    Rectangle m_frame;
    std::optional<Point> m_pivot;
};

} // namespace engine
