/*
 * Draws a texture as a grid of up to nine quads, so that its borders keep their length while the
 * middle stretches. `slice` cuts one axis into three parts, on the screen and in the texture, and
 * `drawSlices` combines two such axes. Both classes start at the texture's own size and check
 * `canDraw` first, because `slice` divides by the texture's length.
 */
#include "engine/display/SlicedImage.h"

#include <array>

#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {

namespace {
// Three parts of one axis: where they begin on the screen and, from 0 to 1, in the texture.
struct Slices {
    std::array<double, 4> at;
    std::array<double, 4> texture;
};

// With a texture of 30, `first` and `middle` of 10 and a length of 100, the cuts are at 0, 10, 90
// and 100, and in the texture at 0, 1/3, 2/3 and 1.
Slices slice(double length, double first, double middle, double textureLength) {
    // Parts that reach beyond the texture are cut: `first` 10 and `middle` 40 of 30 leave a middle
    // of 20 and no last part.
    first = std::clamp(first, 0.0, textureLength);
    middle = std::clamp(middle, 0.0, textureLength - first);
    const double last = textureLength - first - middle;
    // Both borders shrink by the same share. Two borders of 10 in a length of 10 become 5 each,
    // and the middle is empty.
    const double shrink = first + last > length ? length / (first + last) : 1;
    return {{0, first * shrink, length - last * shrink, length},
            {0, first / textureLength, (first + middle) / textureLength, 1}};
}

void drawSlices(Painter& painter, const Texture& texture, const Slices& across, const Slices& down) {
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const double left = across.at[column], right = across.at[column + 1];
            const double top = down.at[row], bottom = down.at[row + 1];
            // Empty parts occur when borders have shrunk, or when a part has no length in the
            // texture.
            if (right <= left || bottom <= top)
                continue;
            const double u = across.texture[column], u2 = across.texture[column + 1];
            const double v = down.texture[row], v2 = down.texture[row + 1];
            // The corners go top left, top right, bottom left, bottom right, in the same order for
            // places and texture.
            painter.quad(&texture, {{Point{left, top}, {right, top}, {left, bottom}, {right, bottom}},
                                    {Point{u, v}, {u2, v}, {u, v2}, {u2, v2}}});
        }
    }
}

Size sizeOf(const Ref<Texture>& texture) {
    return texture ? Size{texture->width(), texture->height()} : Size{};
}

Rectangle boundsOf(Size size) {
    return {0, 0, std::max(0.0, size.width), std::max(0.0, size.height)};
}

bool canDraw(const Ref<Texture>& texture, Size size) {
    return texture && texture->width() > 0 && texture->height() > 0 && size.width > 0 && size.height > 0;
}
} // namespace

// `m_size` reads the member, not the parameter, which has been moved from by then. This works
// because `m_texture` is declared first.
NineSlice::NineSlice(Ref<Texture> texture, Rectangle center)
    : m_texture(std::move(texture)), m_center(center), m_size(sizeOf(m_texture)) {}

NineSlice::~NineSlice() = default;

void NineSlice::setWidth(double width) {
    resize(ownLength(width, scaleX()), m_size.height);
}

void NineSlice::setHeight(double height) {
    resize(m_size.width, ownLength(height, scaleY()));
}

void NineSlice::resize(double width, double height) {
    if (m_size == Size{width, height})
        return;
    m_size = {width, height};
    changed();
}

Rectangle NineSlice::ownBounds() const {
    return boundsOf(m_size);
}

void NineSlice::draw(Painter& painter) {
    if (canDraw(m_texture, m_size))
        drawSlices(painter, *m_texture, slice(m_size.width, m_center.x, m_center.width, m_texture->width()),
                   slice(m_size.height, m_center.y, m_center.height, m_texture->height()));
}

ThreeSlice::ThreeSlice(Ref<Texture> texture, double first, double middle, Direction direction)
    : m_texture(std::move(texture)),
      m_first(first),
      m_middle(middle),
      m_direction(direction),
      m_size(sizeOf(m_texture)) {}

ThreeSlice::~ThreeSlice() = default;

void ThreeSlice::setWidth(double width) {
    m_size.width = ownLength(width, scaleX());
    changed();
}

void ThreeSlice::setHeight(double height) {
    m_size.height = ownLength(height, scaleY());
    changed();
}

Rectangle ThreeSlice::ownBounds() const {
    return boundsOf(m_size);
}

// A `first` of 0 and a `middle` of the full length leave the outer parts of that axis empty, so
// three quads remain at most.
void ThreeSlice::draw(Painter& painter) {
    if (!canDraw(m_texture, m_size))
        return;
    const bool isFlat = m_direction == Direction::Horizontal;
    const double width = m_texture->width();
    const double height = m_texture->height();
    // Across the bar, the whole texture is the middle.
    drawSlices(
        painter, *m_texture,
        isFlat ? slice(m_size.width, m_first, m_middle, width) : slice(m_size.width, 0, width, width),
        isFlat ? slice(m_size.height, 0, height, height) : slice(m_size.height, m_first, m_middle, height));
}

} // namespace engine
