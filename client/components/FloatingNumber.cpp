/*
 * Sends a number along three legs, then reports and disposes of it. All legs are scheduled at once
 * in `fly`, each delayed by those before it, and every goal first goes through `held`, which
 * pushes it back onto the screen for the size that the number has there.
 */
#include "client/components/FloatingNumber.h"

#include <algorithm>

#include "client/components/Motion.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"

namespace client {

namespace {

using engine::Property;

struct Leg {
    double seconds;
    engine::Point offset;
    double scale;
    double alpha;
};
// Offsets count from the start, not from the leg before: the number rises by 50, returns to its
// height 30 to the right, and fades out at 100.
constexpr Leg kLegs[] = {{0.05, {0, -50}, 1.5, 1}, {0.2, {30, 0}, 1, 1}, {0.5, {100, 0}, 1, 0}};
constexpr double kFirstScale = 0.65;
constexpr double kMargin = 16; // A blow may shake the layer so far.

// When it is longer than the screen, its beginning is shown.
double held(double place, double before, double after, double length) {
    // With a length of 640 and 40 on either side, a place of 630 becomes 584 and one of 10 becomes
    // 56. The lower limit is applied last, so it wins when both can't be kept.
    return std::max(std::min(place, length - kMargin - after), kMargin - before);
}

} // namespace

void FloatingNumber::fly(engine::Point start, double delay, std::function<void()> onGone) {
    setScale(kFirstScale);
    setPosition(held(start, kFirstScale));
    // Stays hidden through the delay; the first leg to start shows it.
    setVisible(false);
    for (const Leg& leg : kLegs) {
        const engine::Point goal = held(start + leg.offset, leg.scale);
        move(*this,
             {.seconds = leg.seconds,
              .delay = delay,
              .ease = engine::ease::linear,
              .onStart = [this] { setVisible(true); }},
             {{Property::X, goal.x},
              {Property::Y, goal.y},
              {Property::Scale, leg.scale},
              {Property::Alpha, leg.alpha}});
        // Without a delay the legs begin at 0, 0.05 and 0.25, and the number is gone at 0.75.
        delay += leg.seconds;
    }
    later(*this, delay, [this, onGone = std::move(onGone)] {
        tell(onGone);
        dispose();
    });
}

// Where the legs end is enough: between them, place and size change evenly.
engine::Point FloatingNumber::held(engine::Point place, double scale) const {
    // Measured in the number's own space, so the scale it has now doesn't count; the scale of the
    // goal is applied below.
    const engine::Rectangle own = bounds(this);
    const engine::Point first = (engine::Point{own.x, own.y} - pivot()) * scale;
    const engine::Point last = first + engine::Point{own.width, own.height} * scale;
    return {client::held(place.x, first.x, last.x, DesignSurface::kSize.width),
            client::held(place.y, first.y, last.y, DesignSurface::kSize.height)};
}

} // namespace client
