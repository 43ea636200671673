#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "client/components/ImageLoader_2.h"
#include "engine/base/FrameClock.h"
#include "engine/net/Http.h"

namespace client {

// Starts things that answer later, and keeps a list of them. It never cancels one: a view that may go away
// needs `AsyncUtil`.
class AsyncManager final {
public:
    Ref<engine::DelayedCall> delayedCall(double seconds, std::function<void()> callback);
    Ref<engine::HttpTransfer> urlLoader(engine::HttpRequest request, engine::Http::Done done);
    Ref<ImageLoader_2> loader(); // For a picture of the overlay scene.
    // These run at once, also while the game scene stands still.
    Ref<engine::Tween> tweenTo(engine::TweenTarget& target, engine::TweenOptions options,
                               std::vector<engine::Goal> to);
    Ref<engine::Tween> tweenFromTo(engine::TweenTarget& target, engine::TweenOptions options,
                                   const std::vector<engine::Goal>& from, std::vector<engine::Goal> to);
    // Starts when it is added to the game's clock.
    Ref<engine::Tween> tween(engine::TweenTarget& target, double seconds, std::vector<engine::Goal> goals,
                             engine::Ease ease = engine::ease::linear);

    std::size_t count(); // Things that have ended, and that nobody else holds, leave the list first.

private:
    template <class T>
    Ref<T> keep(Ref<T> thing);
    void dropEnded();

    std::vector<Ref<engine::RefCounted>> m_things;
};

} // namespace client
