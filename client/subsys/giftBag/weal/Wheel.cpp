/*
 * Sets eight prizes in a ring and moves a light round them by a timer. spinTo works out how many
 * steps lead to the wanted slot; `step` then moves the light by one at each timer event, sets the
 * pace, and finally stops the timer and calls onStopped. While m_stepsLeft is above zero, the
 * start button does nothing. m_lit outlasts a spin, so the next one sets out from there.
 */
#include "client/subsys/giftBag/weal/Wheel.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::giftBag {

namespace {

// The light follows this order, and a prize's place in the reply is its index here.
constexpr engine::Point kRing[] = {{205, 240}, {330, 240}, {455, 240}, {455, 365},
                                   {455, 490}, {330, 490}, {205, 490}, {205, 365}};
constexpr int kSlots = std::size(kRing);
constexpr engine::Point kButtonPos{320, 355};
constexpr engine::Point kLabelPos{62, 60};
constexpr double kPulseScale = 1.2;
constexpr double kPulseSeconds = 0.5;

// Has to be a multiple of kSlots, so that these steps are whole turns and don't shift where the
// light stops.
constexpr int kLeastFastSteps = 40;
constexpr int kSlowSteps = 7;
// Milliseconds between two steps.
constexpr double kFirstInterval = 200;
constexpr double kSpeedUp = 10;
constexpr double kFastInterval = 50;
constexpr double kSlowInterval = 300;

} // namespace

Wheel::Wheel() : m_timer(make<engine::Timer>(kFirstInterval)) {
    for (engine::Point place : kRing)
        m_slots.push_back(add<WealItem>(place));
    const auto button = add<GameButton>(kButtonPos, kGifts["weal/btn"]);
    button->setName("start");
    button->onClick(whileAlive([this] {
        if (!isRunning())
            tell(onStart);
    }));
    engine::App::instance().gameClock().tween(*addCentred(*button, kLabelPos, kGifts["weal/label"]),
                                              {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true},
                                              {{engine::Property::Scale, kPulseScale}});
    m_timer->on(engine::event::kTimer, whileAlive([this] { step(); }));
}

void Wheel::showPrizes(const Value& entries) {
    for (int slot = 0; slot < kSlots; ++slot)
        m_slots[slot]->updateData(WealData(entries[slot]));
}

void Wheel::spinTo(int slot, std::function<void()> onStopped) {
    // The slow steps make one less than a full turn, so the fast ones end one slot after the prize.
    const int fromFirst = (std::clamp(slot, 0, kSlots - 1) + 1) % kSlots + 1;
    const int toFirst = m_lit < 0 ? 0 : kSlots - 1 - m_lit;
    // From slot 5 to slot 3: 2 steps to the last slot, 40 for five turns, 5 to slot 4 and 7 slow
    // ones make 54, and (5 + 54) % 8 is 3. The first spin starts from -1, which counts like the
    // last slot.
    m_stepsLeft = toFirst + kLeastFastSteps + fromFirst + kSlowSteps;
    m_onStopped = std::move(onStopped);
    m_timer->setInterval(kFirstInterval);
    m_timer->start();
}

void Wheel::step() {
    if (m_lit >= 0)
        m_slots[m_lit]->setFrame(false);
    m_lit = (m_lit + 1) % kSlots;
    m_slots[m_lit]->setFrame(true);
    if (--m_stepsLeft == 0) {
        m_timer->stop();
        // Emptied before it runs, so a callback that starts another spin doesn't lose the one it
        // sets.
        std::exchange(m_onStopped, nullptr)();
    } else if (m_stepsLeft <= kSlowSteps) {
        m_timer->setInterval(kSlowInterval);
    } else if (m_timer->interval() > kFastInterval) {
        m_timer->setInterval(m_timer->interval() - kSpeedUp);
    }
}

void Wheel::onDispose() {
    m_timer->dispose();
}

} // namespace client::giftBag
