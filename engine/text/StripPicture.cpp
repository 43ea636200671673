#include "engine/text/StripPicture.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {
namespace {

constexpr double kStripPixels = 512;
constexpr double kWidestPixels = 2048; // What every graphics card takes.

Rectangle moved(Rectangle place, Point offset) {
    return {place.x + offset.x, place.y + offset.y, place.width, place.height};
}

} // namespace

StripPicture::StripPicture() = default;
StripPicture::~StripPicture() = default;

void StripPicture::setContent(Rectangle area, Paint paint) {
    m_area = area;
    m_paint = std::move(paint);
    cut();
}

// Parts begin and end on whole pixels of the content, so that no seam shows.
void StripPicture::cut() {
    m_strips.clear();
    if (m_scale <= 0 || m_area.isEmpty())
        return;
    const double right = std::ceil(m_area.right() * m_scale);
    const double bottom = std::ceil(m_area.bottom() * m_scale);
    for (double top = std::floor(m_area.y * m_scale); top < bottom; top += kStripPixels) {
        const double height = std::min(kStripPixels, bottom - top);
        for (double left = std::floor(m_area.x * m_scale); left < right; left += kWidestPixels) {
            const double width = std::min(kWidestPixels, right - left);
            m_strips.push_back({{}, {left / m_scale, top / m_scale, width / m_scale, height / m_scale}});
        }
    }
}

bool StripPicture::draw(Painter& painter, Point offset) {
    if (painter.scale() != m_scale) {
        m_scale = painter.scale();
        cut();
    }
    if (m_strips.empty())
        return false;
    const Rectangle& first = m_strips.front().place;
    offset += m_snap.shift(painter.matrix(), offset + Point{first.x, first.y});
    for (Strip& strip : m_strips) {
        if (painter.sees(moved(strip.place, offset)))
            drawStrip(strip, offset, painter);
        else
            strip.texture = nullptr;
    }
    return m_snap.isCreeping();
}

void StripPicture::drawStrip(Strip& strip, Point offset, Painter& painter) {
    if (!strip.texture) {
        const auto paint = [paint = m_paint, place = strip.place, scale = m_scale] {
            return paint(place, scale);
        };
        strip.texture = Texture::fromBitmap(paint(), paint);
    }
    painter.rectangle(strip.texture.get(), moved(strip.place, offset));
}

} // namespace engine
