/*
 * Prepares the entrance of a view on the home screen. Its present position becomes the goal, and
 * it is shifted and made invisible at once, so it stays unseen until the caller has the returned
 * tween played.
 */
#include "client/subsys/main/ComeIn.h"

namespace client::main {

Tweens comeIn(engine::DisplayObject& view, const Arrival& arrival, std::function<void()> onComplete) {
    // The view must stand at its final place when this is called. With from {0, -50}, a view at
    // {310, 650} jumps to {310, 600} and the tween leads it back down to 650.
    const engine::Point place = view.position();
    view.setPosition(place + arrival.from);
    view.setAlpha(0);
    return {make<engine::Tween>(view,
                                engine::TweenOptions{.seconds = arrival.seconds,
                                                     .delay = arrival.delay,
                                                     .ease = arrival.ease,
                                                     .onComplete = std::move(onComplete)},
                                std::vector<engine::Goal>{{.property = engine::Property::X, .to = place.x},
                                                          {.property = engine::Property::Y, .to = place.y},
                                                          {.property = engine::Property::Alpha, .to = 1}})};
}

} // namespace client::main
