/*
 * Cuts content into strips at the painter's scale, has those near the view painted, and draws the
 * textures that have arrived. New content or another scale leads to a new cut, `prepare` asks for
 * strips and lets them go, and `draw` shows what is there. A strip is shared with the callback
 * that awaits its picture, so it may outlive its place in the list.
 */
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

struct StripPicture::Strip {
    Rectangle place;
    Ref<Texture> texture = {};
    bool isAsked = false;
};

StripPicture::StripPicture() = default;
StripPicture::~StripPicture() = default;

void StripPicture::setContent(Size size, Paint paint) {
    m_size = size;
    m_paint = std::move(paint);
    cut();
}

// Parts begin and end on whole pixels of the content, so that no seam shows. All are equally high: when the
// content grows, those that exist keep their places.
void StripPicture::cut() {
    const std::vector<std::shared_ptr<Strip>> old = std::exchange(m_strips, {});
    // Before the first `prepare` the scale is unknown; that call then cuts.
    if (m_scale <= 0)
        return;
    const double right = std::ceil(m_size.width * m_scale);
    const double bottom = std::ceil(m_size.height * m_scale);
    for (double top = 0; top < bottom; top += kStripPixels) {
        for (double left = 0; left < right; left += kWidestPixels) {
            const double width = std::min(kWidestPixels, right - left);
            // Content of 3000 by 700 pixels gives columns of 2048 and 952 and rows at 0 and 512.
            // The last row keeps its full height.
            const Rectangle place{left / m_scale, top / m_scale, width / m_scale, kStripPixels / m_scale};
            const std::size_t index = m_strips.size();
            const bool isKnown = index < old.size() && old[index]->place == place;
            // The old texture is kept but isAsked starts as false, so the old picture shows while
            // a new one is painted.
            m_strips.push_back(std::make_shared<Strip>(place, isKnown ? old[index]->texture : nullptr));
        }
    }
}

bool StripPicture::prepare(const Painter& painter, Point offset) {
    if (painter.scale() != m_scale) {
        m_scale = painter.scale();
        cut();
    }
    bool isComplete = !m_strips.empty();
    for (std::shared_ptr<Strip>& strip : m_strips) {
        const Rectangle place = moved(strip->place, offset);
        // One strip's height is added above and below: a strip from 1024 to 1536 is wanted as soon
        // as anything from 512 to 2048 is seen.
        const Rectangle reach{place.x, place.y - place.height, place.width, 3 * place.height};
        if (!painter.sees(reach)) {
            // A fresh strip frees the texture, and a picture still under way goes to the old one.
            if (strip->isAsked)
                strip = std::make_shared<Strip>(strip->place);
            continue;
        }
        if (!std::exchange(strip->isAsked, true)) {
            m_paint(strip->place, m_scale,
                    [strip](Bitmap picture) { strip->texture = Texture::fromBitmap(std::move(picture)); });
        }
        // Strips that are merely near don't hold up the answer, and an old picture counts as
        // there.
        isComplete = isComplete && (strip->texture || !painter.sees(place));
    }
    return isComplete;
}

bool StripPicture::draw(Painter& painter, Point offset) {
    // One shift for all strips keeps them joined.
    offset += m_snap.shift(painter.matrix(), offset);
    for (const std::shared_ptr<Strip>& strip : m_strips) {
        const Rectangle place = moved(strip->place, offset);
        if (strip->texture && painter.sees(place))
            painter.rectangle(strip->texture.get(), place);
    }
    return m_snap.isCreeping();
}

} // namespace engine
