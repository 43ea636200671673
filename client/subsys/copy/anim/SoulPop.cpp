/*
 * Whirls a card's portrait up from nothing and back, then disposes itself. A touch can send it
 * away from the start, automatic play only once it has fully come up. Both lead to leave(), which
 * acts a single time.
 */
#include "client/subsys/copy/anim/SoulPop.h"

#include <numbers>

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/managers/AutoClickManager.h"
#include "client/subsys/copy/RunScope.h"
#include "engine/app/App.h"
#include "engine/display/Touch.h"

namespace client::copy {

namespace {

constexpr engine::Point kMiddle{320, 480};
constexpr double kSeconds = 0.5;

} // namespace

SoulPop::SoulPop(std::string_view cardId, engine::Container& screen) {
    setPosition(kMiddle);
    setScale(0);
    setTouchable(false);
    addCentred(*this, {}, kFightAtlas["itembg"]);
    auto head = add<CardHeadPortrait>({});
    head->setHead(cardId, {.soulIcon = false});
    head->setSoulIconVisible(true);
    whirl(1, whileAlive([this] {
              AutoClickManager::instance().on(AutoClickEvent::AUTO_CLICK, whileAlive([this] { leave(); }));
          }));
    // The listener sits on the screen, not on the pop, which takes no touches itself; whileAlive
    // silences it after the pop is gone.
    screen.on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                  if (event.data<engine::Touch>()->phase == engine::TouchPhase::Ended)
                      leave();
              }));
}

// Adds one full turn to the present angle, so the card ends upright both when it grows and when it
// shrinks.
void SoulPop::whirl(double scale, std::function<void()> done) {
    engine::App::instance().gameClock().tween(
        *this, {.seconds = kSeconds, .onComplete = std::move(done)},
        {{engine::Property::Scale, scale}, {engine::Property::Rotation, rotation() + 2 * std::numbers::pi}});
}

void SoulPop::leave() {
    // The exchange lets the first call through and stops later ones, so a second touch starts no
    // second whirl.
    if (!std::exchange(m_isLeaving, true))
        whirl(0, whileAlive([this] { dispose(); }));
}

} // namespace client::copy
