#pragma once

#include <functional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Forward.h"
#include "engine/text/PixelSnap.h"

namespace engine {

// What is drawn in memory, such as a web page, shown as textures at the scale at which it is seen. A large
// one is cut into strips, and only those in view exist.
class StripPicture {
public:
    // Draws one part at this many pixels a unit. May be called again at any time, after a lost context:
    // it owns all that it needs.
    using Paint = std::function<Bitmap(Rectangle part, double scale)>;

    StripPicture();
    ~StripPicture();

    void setContent(Rectangle area, Paint paint);
    // True: draw again in the next frame, as it may come to rest now.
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
