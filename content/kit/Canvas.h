#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "content/kit/Paint.h"
#include "content/kit/Path.h"

struct _cairo;

namespace content {

struct Lettering;

enum class Blend { Normal, Multiply };

// A soft dark (or light) copy of a shape.
struct Shade {
    Tone tone{0x1A1430, 0.45};
    double blur = 6;
    Point offset{0, 3};
};

struct Placement {
    Point at;
    double scale = 1;
    double turns = 0;
    bool isMirrored = false;
};

struct Layer {
    double alpha = 1;
    Blend blend = Blend::Normal;
    double blur = 0;
};

// What is painted lies round a pillar that turns: its middle moves by `by`, its edges stay where they are.
struct Turn {
    double halfWidth = 60; // Of the pillar, whose middle stands at x 0.
    Point by;
};

// Where pictures are painted. Sizes are pixels of the finished picture; the light comes from the upper left.
class Canvas {
public:
    explicit Canvas(Size size);
    ~Canvas();
    Canvas(Canvas&&) noexcept;

    double width() const;
    double height() const;
    double scale() const;    // Pixels of one unit where it is painting now.
    bool isMirrored() const; // The light still comes from the left of the finished picture.
    Rectangle area() const { return {0, 0, width(), height()}; }

    void fill(const Path& path, const Paint& paint);
    void fill(const Paint& paint); // The whole picture.
    void stroke(const Path& path, const Paint& paint, double width);
    // The shadow of a shape. Paint the shape itself afterwards.
    void shadow(const Path& path, const Shade& shade = {});
    // Along the inner edge: darkens the side that the offset points away from.
    void innerShadow(const Path& path, const Shade& shade = {});

    // For texts that belong to the picture. Shrinks what is too wide for the area.
    void write(std::string_view text, Rectangle area, const Lettering& lettering);

    using Painting = std::function<void()>;
    void inside(const Path& path, const Painting& painting);
    void placed(const Placement& placement, const Painting& painting);
    void turned(const Turn& turn, const Painting& painting);
    // Paints to a sheet of its own, which is laid over the picture as a whole.
    void layer(const Layer& layer, const Painting& painting);
    void draw(const Canvas& picture, Rectangle target, double alpha = 1);
    // Gives everything painted so far this colour's hue; light and dark stay. `share` 1 leaves nothing of the
    // old.
    void tint(Color color, double share);
    // Removes everything painted outside of the shape.
    void cut(const Path& path);
    void erase(const Path& path);
    // Fades everything painted to the opacity that the paint has there.
    void fade(const Paint& paint);

    std::string png() const;
    _cairo* handle() const; // For the .cpp files of this folder.

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

// How a picture is painted, whatever its size.
using Draw = std::function<void(Canvas&)>;

} // namespace content
