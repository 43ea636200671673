/*
 * Lets lines slide in one after the other, rest, and leave in the same order, each disposed at its
 * end. It only schedules tweens and returns at once.
 */
#include "client/components/SlideThrough.h"

#include "engine/app/App.h"

namespace client {

namespace {

using engine::Property;

constexpr double kSlide = 50;
constexpr double kSlideSeconds = 0.2;
constexpr double kRestSeconds = 0.5;

} // namespace

void slideThrough(const std::vector<Ref<engine::DisplayObject>>& lines) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // With three lines this is 1.1: the last has arrived at 0.6 and rests for 0.5 before the first
    // leaves. Each line then stays equally long.
    const double leavesAfter = kSlideSeconds * static_cast<double>(lines.size()) + kRestSeconds;
    double start = 0;
    for (const Ref<engine::DisplayObject>& each : lines) {
        engine::DisplayObject& line = *each;
        line.setTouchable(false);
        line.setAlpha(0);
        clock.tween(line, {.seconds = kSlideSeconds, .delay = start},
                    {{Property::X, line.x() + kSlide}, {Property::Alpha, 1}});
        // Both targets are reckoned from the place before any movement, hence twice the slide
        // here.
        clock.tween(line,
                    {.seconds = kSlideSeconds,
                     .delay = start + leavesAfter,
                     .onComplete = line.whileAlive([&line] { line.dispose(); })},
                    {{Property::X, line.x() + 2 * kSlide}, {Property::Alpha, 0}});
        start += kSlideSeconds;
    }
}

} // namespace client
