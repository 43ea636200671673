/*
 * Ties a film's player to the game clock: `run` adds it while the film is both visible and on the
 * stage, and removes it when either ends or the film is disposed.
 */
#include "client/components/optimizedMc.h"

#include "engine/app/App.h"

namespace client {

optimizedMc::optimizedMc(std::vector<engine::Ref<engine::Texture>> textures, double fps)
    : FrameClip(std::move(textures), fps) {
    on(engine::event::kAddedToStage, [this] { run(isVisible()); });
    on(engine::event::kRemovedFromStage, [this] { run(false); });
}

void optimizedMc::setVisible(bool isVisible) {
    FrameClip::setVisible(isVisible);
    run(isVisible && stage());
}

void optimizedMc::onDispose() {
    run(false);
}

void optimizedMc::run(bool runs) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    if (runs)
        clock.add(player());
    else
        clock.remove(*player());
}

} // namespace client
