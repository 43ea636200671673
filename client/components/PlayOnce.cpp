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
        // It goes on when its place leaves the stage, as a tab's page does: somebody waits for its end.
        sprite->gotoAndPlay({.loops = 1});
        if (onStart)
            onStart(*sprite);
    };
    AnimationManager::instance().getAnimation(effect.folder, effect.symbol, place.whileAlive(std::move(play)),
                                              {.onFailed = done});
}

} // namespace client
