#include "engine/text/StripPicture.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/display/DisplayObject.h"
#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {
namespace {

constexpr double kStripPixels = 512;
constexpr double kWidestPixels = 2048; // What every graphics card takes.
constexpr double kSlow = 1;            // Pixels a frame.

Rectangle moved(Rectangle place, Point offset) {
    return {place.x + offset.x, place.y + offset.y, place.width, place.height};
}

} // namespace

StripPicture::StripPicture() = default;
StripPicture::~StripPicture() = default;

void StripPicture::setContent(Rectangle area, Paint paint, double sameUntil) {
    const bool isSameArea = m_area.x == area.x && m_area.y == area.y && m_area.width == area.width;
    const std::vector<Strip> before = std::exchange(m_strips, {});
    m_area = area;
    m_paint = std::move(paint);
    cut();
    for (std::size_t i = 0; isSameArea && i < std::min(before.size(), m_strips.size()); ++i) {
        if (before[i].place == m_strips[i].place && before[i].place.bottom() <= sameUntil)
            m_strips[i] = before[i];
    }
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

// Letters are sharp on whole pixels only; but what creeps along would jerk there.
Point StripPicture::shiftToPixels(const DisplayObject& object, Point offset, bool& isCreeping) {
    const Point first = offset + Point{m_strips.front().place.x, m_strips.front().place.y};
    const Point place = object.toStage(first);
    const Point across = object.toStage({first.x + 1, first.y}) - place;
    const Point step = m_lastPlace ? place - *m_lastPlace : Point{};
    const double way = std::hypot(step.x, step.y);
    m_lastPlace = place;
    isCreeping = way > 0 && way < kSlow;
    const bool isUpright = across.y == 0 && across.x > 0;
    if (isCreeping || !isUpright)
        return {};
    return Point{std::round(place.x) - place.x, std::round(place.y) - place.y} * (1 / across.x);
}

bool StripPicture::draw(const DisplayObject& object, Painter& painter, Point offset) {
    if (painter.scale() != m_scale) {
        m_scale = painter.scale();
        cut();
    }
    if (m_strips.empty())
        return false;
    bool isCreeping = false;
    offset += shiftToPixels(object, offset, isCreeping);
    for (Strip& strip : m_strips) {
        if (painter.sees(moved(strip.place, offset)))
            drawStrip(strip, offset, painter);
        else
            strip.texture = nullptr;
    }
    return isCreeping;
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
