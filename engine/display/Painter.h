#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/display/DrawList.h"
#include "engine/display/Drawn.h"
#include "engine/display/Forward.h"
#include "engine/display/Matrix.h"

namespace engine {

// Four corners in the drawing object's own coordinates: top left, top right, bottom left, bottom right.
struct QuadShape {
    std::array<Point, 4> corners;
    std::array<Point, 4> texture; // From 0 to 1 over the picture, its frame included.
    Color color = kWhite;
    double alpha = 1;
};

// What `DisplayObject::draw` draws with. Knows the object's place, alpha, colour matrix and clip, and
// joins neighbours of one picture into one draw call.
class Painter final {
public:
    // No texture: a plain colour.
    void rectangle(const Texture* texture, const Rectangle& place, Color color = kWhite, double alpha = 1);
    // A whole picture in its own size, placed in the drawing object: for many small ones in one object.
    void picture(const Texture& texture, const Matrix& place, Color color = kWhite, double alpha = 1);
    void quad(const Texture* texture, const QuadShape& shape);
    enum class Layer { Rims, Letters };
    void letters(LetterPage& page, std::span<const LetterQuad> quads, Layer layer, Color color, double alpha);
    // Draws a child in its place.
    void child(DisplayObject& object);
    // Device pixels for one unit of the scene's design, at which texts are rendered. It does not follow an
    // object that grows or shrinks: nothing is rendered anew while a box opens.
    double scale() const;
    const Matrix& matrix() const; // From the drawing object's own coordinates to pixels.
    // False when this part of the drawing object lies outside the window and its clips: spares making costly
    // pictures that nobody sees.
    bool sees(Rectangle own) const;

    // A new picture of this many pixels, in which the scenes are drawn larger or smaller. Parts of the tree
    // that have not changed since this painter's last one are copied from it.
    std::uint64_t begin(Size pixels, double zoom = 1);
    // Draws an object as if it stood alone, with texts as in a scene of this scale: for textures that are
    // drawn into.
    void alone(DisplayObject& object, const Matrix& place, double sceneScale);
    double sceneScale() const { return m_sceneScale; } // At which texts were last drawn; 0 before.
    const DrawList& list() const { return m_list; }

private:
    friend class Container;
    struct Place;
    struct Corner;

    void placed(DisplayObject& object, const Place& place);
    void special(DisplayObject& object, Place& place);
    void container(Container& container);
    bool copyFromLast(Drawn& drawn);
    bool hasColorsOf(const Drawn& drawn) const;
    void fill(const Texture* texture, const Rectangle& place, const Matrix& matrix, std::uint32_t color);
    void cutRectangle(TexturePage* page, const Vertex* corners);
    void cutQuad(const Texture* texture, const QuadShape& shape, std::uint32_t color);
    void cut(TexturePage* page, std::vector<Corner>& corners, std::uint32_t color);
    std::uint32_t mixed(Color color, double alpha) const;

    DrawList m_list;
    DrawList m_last;
    const Place* m_place = nullptr;
    std::uint64_t m_startedAt = 0;
    std::uint64_t m_lastAt = 0;
    Rectangle m_view;
    double m_zoom = 1;
    double m_fixedScale = 0; // Of an object that stands alone.
    mutable double m_sceneScale = 0;
};

} // namespace engine
