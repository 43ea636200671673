/*
 * Puts groups of tweens on the game clock and links them: the tween that ends last in a group
 * carries the callback that starts the next group.
 */
#include "client/managers/effect/EffectManager.h"

#include "engine/app/App.h"

namespace client {

void EffectManager::StartTweens(const Tweens& tweens, std::function<void()> onComplete) {
    engine::Tween* last = nullptr;
    double longest = 0;
    for (const Ref<engine::Tween>& tween : tweens) {
        engine::App::instance().gameClock().add(tween);
        double end = tween->delay() + tween->duration();
        // Delay counts too: 0.2 + 0.3 = 0.5 ends after 0 + 0.4. At a tie the earlier tween in the
        // list keeps the callback.
        if (end > longest) {
            longest = end;
            last = tween.get();
        }
    }
    if (last)
        last->options().onComplete = std::move(onComplete);
}

void EffectManager::StartTweenLine(std::vector<Tweens> groups, std::function<void()> onComplete) {
    if (groups.empty())
        return;
    Tweens first = std::move(groups.front());
    groups.erase(groups.begin());
    if (groups.empty()) {
        StartTweens(first, std::move(onComplete));
        return;
    }
    StartTweens(first, [groups = std::move(groups), onComplete = std::move(onComplete)] {
        StartTweenLine(groups, onComplete);
    });
}

} // namespace client
