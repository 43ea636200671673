/*
 * Starts delays, downloads, image loaders and tweens, and keeps a Ref to each so that count() can
 * tell how many are still in use. Ended ones are not reported; they are noticed by their reference
 * count whenever something is added or counted.
 */
#include "client/utils/AsyncManager.h"

#include "engine/app/App.h"

namespace client {

Ref<engine::DelayedCall> AsyncManager::delayedCall(double seconds, std::function<void()> callback) {
    return keep(engine::App::instance().gameClock().delay(seconds, std::move(callback)));
}

Ref<engine::HttpTransfer> AsyncManager::urlLoader(engine::HttpRequest request, engine::Http::Done done) {
    return keep(engine::Http::instance().get(std::move(request), std::move(done)));
}

Ref<ImageLoader_2> AsyncManager::loader() {
    return keep(make<ImageLoader_2>());
}

Ref<engine::Tween> AsyncManager::tweenTo(engine::TweenTarget& target, engine::TweenOptions options,
                                         std::vector<engine::Goal> to) {
    return keep(engine::App::instance().overlayClock().tween(target, std::move(options), std::move(to)));
}

Ref<engine::Tween> AsyncManager::tweenFromTo(engine::TweenTarget& target, engine::TweenOptions options,
                                             const std::vector<engine::Goal>& from,
                                             std::vector<engine::Goal> to) {
    // The start values are set at once, before the tween exists, so that it sets out from them.
    for (const engine::Goal& start : from)
        target.setProperty(start.property, start.to);
    return tweenTo(target, std::move(options), std::move(to));
}

Ref<engine::Tween> AsyncManager::tween(engine::TweenTarget& target, double seconds,
                                       std::vector<engine::Goal> goals, engine::Ease ease) {
    // Unlike tweenTo, this hands the tween to no clock.
    return keep(make<engine::Tween>(target, engine::TweenOptions{.seconds = seconds, .ease = ease},
                                    std::move(goals)));
}

std::size_t AsyncManager::count() {
    dropEnded();
    return m_things.size();
}

template <class T>
Ref<T> AsyncManager::keep(Ref<T> thing) {
    dropEnded();
    m_things.push_back(thing);
    return thing;
}

void AsyncManager::dropEnded() {
    // A count of 1 means that only this list still holds it. A thing that has ended but is still
    // held elsewhere goes on counting.
    std::erase_if(m_things, [](const Ref<engine::RefCounted>& thing) { return thing->refCount() == 1; });
}

} // namespace client
