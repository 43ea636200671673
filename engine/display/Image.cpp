/*
 * Keeps a texture together with the size at which it is shown, and hands both to the painter.
 * Setters call `changed()` only where something can look different, since unchanged objects may be
 * copied from the last picture. `CornerImage` adds four free corners on the screen and four in the
 * texture, and ties the screen corners to the size kept by `Image`.
 */
#include "engine/display/Image.h"

#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {

namespace {
// In the order of `Corner`, whose values serve as indexes into all the corner arrays.
constexpr std::array<Point, 4> kWholeTexture{Point{0, 0}, Point{1, 0}, Point{0, 1}, Point{1, 1}};

Size sizeOf(const Ref<Texture>& texture) {
    return texture ? Size{texture->width(), texture->height()} : Size{};
}
} // namespace

Image::Image(Ref<Texture> texture) : m_texture(std::move(texture)), m_size(sizeOf(m_texture)) {}

Image::~Image() = default;

void Image::setTexture(Ref<Texture> texture, Fit fit) {
    // An empty image has no size to keep.
    const bool takesSize = fit == Fit::TakeTextureSize || m_size == Size{};
    // Read before `texture` is moved from below. Taking the size of no texture gives 0 by 0, after
    // which even `KeepSize` accepts the next texture's size.
    const Size size = takesSize ? sizeOf(texture) : m_size;
    if (m_texture == texture && m_size == size)
        return;
    m_texture = std::move(texture);
    m_size = size;
    changed();
}

void Image::setTint(Color tint) {
    if (m_tint == tint)
        return;
    m_tint = tint;
    changed();
}

Rectangle Image::ownBounds() const {
    return m_texture ? Rectangle{0, 0, m_size.width, m_size.height} : Rectangle{};
}

void Image::draw(Painter& painter) {
    if (m_texture)
        painter.rectangle(m_texture.get(), {0, 0, m_size.width, m_size.height}, m_tint);
}

CornerImage::CornerImage(Ref<Texture> texture) : Image(std::move(texture)), m_textureCorners(kWholeTexture) {
    resetCorners();
}

CornerImage::~CornerImage() = default;

void CornerImage::setTexture(Ref<Texture> texture, Fit fit) {
    // The size is compared around the base call, so a texture that leaves it the same also leaves
    // moved corners alone. The texture corners stay as they are in either case.
    const Size before = ownSize();
    Image::setTexture(std::move(texture), fit);
    if (ownSize() != before)
        resetCorners();
}

void CornerImage::resetCorners() {
    // A size of 200 by 100 gives (0, 0), (200, 0), (0, 100) and (200, 100). There is no
    // `changed()` here: `Image::setTexture` has called it whenever the size differs.
    const Size size = ownSize();
    for (int i = 0; i < 4; ++i)
        m_corners[i] = {kWholeTexture[i].x * size.width, kWholeTexture[i].y * size.height};
}

Point CornerImage::corner(Corner corner) const {
    return m_corners[static_cast<int>(corner)];
}

void CornerImage::setCorner(Corner corner, Point position) {
    m_corners[static_cast<int>(corner)] = position;
    changed();
}

Point CornerImage::textureCorner(Corner corner) const {
    return m_textureCorners[static_cast<int>(corner)];
}

void CornerImage::setTextureCorner(Corner corner, Point position) {
    m_textureCorners[static_cast<int>(corner)] = position;
    changed();
}

Rectangle CornerImage::ownBounds() const {
    if (!texture())
        return {};
    // Corners may be moved past each other, so no corner can be taken for the leftmost or topmost.
    const auto [left, right] = std::minmax({m_corners[0].x, m_corners[1].x, m_corners[2].x, m_corners[3].x});
    const auto [top, bottom] = std::minmax({m_corners[0].y, m_corners[1].y, m_corners[2].y, m_corners[3].y});
    return {left, top, right - left, bottom - top};
}

void CornerImage::draw(Painter& painter) {
    if (texture())
        painter.quad(texture().get(), {m_corners, m_textureCorners, tint()});
}

} // namespace engine
