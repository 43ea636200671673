#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/components/TimeDigits.h"
#include "client/managers/CountDownBase.h"

namespace client::summon {

// Shows a count-down of the timer service, which ends with it.
class Clock : public engine::Container {
public:
    ~Clock() override;

    double leaveTime() const; // 0 once it has run out.
    void remove();
    std::function<void()> onTimeOver;

protected:
    void start(std::string key, double seconds);
    virtual void show(double seconds) = 0;
    void onDispose() override { remove(); }

private:
    std::string m_key;
    Ref<CountDownBase> m_countDown;
};

// How long it is to a pool's free draw, or that it is there.
class TimeCountDown final : public Clock {
public:
    static constexpr std::string_view TIME_TYPE = "com.subsys.summon.control";

    TimeCountDown();
    void updateData(double seconds, std::string_view type); // The type tells the clocks' keys apart.

private:
    void show(double seconds) override;

    Ref<TimeDigits> m_digits;
    Ref<engine::TextField> m_words;
};

} // namespace client::summon
