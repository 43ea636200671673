#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Forward.h"
#include "engine/text/PixelSnap.h"

namespace engine {

// Shows what others paint in their own time, such as a web page, as textures at the scale at which it is
// seen. It is cut into strips, and only those exist that are in view or may soon be.
class StripPicture {
public:
    // Paints one part at this many pixels a unit, and hands it over then.
    using Arrived = std::function<void(Bitmap picture)>;
    using Paint = std::function<void(Rectangle part, double scale, Arrived arrived)>;

    StripPicture();
    ~StripPicture();

    // What is there is shown until the new pictures arrive.
    void setContent(Size size, Paint paint);
    // Has painted what is missing; true when all that is in view is there. To be called before each `draw`.
    bool prepare(const Painter& painter, Point offset);
    // True while the picture moves slowly: draw again in the next frame, when it may have come to rest.
    [[nodiscard]] bool draw(Painter& painter, Point offset);

private:
    struct Strip;

    void cut();

    Size m_size;
    Paint m_paint;
    std::vector<std::shared_ptr<Strip>> m_strips; // One that is painted may arrive after it was cut anew.
    double m_scale = 0;
    PixelSnap m_snap;
};

} // namespace engine
