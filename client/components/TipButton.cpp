/*
 * Sets a badge on a game button inside one container and supplies the tween with which the pair
 * drops into place.
 */
#include "client/components/TipButton.h"

namespace client {

namespace {

constexpr engine::Point kTipFromRightEdge{-20, -26};
constexpr double kFall = 30;
constexpr double kFallSeconds = 0.2;

} // namespace

TipButton::TipButton(Ref<engine::Texture> upState) : tip(make<TipSprite>()) {
    auto button = add<GameButton>({}, std::move(upState));
    // On a button 100 wide the badge stands at (80, -26).
    tip->setPosition(engine::Point{button->width(), 0} + kTipFromRightEdge);
    addChild(tip);
}

Tweens TipButton::InComeEffect(std::function<void()> onComplete) {
    // The present y is the goal of the fall, so the button must stand in its final place before
    // this call. It leaves the button 30 higher and transparent until the tween moves it.
    const double place = y();
    setY(place - kFall);
    setAlpha(0);
    return {make<engine::Tween>(*this,
                                engine::TweenOptions{.seconds = kFallSeconds,
                                                     .ease = engine::ease::easeOutBounce,
                                                     .onComplete = std::move(onComplete)},
                                std::vector<engine::Goal>{{.property = engine::Property::Y, .to = place},
                                                          {.property = engine::Property::Alpha, .to = 1}})};
}

} // namespace client
