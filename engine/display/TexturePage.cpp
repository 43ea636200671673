/*
 * Sets up a page either with pixels to show or with only a size to draw into, and counts the pages
 * alive.
 */
#include "engine/display/TexturePage.h"

#include "engine/display/GpuTexture.h"

namespace engine {

namespace {
int s_liveCount = 0;
}

// The size is read before the bitmap is moved away, because the members are declared in that
// order.
TexturePage::TexturePage(Bitmap bitmap, std::function<Bitmap()> again)
    : m_width(bitmap.width),
      m_height(bitmap.height),
      m_use(Use::Shown),
      m_pixels(std::move(bitmap)),
      m_again(std::move(again)) {
    ++s_liveCount;
}

TexturePage::TexturePage(int width, int height) : m_width(width), m_height(height), m_use(Use::DrawnInto) {
    ++s_liveCount;
}

TexturePage::~TexturePage() {
    --s_liveCount;
}

int TexturePage::liveCount() {
    return s_liveCount;
}

} // namespace engine
