#pragma once

#include <vector>

#include "client/components/GameButton.h"
#include "client/subsys/giftBag/weal/WealItem.h"
#include "engine/base/Timer.h"

namespace client::giftBag {

// Eight prizes round a start button. A light runs round them, and stops where it is told. Add it at (0, 0).
class Wheel final : public engine::Container {
public:
    Wheel();

    void showPrizes(const Value& entries);
    void spinTo(int slot, std::function<void()> onStopped);
    bool isRunning() const { return m_stepsLeft > 0; }
    int litSlot() const { return m_lit; } // -1 before the first spin.

    std::function<void()> onStart; // The button "start", while the wheel stands.

private:
    void step();
    void onDispose() override;

    std::vector<Ref<WealItem>> m_slots;
    Ref<engine::Timer> m_timer;
    std::function<void()> m_onStopped;
    int m_lit = -1;
    int m_stepsLeft = 0;
};

} // namespace client::giftBag
