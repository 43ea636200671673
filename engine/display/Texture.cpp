/*
 * Makes textures as regions of shared pages and hands everything that touches pixels to the
 * renderer. A region made from another shares its page and scale, so no pixels are copied. Sizes
 * seen from outside are in units, while m_region is in pixels of the page; m_scale lies between
 * the two. Without a renderer, preparing, drawing and clearing do nothing, and reading gives
 * zeros.
 */
#include "engine/display/Texture.h"

#include <cmath>

#include "engine/base/Run.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/Painter.h"
#include "engine/display/Renderer.h"
#include "engine/display/TexturePage.h"

namespace engine {

namespace {
constexpr double kLargestSide = 4096;

// Rounds up, so that a part of a pixel still has room: 10.2 becomes 11. Even a length of zero gets
// one pixel.
int pixels(double length, double scale) {
    return static_cast<int>(std::ceil(std::clamp(length * scale, 1.0, kLargestSide)));
}

// None in a run without pictures: textures then have a size, and nothing on them.
Renderer* renderer() {
    return Run::current().has<Renderer>() ? &service<Renderer>() : nullptr;
}
} // namespace

Texture::Texture(Ref<TexturePage> page, Rectangle region, double scale)
    : m_page(std::move(page)), m_scale(scale), m_region(region) {
    // Shares of the page: in a page 256 pixels wide, an x of 64 becomes 0.25.
    const Matrix toPage{1.0 / m_page->width(), 0, 0, 1.0 / m_page->height()};
    m_inPage = Sides::of(toPage.apply(region));
    m_frame = {0, 0, region.width / scale, region.height / scale};
}

Texture::~Texture() = default;

Ref<Texture> Texture::fromBitmap(Bitmap bitmap, std::function<Bitmap()> again) {
    const Rectangle whole{0, 0, static_cast<double>(bitmap.width), static_cast<double>(bitmap.height)};
    return Ref<Texture>::made(new Texture(make<TexturePage>(std::move(bitmap), std::move(again)), whole, 1));
}

void Texture::prepare() {
    if (Renderer* renderer = engine::renderer())
        renderer->prepare(*m_page);
}

Ref<Texture> Texture::forDrawing(double width, double height, double scale) {
    if (const Renderer* renderer = engine::renderer())
        scale *= renderer->zoom(); // As sharp as the window's picture.
    // Lowers the scale until the longer side fits: 8192 by 100 units gets at most 0.5, and both
    // sides shrink alike. The 1.0 keeps an empty size from dividing by zero.
    scale = std::min(scale, kLargestSide / std::max({width, height, 1.0}));
    const Rectangle whole{0, 0, width * scale, height * scale};
    return Ref<Texture>::made(
        new Texture(make<TexturePage>(pixels(width, scale), pixels(height, scale)), whole, scale));
}

Ref<Texture> Texture::region(Rectangle region, std::optional<Rectangle> frame,
                             std::optional<Point> pivot) const {
    // The caller counts from this region's corner, the page from its own: x 20 in a region that
    // starts at 100 is 120.
    region.x += m_region.x;
    region.y += m_region.y;
    auto part = Ref<Texture>::made(new Texture(m_page, region, m_scale));
    part->m_pivot = pivot;
    // A frame equal to the region's own size adds nothing, and the part stays unframed.
    if (frame && !frame->isEmpty() && *frame != part->m_frame) {
        part->m_isFramed = true;
        part->m_frame = *frame;
        // For a frame of {-3, -2, 40, 30} and a region 34 wide, x is 3 / 40 = 0.075 and the width
        // 34 / 40 = 0.85.
        part->m_inFrame = {-frame->x / frame->width, -frame->y / frame->height, region.width / frame->width,
                           region.height / frame->height};
    }
    return part;
}

void Texture::draw(DisplayObject& object, Placement placement) {
    if (Renderer* renderer = engine::renderer()) {
        // Units become pixels here in either case; OwnTransform brings in the object's own matrix
        // as well.
        const Matrix scale{m_scale, 0, 0, m_scale};
        renderer->drawInto(*m_page, object,
                           placement == Placement::Identity ? scale : scale * object.matrix());
    }
}

void Texture::clear() {
    if (Renderer* renderer = engine::renderer())
        renderer->clear(*m_page);
}

Bitmap Texture::readPixels() const {
    // Rounded up as in pixels(), so a drawn texture of uneven size is read to its last column and
    // row.
    const int width = static_cast<int>(std::ceil(m_region.width));
    const int height = static_cast<int>(std::ceil(m_region.height));
    if (Renderer* renderer = engine::renderer())
        return renderer->read(*m_page, static_cast<int>(m_region.x), static_cast<int>(m_region.y), width,
                              height);
    // Four zero bytes for each pixel, in the size a real reading would have.
    return {width, height, 0, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(width) * height)};
}

int Texture::liveCount() {
    return TexturePage::liveCount();
}

} // namespace engine
