#include "client/tools/QelEffectTools.h"

#include "engine/base/Timer.h"

namespace client {

namespace {

struct Push {
    double milliseconds;
    double distance;
};
// The distances add up to 0, so that the target ends where it began.
constexpr double kFirstPush = -5;
constexpr Push kPushes[] = {{50, 10}, {90, -8}, {130, 3}};

void push(engine::DisplayObject& target, double distance) {
    target.setPosition(target.position() + engine::Point{distance, distance});
}

} // namespace

void QelEffectTools::SharkDisplayObject(engine::DisplayObject& target) {
    push(target, kFirstPush);
    for (const Push& next : kPushes) {
        engine::Timers::instance().after(next.milliseconds,
                                         target.whileAlive([&target, next] { push(target, next.distance); }));
    }
}

} // namespace client
