#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Forward.h"

namespace engine {

// What is drawn in memory, a text or a web page, shown as textures at the scale at which it is seen. A large
// one is cut into strips, and only those in view exist.
class StripPicture {
public:
    // Draws one part at this many pixels a unit. May be called again at any time, after a lost context:
    // it owns all that it needs.
    using Paint = std::function<Bitmap(Rectangle part, double scale)>;

    StripPicture();
    ~StripPicture();

    // Above `sameUntil` the content looks as before, and its pictures stay.
    void setContent(Rectangle area, Paint paint, double sameUntil = 0);
    // True: draw again in the next frame, as it may come to rest now.
    [[nodiscard]] bool draw(const DisplayObject& object, Painter& painter, Point offset = {});

private:
    struct Strip {
        Ref<Texture> texture;
        Rectangle place;
    };

    void cut();
    Point shiftToPixels(const DisplayObject& object, Point offset, bool& isCreeping);
    void drawStrip(Strip& strip, Point offset, Painter& painter);

    Rectangle m_area;
    Paint m_paint;
    std::vector<Strip> m_strips;
    double m_scale = 0;
    std::optional<Point> m_lastPlace; // On the stage.
};

} // namespace engine
