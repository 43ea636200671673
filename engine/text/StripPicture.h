#pragma once

#include <functional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Forward.h"
#include "engine/text/PixelSnap.h"

namespace engine {

// Shows what is drawn in memory, such as a web page, as textures at the scale at which it is seen. A large
// one is cut into strips, and only those in view exist.
class StripPicture {
public:
    // Draws one part at this many pixels a unit. May be called again at any time, after a lost context, so it
    // must own all that it needs.
    using Paint = std::function<Bitmap(Rectangle part, double scale)>;

    StripPicture();
    ~StripPicture();

    void setContent(Rectangle area, Paint paint);
    // True while the picture moves slowly: draw again in the next frame, when it may have come to rest.
    [[nodiscard]] bool draw(Painter& painter, Point offset);

private:
    struct Strip {
        Ref<Texture> texture;
        Rectangle place;
    };

    void cut();
    void drawStrip(Strip& strip, Point offset, Painter& painter);

    Rectangle m_area;
    Paint m_paint;
    std::vector<Strip> m_strips;
    double m_scale = 0;
    PixelSnap m_snap;
};

} // namespace engine
