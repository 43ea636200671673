/*
 * Finds props by name and holds the small effects that their painters share: relief, ground
 * shadow, wake and glow.
 */
#include "content/boards/Props.h"

#include <stdexcept>
#include <string>

namespace content::boards {

// The first match wins, in the order plants, minerals, buildings. The result refers to the list's
// own prop, not to a copy.
const Prop& propNamed(std::string_view name) {
    for (const std::vector<Prop>* props : {&plants(), &minerals(), &buildings()}) {
        for (const Prop& prop : *props) {
            if (prop.name == name)
                return prop;
        }
    }
    throw std::runtime_error("No prop is called " + std::string(name));
}

void part(Canvas& canvas, const Path& path, Color color) {
    solid(canvas, path, color, kPropRelief);
}

void footShadow(Canvas& canvas, double halfWidth) {
    // The depth stops growing at 17, so wide props keep a flat shadow: half width 58 would give
    // 17.4.
    canvas.shadow(Path::oval({halfWidth * 0.1, 0}, halfWidth, std::min(halfWidth * 0.3, 17.0)),
                  {.tone = {palette::kNight, 0.35}, .blur = 3, .offset = {0, 2}});
}

void wake(Canvas& canvas, double halfWidth) {
    const Path ring = Path::oval({0, 0}, halfWidth, std::min(halfWidth * 0.28, 22.0));
    canvas.fill(ring, Tone{palette::kFoam, 0.25});
    canvas.stroke(ring, Tone{palette::kFoam, 0.6}, 2.5);
}

void halo(Canvas& canvas, Point at, double radius, Color color) {
    // Fades to the same color at zero opacity, so the circle shows no rim.
    canvas.fill(Path::circle(at, radius), Paint::round(at, radius, {color, 0.55}, {color, 0}));
}

} // namespace content::boards
