#include "client/components/PlayOnce.h"

#include "client/managers/animation/AnimationManager.h"

namespace client {

void playOnce(engine::Container& place, OneEffect effect) {
    auto done = place.whileAlive([onDone = std::move(effect.onDone)] {
        if (onDone)
            onDone();
    });
    auto play = [&place, at = effect.at, onStart = std::move(effect.onStart),
                 done](const Ref<AnimationSprite>& sprite) {
        sprite->setPosition(at);
        sprite->autoDispose = true;
        sprite->onComplete = done;
        place.addChild(sprite);
        // Plays on when the container leaves the stage, as a tab's page does: the caller waits for the end.
        sprite->gotoAndPlay({.loops = 1});
        if (onStart)
            onStart(*sprite);
    };
    AnimationManager::instance().getAnimation(effect.folder, effect.symbol, place.whileAlive(std::move(play)),
                                              {.onFailed = done});
}

} // namespace client
