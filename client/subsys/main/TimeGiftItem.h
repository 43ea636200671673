#pragma once

#include <string>
#include <string_view>

#include "client/components/GameButton.h"
#include "client/components/TimeDigits.h"
#include "client/managers/CountDownBase.h"
#include "client/managers/effect/IEffect.h"

namespace client::main {

// A gift with the time until it is ready, and a glow when it is. The time itself runs in the count-down
// service, whatever screen is open. A tap raises "triggered".
class TimeGiftItem final : public engine::Container, public IEffect {
public:
    enum class Status { Ready, Waiting };

    TimeGiftItem();
    ~TimeGiftItem() override;

    void SetIcon(std::string_view name); // A picture of the home screen.
    void update(std::string_view key);   // Shows the count-down of that key.
    void resetTime(double seconds);      // Starts it anew.
    double leaveTime() const { return m_leaveTime; }

    void SetStatus(Status status);
    void ShowAnimation(); // The glow alone, for a gift without a clock.
    void removeAnimation();

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

protected:
    void onDispose() override;

private:
    void follow(Ref<CountDownBase> countDown);
    void onTime(double seconds);

    Ref<GameButton> m_icon;
    Ref<TimeDigits> m_digits;
    Ref<engine::Image> m_glow;
    Ref<engine::Tween> m_turning;
    Ref<CountDownBase> m_countDown;
    std::string m_key;
    double m_leaveTime = 0;
};

} // namespace client::main
