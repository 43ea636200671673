/*
 * Plays a pulse, repeated practically without end, on a single glow image that takes no touches.
 */
#include "client/subsys/mysteryShop/ButtonParticle.h"

#include "client/managers/effect/PointsMover.h"
#include "client/subsys/mysteryShop/Atlas.h"
#include "engine/display/Image.h"

namespace client::mysteryShop {

namespace {

constexpr int kRepeats = 9'999'999;

struct Pose {
    double scale;
    double alpha;
    double seconds; // How long it takes to get there.
};
// The glow starts unseen at scale 0.75, is opaque at 0.95 after 0.3 seconds, fades out towards
// 1.14 in 0.6, then rests unseen for 3 before the next round.
constexpr Pose kPulse[] = {{0.75, 0, 0}, {0.95, 1, 0.3}, {1.14, 0, 0.6}, {1.14, 0, 3}};

} // namespace

ButtonParticle::ButtonParticle() {
    setTouchable(false);
    auto glow = add<engine::Image>({}, kMystery["btn"]);
    glow->setPivotToCenter();
    std::vector<PointsMover::KeyPoint> points;
    for (const Pose& pose : kPulse) {
        points.push_back(
            {{{engine::Property::Scale, pose.scale}, {engine::Property::Alpha, pose.alpha}}, pose.seconds});
    }
    PointsMover::play(*glow, std::move(points), {.repeat = kRepeats});
}

} // namespace client::mysteryShop
