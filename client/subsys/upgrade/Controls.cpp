/*
 * Small helpers for clocks, tweens, ring positions and particles that the upgrade views share.
 */
#include "client/subsys/upgrade/Controls.h"

#include <cmath>

#include "client/managers/effect/ParticleSystemManager.h"
#include "engine/app/App.h"

namespace client::upgrade {

engine::FrameClock& gameClock() {
    return engine::App::instance().gameClock();
}

engine::Goal counting(std::string name, double from, double to, std::function<void(double)> set) {
    return {.to = to, .name = std::move(name), .get = [from] { return from; }, .set = std::move(set)};
}

// Because y grows downwards, angle 0 gives (0, 1), straight below. With centre (260, 257) and
// radius 254, a quarter turn gives (6, 257), the leftmost point.
engine::Point onRing(engine::Point centre, double radius, double angle) {
    return centre + engine::Point{-std::sin(angle), std::cos(angle)} * radius;
}

void playBurst(engine::Container& place, const Burst& burst, engine::Point at, std::function<void()> onDone) {
    const std::string folder = "texture/particles/upgrade/";
    // One callback serves both the end and a failure. It is tied to `place`, so an onDone that
    // captures its owner isn't called after that has gone.
    const auto done = place.whileAlive([onDone = std::move(onDone)] {
        if (onDone)
            onDone();
    });
    ParticleSystemManager::instance().addParticle(
        place, {.xPosition = at.x, .yPosition = at.y, .autoDispose = true, .onFailed = done},
        folder + std::string(burst.picture) + ".png", folder + burst.description + ".pex",
        [done](const Ref<ManagerParticleSystem>&) { done(); });
}

} // namespace client::upgrade
